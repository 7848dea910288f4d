import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import type { footerButtonType } from '#/ui/frame/FooterButtons';

/** Status of a request's payment. "unreported": it is paid, but the reviewers haven't been told yet. */
export type PaymentState = 'open' | 'paying' | 'unreported';

interface Situation {
  langText: LangText;
  payment: PaymentState;
  /** The wallet has no token that the reviewers take. */
  isUnsupported: boolean;
  /** Price or fees are loading. */
  isLoading: boolean;
  hasFee: boolean;
  /** The message if the balance is too low. */
  lowBalance: string;
  confirm: () => void;
  report: () => void;
}

/** The button for the next step, or the reason why there is none. A paid request can only be reported. */
export function confirmButton({ langText, payment, confirm, report, ...now }: Situation): footerButtonType {
  const off = (text: string): footerButtonType => ({ text, disabled: true, testId: 'request_confirm' });
  if (payment === 'unreported') return { text: langText.Retry, action: report, testId: 'request_retry' };
  if (payment !== 'open') return off(langText.in_progress);
  if (now.isUnsupported) return off(fluent(`${langText.Wallet} ${langText.not_supported}`));
  if (now.isLoading) return off(`${langText.Loading}...`);
  if (now.lowBalance) return off(now.lowBalance);
  return { text: langText.Confirm, action: confirm, disabled: !now.hasFee, testId: 'request_confirm' };
}
