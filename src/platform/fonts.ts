import { loadAsync } from 'expo-font';

/** Makes font files (from `require`) available under names. Text drawn before that has the system's font. */
export const registerFonts = (files: Record<string, number>, _codes?: string): Promise<void> => loadAsync(files);
