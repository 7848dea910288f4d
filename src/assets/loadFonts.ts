import { registerFonts } from '#/platform/fonts';
import { lato } from './lato';

/** Phones bring Arabic letters of their own. */
export const loadFonts = (): Promise<void> => registerFonts(lato);
