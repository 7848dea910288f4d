/*
 * Maps a prayer to its picture, and its phase together with the kind of leg to the key of a text,
 * so that screens hold no such choices themselves.
 */
import { ImageUri } from '#/assets/pictures';
import type { TextKey } from '#/i18n/keys';
import type { FoundPrayer } from '../lib/prayerList';
import type { PrayerName } from '../lib/prayerTimes';

/**
 * The satisfies check makes a missing prayer a type error, yet keeps the exact type of each
 * picture.
 */
export const prayerPictures = {
  fajr: ImageUri.FajirIcon,
  sunrise: ImageUri.SunRiseIcon,
  dhuhr: ImageUri.DuhurIcon,
  asr: ImageUri.AsrIcon,
  maghrib: ImageUri.MagribIcon,
  isha: ImageUri.IshaIcon,
} satisfies Record<PrayerName, number | object>;

type Phases = Record<FoundPrayer['type'], TextKey>;

const inFlight: Phases = { pre: 'pre_flight', in: 'inflight', post: 'post_flight' };
/**
 * A prayer of type 'in' gives 'in_transit' here, but 'inflight' on a flight.
 */
const inTransit: Phases = { pre: 'pre_transit', in: 'in_transit', post: 'post_transit' };

/** Text key for before, during or after the flight, or the stay between two flights. */
export const phaseOf = ({ type }: FoundPrayer, isTransit: boolean): TextKey => (isTransit ? inTransit : inFlight)[type];
