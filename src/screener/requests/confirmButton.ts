import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import type { footerButtonType } from '#/ui/frame/FooterButtons';

/** How far the payment of a request is: "unreported" is paid, but the reviewers don't know yet. */
export type PaymentState = 'open' | 'paying' | 'unreported';

interface Situation {
  langText: LangText;
  payment: PaymentState;
  /** The wallet can't pay the reviewers. */
  isUnsupported: boolean;
  /** Price or fees are on their way. */
  isLoading: boolean;
  hasFee: boolean;
  /** Words for an amount above the balance. */
  lowBalance: string;
  confirm: () => void;
  report: () => void;
}

/** What can be done next, or why nothing can. What has been paid can only be reported. */
export function confirmButton({ langText, payment, confirm, report, ...now }: Situation): footerButtonType {
  const off = (text: string): footerButtonType => ({ text, disabled: true, testId: 'request_confirm' });
  if (payment === 'unreported') return { text: langText.Retry, action: report, testId: 'request_retry' };
  if (payment !== 'open') return off(langText.in_progress);
  if (now.isUnsupported) return off(fluent(`${langText.Wallet} ${langText.not_supported}`));
  if (now.isLoading) return off(`${langText.Loading}...`);
  if (now.lowBalance) return off(now.lowBalance);
  return { text: langText.Confirm, action: confirm, disabled: !now.hasFee, testId: 'request_confirm' };
}
