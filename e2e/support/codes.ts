import { encodeQR } from 'qr';

/** Video for Chromium's fake camera (Y4M). It shows one QR code after the other, for a second each. */
export function film(texts: readonly string[], width = 640, height = 480): Buffer {
  const frames = texts.flatMap((text) => {
    const frame = Buffer.concat([Buffer.from('FRAME\n'), still(text, width, height)]);
    return Array.from({ length: 10 }, () => frame);
  });
  return Buffer.concat([Buffer.from(`YUV4MPEG2 W${width} H${height} F10:1 Ip A1:1 C420jpeg\n`), ...frames]);
}

function still(text: string, width: number, height: number): Buffer {
  const rows = encodeQR(text, 'raw', { border: 4 });
  const edge = Math.floor(height / rows.length);
  const light = Buffer.alloc(width * height, 235);
  for (let y = 0; y < rows.length * edge; y++)
    for (let x = 0; x < rows.length * edge; x++)
      if (rows[Math.floor(y / edge)]?.[Math.floor(x / edge)]) light[y * width + x] = 16;
  return Buffer.concat([light, Buffer.alloc((width * height) / 2, 128)]);
}

/** A picture of a QR code, for a file chooser. */
export const picture = (text: string) => ({
  name: 'code.gif',
  mimeType: 'image/gif',
  buffer: Buffer.from(encodeQR(text, 'gif', { border: 4, scale: 8 })),
});
