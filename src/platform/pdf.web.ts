/*
 * Turns an HTML page into a PDF: lays it out in an off-screen frame, draws it as one JPEG and
 * hands that to `writePdf` with the place of each visible word and link. Places are measured in
 * the frame's CSS pixels, the same units as the sheet. The frame has to stay attached until the
 * drawing is done, and is removed even after an error.
 */
import { fileNameOf } from './fileName';
import type { LocalFile } from './files';
import { localFile } from './files.web';
import { assetAddress } from './web/assetAddress';
import { type Area, type PdfPage, writePdf } from './web/pdfFile';

/** A4 in CSS pixels. A longer page gets a longer sheet. */
const sheet = { width: 794, height: 1123 };
/**
 * Canvas pixels per CSS pixel: an A4 sheet is drawn at 1588 × 2246.
 */
const pixelsPerPoint = 2;

export async function pictureData(picture: number): Promise<string> {
  const bytes = await (await fetch(assetAddress(picture))).arrayBuffer();
  // Goes byte by byte, as passing a large picture to a single `String.fromCharCode` call could
  // exceed the limit on arguments.
  return `data:image/png;base64,${btoa(Array.from(new Uint8Array(bytes), (byte) => String.fromCharCode(byte)).join(''))}`;
}

export async function htmlToPdf(html: string, fileName: string): Promise<LocalFile> {
  const frame = document.createElement('iframe');
  // Without "allow-scripts" no script in the page can run.
  frame.setAttribute('sandbox', 'allow-same-origin');
  // Moved off the screen rather than hidden with `display: none`, which would leave nothing to
  // measure.
  Object.assign(frame.style, { position: 'fixed', left: '-10000px', border: '0', width: `${sheet.width}px` });
  frame.srcdoc = html.startsWith('<!') ? html : `<!DOCTYPE html>${html}`;
  // Listens before the frame is attached, so the event can't be missed.
  const loading = new Promise((resolve) => frame.addEventListener('load', resolve, { once: true }));
  document.body.append(frame);
  try {
    await loading;
    if (!frame.contentDocument) throw new Error('The browser can’t lay out the page');
    return localFile(writePdf(await print(frame.contentDocument)), fileNameOf(fileName, 'pdf'), 'application/pdf');
  } finally {
    frame.remove();
  }
}

async function print(page: Document): Promise<PdfPage> {
  const height = Math.max(sheet.height, page.documentElement.scrollHeight);
  const links = Array.from(page.links, (link) => ({ url: link.href, ...area(link.getBoundingClientRect()) }));
  // `height` has to follow `...sheet` to override it: content 1500 pixels high gets a sheet of 794
  // × 1500.
  return { ...sheet, height, words: wordsOf(page), links, picture: await draw(page, height) };
}

const area = ({ x, y, width, height }: DOMRect): Area => ({ x, y, width, height });

function wordsOf(page: Document): PdfPage['words'] {
  const words: PdfPage['words'] = [];
  const texts = page.createTreeWalker(page.body, NodeFilter.SHOW_TEXT);
  const range = page.createRange();
  for (let node = texts.nextNode(); node; node = texts.nextNode()) {
    // A word keeps one whitespace character after it: "Pay now" gives "Pay " and "now".
    for (const { 0: text, index } of (node.nodeValue ?? '').matchAll(/\S+\s?/g)) {
      range.setStart(node, index);
      range.setEnd(node, index + text.length);
      const place = area(range.getBoundingClientRect());
      // Text that isn't displayed, such as a style sheet's, has no width.
      if (place.width > 0) words.push({ text, ...place });
    }
  }
  return words;
}

/** Browsers can draw HTML on a canvas only inside an SVG picture. */
async function draw(page: Document, height: number): Promise<PdfPage['picture']> {
  // Written as XML, since an unclosed HTML tag such as `<br>` would make the SVG invalid.
  const content = new XMLSerializer().serializeToString(page.documentElement);
  const size = `width="${sheet.width}" height="${height}"`;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" ${size}><foreignObject ${size}>${content}</foreignObject></svg>`;
  const image = new Image();
  image.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(svg)}`;
  await image.decode();

  const canvas = document.createElement('canvas');
  canvas.width = sheet.width * pixelsPerPoint;
  canvas.height = height * pixelsPerPoint;
  const context = canvas.getContext('2d');
  if (!context) throw new Error('The browser can’t draw');
  // JPEG has no transparency, so without this an unpainted background would turn black.
  context.fillStyle = 'white';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(image, 0, 0, canvas.width, canvas.height);
  const jpeg = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.9));
  if (!jpeg) throw new Error('The browser can’t make the picture');
  return { jpeg: new Uint8Array(await jpeg.arrayBuffer()), width: canvas.width, height: canvas.height };
}
