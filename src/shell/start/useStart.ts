import { useEffect, useState } from 'react';
import { loadChains } from '#/chains/load';
import { ROOT } from '#/foundation/routes';
import { delayCode } from '#/foundation/timing/delayCode';
import { useTheme } from '#/ui/atoms/useTheme';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { removeAllWalletsClean } from '#/vault/removeWallets';
import { clearLeftovers } from '#/vault/vaultAtStart';
import { foundAhead } from './ahead';
import { activateNotifications } from './push';
import { startApp } from './startApp';
import { updateTheme } from './themeAtStart';

/**
 * Runs the start sequence and opens the next screen. Returns true when the first screen has to offer a first wallet.
 */
export function useStart(navigation: StackNavigation): boolean {
  const { toggleTheme } = useTheme();
  const [isFirstRun] = useState(() => foundAhead() === 'empty');
  const [isGetStarted, setGetStarted] = useState(isFirstRun);

  useEffect(() => void updateTheme(toggleTheme), [toggleTheme]);

  // Preloads the chains' code, which creating a wallet needs, after the page is drawn.
  useEffect(() => {
    if (isGetStarted) void delayCode(100).then(loadChains).catch(console.debug);
  }, [isGetStarted]);

  useEffect(() => {
    let isThere = true;
    const start = async () => {
      const { vault, online } = await startApp();
      if (!isThere) return;
      if (vault === 'empty') {
        void clearLeftovers();
        // Removes wallets left in memory when the user came back without setting a passcode. Not on a first run: it
        // would delete the wallet being created.
        if (!isFirstRun) await removeAllWalletsClean();
        setGetStarted(true);
        return;
      }
      // The unlock screen needs the latest settings, to check for a required update.
      await Promise.all([activateNotifications(), online]);
      if (vault === 'locked') Navigation.goToPasscode(navigation);
      else makePasscode(navigation);
    };
    void start();
    return () => void (isThere = false);
  }, [navigation, isFirstRun]);
  return isGetStarted;
}

const makePasscode = (navigation: StackNavigation): void =>
  navigation.reset({ index: 0, routes: [{ name: ROOT.PASSCODE_SECURITY, params: { isFrom: ROOT.GET_STARTED } }] });
