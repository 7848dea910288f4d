import { assetAddress } from './web/assetAddress';

/** Files with letters of one alphabet alone name its codes: they are loaded once such a letter is drawn. */
export async function registerFonts(files: Record<string, number>, codes?: string): Promise<void> {
  await Promise.all(
    Object.entries(files).map(async ([name, file]) => {
      // Each name is one weight already: the browser must not fatten a bold face once more.
      const source = `url(${JSON.stringify(assetAddress(file))})`;
      const font = new FontFace(name, source, { weight: '100 900', display: 'swap', unicodeRange: codes });
      // Before it is there: of two files with one name, the last one added gives the lines their height.
      document.fonts.add(font);
      if (!codes) await font.load();
    }),
  );
}
