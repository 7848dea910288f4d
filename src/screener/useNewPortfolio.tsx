/*
 * Holds the state of a dialog that proposes a portfolio for a wallet, and starts its creation when
 * the user agrees. `openNewPortModal` counts the existing portfolios, fills in a name and opens
 * the dialog. The positive button then reads the wallet and the name from that state.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { PureviaAppName } from '#/foundation/constants';
import { handleInputWithLimit } from '#/foundation/inputs';
import { useLang } from '#/foundation/services/useLang';
import type { WalletDetail } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { DialogProps } from '#/ui/atoms/dialogProps';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainInputField } from '#/ui/inputs/MainInputField';
import { createPortfolioForWallets } from './portfolio/createPortfolioForWallets';
import { PORTFOLIO_NAME_MAX_LENGTH } from './portfolio/lib/limits';
import { portfolioAPI } from './portfolio/usePortfolioAPI';

/** Offers to create a portfolio that follows a new wallet. The screen renders the dialog. */
export function useNewPortfolio() {
  const { colors } = useTheme();
  const { langText } = useLang();
  const [wallet, setWallet] = useState<WalletDetail>();
  // Kept apart from the edited name, so that the proposal is still there if the user clears the
  // field.
  const [proposed, propose] = useState('');
  const [name, setName] = useState('');
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);

  /** Resolves once the dialog is open. Without an answer from the server, there is no offer. */
  async function openNewPortModal(newWallet: WalletDetail): Promise<void> {
    // Just the total is used, not the portfolios of the page.
    const totals = await portfolioAPI.getAllPortfolio({ pageNum: 0, pageSize: 100 });
    if (!totals) return;
    // With a total of 2, the proposed number is 3.
    const next = `${langText.Portfolio} ${totals.total + 1}`;
    propose(next);
    setName(next);
    setWallet(newWallet);
    // Comes last, after the name and the wallet are set for this offer.
    setOpen(true);
  }
  const label = fluent(`${langText.Portfolio} ${langText.Name}`);
  const newPortModal: DialogProps = {
    colors,
    isVisibleModal: isOpen,
    icon: ImageUri.pureviaAppIcon,
    title: fluent(`${langText.New} ${langText.Portfolio}`),
    description: `${PureviaAppName}: ${langText.suggest_portfolio_note}`,
    customElement: (
      <MainInputField
        colors={colors}
        testID="new_portfolio_name"
        label={label}
        value={name}
        onChangeText={(text) => setName(handleInputWithLimit(text, PORTFOLIO_NAME_MAX_LENGTH, langText).limitedValue)}
      />
    ),
    positive: langText.Yes,
    onPressPositive: () => {
      // A second press can come while the dialog closes.
      if (!isOpen || !wallet) return;
      // Closes without waiting for the creation, which runs on its own. A name of mere spaces is
      // trimmed to nothing, and the proposal is used.
      close();
      void createPortfolioForWallets({ wallets: [wallet], portName: name.trim() || proposed });
    },
    negative: langText.maybe_later,
    onPressNegative: close,
  };
  return { newPortModal, openNewPortModal };
}
