import type { ScreenTable } from '#/ui/navigation/screens';

export const screens: ScreenTable = {};
