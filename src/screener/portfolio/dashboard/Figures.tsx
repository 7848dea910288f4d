/*
 * Lists three figures of a portfolio in the user's currency and explains the tapped one in a
 * dialog. One array feeds both the rows and the dialog, and a row is remembered by its index in
 * it. The dialog therefore follows a change of language or totals while it is open.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { numAdj } from '#/foundation/format/numbers';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/dialogs/BaseModal';
import { MainList } from '#/ui/lists/MainList';
import type { PortfolioOverall } from '../../lib/portfolioDisplay';

/** Cost and gains of the holdings. A tap explains how a figure is calculated. */
export function Figures({ overall }: { overall: PortfolioOverall | undefined }) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { worth } = useCur();
  // The order is the order on the screen. Without totals, a row's amount is passed on as
  // undefined, whereas a single figure missing from known totals counts as 0.
  const figures = [
    { title: langText.cost_basis, note: langText.cost_basis_des, usd: overall?.totalCostBasisUSD },
    { title: langText.unrealized_gains, note: langText.unrealized_gains_des, usd: overall?.totalUnrealizedProfitUSD },
    { title: langText.total_return, note: langText.total_return_des, usd: overall?.overallPnlUSD },
  ];
  // Kept apart from isOpen, so the dialog still has its title and text while it closes.
  const [opened, open] = useState(0);
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  return (
    <>
      <MainList
        testId="figures"
        showSearch={false}
        list={figures.map(({ title, usd }, index) => ({
          img: ImageUri.infoIcon,
          imgNotRound: true,
          tintMainImg: colors.primaryText,
          t1: title,
          t3: worth(overall && (usd ?? 0), (sum) => numAdj.c(sum, 5)),
          action: () => {
            // Choose the figure along with opening, or the dialog would explain the previous one.
            open(index);
            setOpen(true);
          },
        }))}
      />
      <BaseModal
        colors={colors}
        isVisibleModal={isOpen}
        type="info"
        icon={ImageUri.infoModalIcon}
        title={figures[opened]?.title}
        description={figures[opened]?.note}
        closeIcon
        closeAction={close}
        positive={langText.Close}
        onPressPositive={close}
      />
    </>
  );
}
