import { loadAsync } from 'expo-font';

/** Registers font files (from `require`) by name. Until then text uses the system font. */
export const registerFonts = (files: Record<string, number>, _codes?: string): Promise<void> => loadAsync(files);
