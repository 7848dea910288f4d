/** Short forms for the screen: addresses, times, colours, chart lines. */
import type { ImageSourcePropType } from 'react-native';
import { twoDigits } from './format/time';
import { settings } from './settings/settings';
import type { AnyPicture } from './types';

/** The first and last characters of a long text with "..." between them. */
export function shortenText(text: string, head = 5, tail = 0): string {
  const end = tail || head;
  return text && text.length > head + end ? `${text.slice(0, head)}...${text.slice(-end)}` : text;
}

export const getFormattedAddress = (address: string): string => shortenText(address, 5, 5);

/** Splits a long text, such as an address, into lines of equal length, so that people can compare it. */
export function inLines(text: string, count = 2): string[] {
  const length = Math.ceil(text.length / count);
  return Array.from({ length: count }, (_, line) => text.slice(line * length, (line + 1) * length));
}

export const twoLines = (address: string): string => inLines(address).join('\n');

/** 2024-01-05 */
export function formatDate(time: number): string {
  const date = new Date(time);
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;
}

/** 9:05 */
export function formatTime(time: number): string {
  const date = new Date(time);
  return `${date.getHours()}:${twoDigits(date.getMinutes())}`;
}

export const formatDateTime = (time: number): string => `${formatDate(time)}, ${formatTime(time)}`;

/** Counts in the text, as a number would write the smallest amounts with an exponent. */
export const countDecimals = (amount: string): number => amount.split('.')[1]?.length ?? 0;

/** "#FF8000" as "rgb(255,128,0)", or with an opacity as "rgba(255,128,0,0.5)". */
export function hexToRgbaColor(colour: string | null | undefined, opacity?: number): string {
  if (!colour) return 'rgb(0,0,0)';
  const channels = [1, 3, 5].map((start) => parseInt(colour.slice(start, start + 2), 16)).join(',');
  return opacity === undefined ? `rgb(${channels})` : `rgba(${channels},${opacity})`;
}

interface Point {
  x: number;
  y: number;
}

/** The SVG path of a chart's line. */
export function getSmoothPath(points: readonly Point[]): string {
  return points
    .map(({ x, y }, index) => {
      const before = points[index - 1];
      if (!before) return `M${whole(x)},${whole(y)}`;
      return `Q${(before.x + x) / 2},${whole(before.y)} ${whole(x)},${whole(y)}`;
    })
    .join(' ');
}

/** Rounds to a whole number, and halves away from zero. */
const whole = (value: number): number => Math.sign(value) * Math.round(Math.abs(value));

/** For a picture on GitHub, the address of the file instead of the page about it. */
export const logoUri = (link: string): string => (link.includes('github') ? `${link}?raw=true` : link);

/** Converts a picture to what components take: one of the app's own, or one by its address. */
export function pictureSource(picture: AnyPicture | null | undefined): ImageSourcePropType | undefined {
  if (typeof picture !== 'string') return picture ?? undefined;
  return picture ? { uri: logoUri(picture) } : undefined;
}

/** The flag of a country, by its two-letter code. */
export const flagPicture = (country: string): string => `${settings().FLAGS_CDN}/w320/${country.toLowerCase()}.png`;
