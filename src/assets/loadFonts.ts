import { registerFonts } from '#/platform/fonts';
import { lato } from './lato';

/** Phones have an Arabic font. */
export const loadFonts = (): Promise<void> => registerFonts(lato);
