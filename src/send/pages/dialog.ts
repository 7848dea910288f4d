import type { ReactNode } from 'react';
import type { PageRequest } from './lib/pageRequests';
import type { MiniAppReply } from './lib/pageScript';

/** Common parts of the dialogs for a page's requests. */
export interface PageDialog {
  serviceId: string;
  serviceName: string;
  walletBanner: ReactNode;
  /** The user has confirmed a request, and it is being carried out. */
  isBusy: boolean;
  setBusy: (isBusy: boolean) => void;
  /** While on, the user can't leave the page. */
  hold: (isHeld: boolean) => void;
  /** Runs the user's choice. Further presses for the same request are ignored, for example while the sheet closes. */
  answer: (request: PageRequest, work: () => Promise<void>) => void;
  /** Ends a request and shows the next one. */
  settle: (request: PageRequest) => void;
  /** Tells the page and the user that the request was refused. */
  refuse: (request: PageRequest, error: string) => void;
  reply: (request: PageRequest, answer: Omit<MiniAppReply, 'serviceId' | 'request'>) => void;
}
