import { assetAddress } from './web/assetAddress';

/**
 * Registers font files. Those for a single alphabet pass its Unicode range, and are loaded when such a letter is first
 * drawn.
 */
export async function registerFonts(files: Record<string, number>, codes?: string): Promise<void> {
  await Promise.all(
    Object.entries(files).map(async ([name, file]) => {
      // Each name is a single weight already, so the browser must not embolden it.
      const source = `url(${JSON.stringify(assetAddress(file))})`;
      const font = new FontFace(name, source, { weight: '100 900', display: 'swap', unicodeRange: codes });
      // Added before it is loaded, to keep the order: of two files with one name, the last one added sets the line
      // height.
      document.fonts.add(font);
      if (!codes) await font.load();
    }),
  );
}
