import type { ReactNode } from 'react';
import type { Ask } from './lib/asks';
import type { MiniAppReply } from './lib/pageScript';

/** What the dialogs about a page's requests have in common. */
export interface PageDialog {
  serviceId: string;
  serviceName: string;
  walletBanner: ReactNode;
  /** What the user has agreed to is being done. */
  isBusy: boolean;
  setBusy: (isBusy: boolean) => void;
  /** Keeps the user on the page while it is on. */
  hold: (isHeld: boolean) => void;
  /** Runs what the user has chosen. Further presses for the same request, as while the sheet closes, do nothing. */
  answer: (ask: Ask, work: () => Promise<void>) => void;
  /** The request has its answer; the next one may come. */
  settle: (ask: Ask) => void;
  reply: (ask: Ask, answer: Omit<MiniAppReply, 'serviceId' | 'request'>) => void;
}
