import { openLink } from './links';

export interface SupportDesk {
  /** The address of the desk's own chat page, a setting of the deployment. */
  page: string;
  accountKey: string;
  department: string;
}

/** Opens the support desk's chat. Nothing about the user goes along. */
export const startChat = ({ page, accountKey, department }: SupportDesk): Promise<void> =>
  openLink(`${page}?${new URLSearchParams({ key: accountKey, department }).toString()}`);
