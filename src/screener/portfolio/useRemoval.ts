/*
 * Holds back a removal until the user has confirmed it in a dialog. `openPortRemoveModal` stores
 * the wanted removal and opens the dialog, and the positive button closes it and calls the stored
 * `handleRemove`. The removal itself and any message about its result are up to the caller.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import type { DialogProps } from '#/ui/atoms/dialogProps';
import { useTheme } from '#/ui/atoms/useTheme';
import { portfolioSelection } from './usePortfolioContext';

export interface Removal {
  type: 'transaction' | 'portfolio' | 'account' | 'asset';
  /** Called once the user has confirmed. */
  handleRemove: () => unknown;
}

const texts = ({ Transaction, Portfolio, Account, Asset, ...notes }: LangText) => ({
  transaction: { noun: Transaction, note: notes.remove_tx_note },
  portfolio: { noun: Portfolio, note: notes.remove_portfolio_note },
  account: { noun: Account, note: notes.remove_account_note },
  asset: { noun: Asset, note: notes.remove_asset_note },
});

/** Asks before something is removed for good. The screen renders the dialog. */
export function useRemoval() {
  const { colors } = useTheme();
  const { langText } = useLang();
  // Kept apart from `isOpen` and not cleared on closing, because the dialog's texts come from it.
  // Before the first removal, the texts for an asset stand in.
  const [removal, ask] = useState<Removal>();
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  // The dialog keeps its texts while it closes.
  const { noun, note } = texts(langText)[removal?.type ?? 'asset'];

  const portRemoveModal: DialogProps = {
    colors,
    isVisibleModal: isOpen,
    icon: ImageUri.deleteForever,
    closeIcon: true,
    closeAction: close,
    title: fluent(`${langText.Remove} ${noun}`),
    description: note,
    positive: fluent(`${langText.Confirm} ${langText.Remove}`),
    onPressPositive: () => {
      // A second press can come while the dialog closes.
      if (!isOpen) return;
      close();
      removal?.handleRemove();
    },
    onPressPositiveTestId: 'confirm_remove',
    negative: langText.Cancel,
    onPressNegative: close,
  };
  // Removing a portfolio needs no open one, but the other three types do. The selection is read
  // from the store at the call, so it is current even if this hook hasn't rendered since it
  // changed.
  function openPortRemoveModal(wanted: Removal): void {
    if (wanted.type !== 'portfolio' && !portfolioSelection().portfolioId) {
      showToast(langText.select_portfolio_first);
      return;
    }
    ask(wanted);
    setOpen(true);
  }
  return { portRemoveModal, openPortRemoveModal };
}
