/*
 * Keeps the chosen chain and whether the sheet for choosing it is open. It returns the selection,
 * the sheet and the button that opens it; applying the selection to a list is left to the caller.
 * A choice in the sheet sets the chain and closes the sheet in one step.
 */
import { useMemo, useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { pictureSource } from '#/foundation/display';
import { useChain } from '#/foundation/services/useChain';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { nameFor } from '../atoms/pictureNames';
import { useTheme } from '../atoms/useTheme';
import type { MainContainerParm } from '../frame/MainContainer';
import { chainRows } from '../lists/chainRows';
import { MainList } from '../lists/MainList';
import type { TopIcon } from '../lists/TopIcons';

/** Filters a list by chain. */
export function useChainsFilter() {
  const { colors, theme } = useTheme();
  const { langText } = useLang();
  const { allChainSupported, allChainsServer } = useChain();
  /** A coin type. Bitcoin's is 0. */
  const [chainSelected, select] = useState<number>();
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);

  const isDark = theme.type === 'dark';
  const filterIcon = isDark ? ImageUri.chainFilterIconDark : ImageUri.chainFilterIcon;
  // Compared with undefined rather than tested for truth, since 0 is a real choice. Undefined
  // means that no chain is chosen, and then the button shows the filter icon.
  const chain = chainSelected === undefined ? undefined : allChainsServer[chainSelected];
  const title = fluent(`${langText.Select} ${langText.Blockchain}`);
  const topIcon: TopIcon = {
    icon: pictureSource(chain?.icon) ?? filterIcon,
    name: nameFor(title, chain?.name),
    noTint: true,
    // Toggles, so a second press on the button closes the sheet and keeps the selection.
    action: () => setOpen(!isOpen),
    testId: 'chain_filter_dropdown',
  };

  // `choose` uses only state setters, which React keeps the same between renders, so it needn't be
  // among the dependencies. `chainSelected` must be, as the rows depend on it.
  const rows = useMemo(() => {
    const choose = (chain: number | undefined) => {
      select(chain);
      setOpen(false);
    };
    return chainRows({ chains: allChainSupported, chainSelected, choose, all: langText.All, colors });
  }, [allChainSupported, chainSelected, langText, colors]);
  const chainsRollup: MainContainerParm['popupRollup'] = isOpen
    ? {
        backgroundColor: colors.newThemeBG,
        closeAction: close,
        content: (
          <MainList
            testId="chains"
            noOutline
            style={{ marginBottom: 24 }}
            showSearch={false}
            listHeading={title}
            topIconsRight={[{ icon: ImageUri.closeIcon, action: close, testId: 'chains_close' }]}
            list={rows}
          />
        ),
      }
    : undefined;

  return { chainSelected, chainsRollup, topIcon };
}
