/*
 * Maps route names to screens that are imported on demand, and types the `side` that the trade
 * route takes.
 */
import type { ScreenTable } from '#/ui/navigation/screens';

declare module '#/ui/navigation/screens' {
  interface RouteParams {
    FENDOX_TRADE: { side: 'buy' | 'sell' };
  }
}

export const screens = {
  FENDOX: () => import('./screens/Fendox'),
  FENDOX_DETAILS: () => import('./screens/FendoxDetails'),
  FENDOX_TRADE: () => import('./screens/FendoxTrade'),
} satisfies ScreenTable;
