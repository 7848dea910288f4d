/** Makes texts and icons readable on any theme (contrast). Backgrounds and lines keep the theme's own colours. */
import { contrastOf, type Channels } from '#/foundation/rules/contrast';
import type { ThemeColors } from './themes';

/** Minimum contrast of small text. Large text and icons need only `largeContrast`. */
export const textContrast = 4.5;
export const largeContrast = 3;

const parse = (colour: string): Channels | undefined => {
  const digits = /^#([\da-f]{3}|[\da-f]{6}|[\da-f]{8})$/i.exec(colour)?.[1];
  if (!digits) return undefined;
  const full = digits.length === 3 ? digits.replace(/./g, '$&$&') : digits;
  const channel = (at: number) => Number.parseInt(full.slice(at, at + 2), 16);
  return [channel(0), channel(2), channel(4)];
};

const mix = (from: Channels, to: Channels, share: number): Channels => {
  const channel = (at: 0 | 1 | 2) => Math.round(from[at] + (to[at] - from[at]) * share);
  return [channel(0), channel(1), channel(2)];
};

const asText = (channels: Channels): string =>
  `#${channels.map((channel) => channel.toString(16).padStart(2, '0')).join('')}`.toUpperCase();

/** The visible colour of a translucent one over a background. */
export function laidOver(colour: string, ground: string, opacity: number): string {
  const [from, to] = [parse(ground), parse(colour)];
  return from && to ? asText(mix(from, to, opacity)) : colour;
}

/** Returns the colour if it is readable on the background, else the nearest readable mix with `towards`. */
export function readable(colour: string, ground: string, towards: string, least = textContrast): string {
  const [from, on, to] = [parse(colour), parse(ground), parse(towards)];
  if (!from || !on || !to) return colour;
  if (contrastOf(from, on) >= least) return colour;
  for (let step = 1; step < 20; step++) {
    const mixed = mix(from, to, step / 20);
    if (contrastOf(mixed, on) >= least) return asText(mixed);
  }
  return towards;
}

const inks = new WeakMap<ThemeColors, Map<string, string>>();

/** A theme's colour for text or icons on its surfaces. Colours that aren't accents are returned unchanged. */
export function inkOf(colors: ThemeColors, colour: string, least = textContrast): string {
  const { newThemeColor, customText, redText, greenText, orangeText, shadedBG, primaryText } = colors;
  if (![newThemeColor, customText, redText, greenText, orangeText].includes(colour)) return colour;
  const known = inks.get(colors) ?? new Map<string, string>();
  inks.set(colors, known);
  const key = `${colour} ${least}`;
  const ink = known.get(key) ?? readable(colour, shadedBG, primaryText, least);
  known.set(key, ink);
  return ink;
}

/**
 * The colour of text or icons on a coloured background: the usual one if it is readable, else the one with the most
 * contrast.
 */
export function inkOn(fill: string, colors: ThemeColors, usual = colors.primaryText, least = textContrast): string {
  const ground = parse(fill);
  const contrast = (colour: string): number => {
    const channels = parse(colour);
    return ground && channels ? contrastOf(channels, ground) : Number.POSITIVE_INFINITY;
  };
  if (contrast(usual) >= least) return usual;
  return ['#FFFFFF', '#000000', colors.newThemeBG].reduce((best, next) =>
    contrast(next) > contrast(best) ? next : best,
  );
}
