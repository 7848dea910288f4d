import { encodeQR } from 'qr';

/** Long texts make fine codes, which leave no room for corrections. */
const levelOf = ({ length }: string) => (length > 500 ? 'low' : length > 200 ? 'medium' : 'high');

/** A code of the lowest level can't be read with a picture in its middle. */
export const hasRoomForLogo = (text: string): boolean => levelOf(text) !== 'low';

/** The four empty modules around a code that readers look for. */
const border = 4;
/** The smallest kind of code has hardly anything but its middle. */
const smallest = 21 + 2 * border;

/** A text as a QR code: the path of its dark modules in a square of so many modules. */
export function qrCode(text: string): { path: string; modules: number } {
  const options = { ecc: levelOf(text), border } as const;
  const code = encodeQR(text, 'raw', options);
  const rows = code.length > smallest ? code : encodeQR(text, 'raw', { ...options, version: 2 });
  const path = rows.flatMap((row, y) => row.map((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : ''))).join('');
  return { path, modules: rows.length };
}
