import { assetAddress } from './web/assetAddress';

export async function registerFonts(files: Record<string, number>): Promise<void> {
  await Promise.all(
    Object.entries(files).map(async ([name, file]) => {
      // Each name is one weight already: the browser must not fatten a bold face once more.
      const font = new FontFace(name, `url(${JSON.stringify(assetAddress(file))})`, { weight: '100 900' });
      document.fonts.add(await font.load());
    }),
  );
}
