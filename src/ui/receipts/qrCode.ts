import { encodeQR } from 'qr';

/** The error correction level. Long texts make dense codes, which leave less space for it. */
const levelOf = ({ length }: string) => (length > 500 ? 'low' : length > 200 ? 'medium' : 'high');

/** A code of the lowest level can't be scanned with a picture in its middle. */
export const hasRoomForLogo = (text: string): boolean => levelOf(text) !== 'low';

/** The quiet zone: four empty modules around a code, which scanners need. */
const border = 4;
/** In the smallest code, the logo would cover almost everything. */
const smallest = 21 + 2 * border;

/** A text as a QR code: the SVG path of its dark modules, and the number of modules on each side. */
export function qrCode(text: string): { path: string; modules: number } {
  const options = { ecc: levelOf(text), border } as const;
  const code = encodeQR(text, 'raw', options);
  const rows = code.length > smallest ? code : encodeQR(text, 'raw', { ...options, version: 2 });
  const path = rows.flatMap((row, y) => row.map((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : ''))).join('');
  return { path, modules: rows.length };
}
