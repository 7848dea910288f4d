/*
 * Words a time span in the language that `getLangSy` returns; each imported locale registers
 * itself with dayjs.
 */
import dayjs from 'dayjs';
import 'dayjs/locale/ar';
import 'dayjs/locale/fr';
import 'dayjs/locale/id';
import 'dayjs/locale/ru';
import 'dayjs/locale/tr';
import 'dayjs/locale/ur';
import duration from 'dayjs/plugin/duration';
import relativeTime from 'dayjs/plugin/relativeTime';
import { getLangSy } from '#/foundation/services/useLang';

dayjs.extend(duration);
// `humanize` of the duration plugin relies on `fromNow`, which this plugin adds.
dayjs.extend(relativeTime);

/** Time since a date, in words: "2 days". */
export const elapsedSince = (time = new Date().toISOString()): string =>
  dayjs
    .duration(Date.now() - Date.parse(time))
    .locale(getLangSy())
    .humanize();
