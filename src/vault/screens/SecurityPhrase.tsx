/*
 * Shows the secret of the current wallet and offers to copy it. A recovery phrase is split into
 * two halves, and isSecond decides which one is on screen, what the main button does and where
 * Back leads. A private key appears whole in the heading, with no words and no main button.
 * Without a wallet the page shows a loading state; with a wallet but no secret it shows an error
 * and disables the buttons.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { keyFamily } from '#/foundation/rules/wallets';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import type { WalletDetail } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import { blockCapture } from '#/platform/capture';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { FooterButtons, type footerButtonType } from '#/ui/frame/FooterButtons';
import { MainContainer } from '#/ui/frame/MainContainer';
import { ProgressBar } from '#/ui/frame/ProgressBar';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { ErrorText } from '#/ui/inputs/ErrorText';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { halvesOf } from '../transfer/halves';
import { SecretShown } from '../transfer/SecretShown';
import { useCopy } from '../transfer/useCopy';
import { useCurrentSecret } from '../transfer/useCurrentSecret';

/**
 * A wallet without a phrase counts as a key wallet even if its flag is not set. An empty phrase is
 * treated like a missing one.
 */
const isKeyWallet = ({ isPrivateKey, phrase }: WalletDetail): boolean => Boolean(isPrivateKey) || !phrase;

/**
 * While the wallet is still undefined, the headings for a phrase are used, so the page has a title
 * during loading.
 */
function headingsOf(wallet: WalletDetail | undefined, texts: LangText) {
  if (!wallet || !isKeyWallet(wallet))
    return { heading: fluent(`${texts.Your} ${texts.secret_phrase}`), subHeading: texts.recovery_phrase_warning };
  // The family of the key picks the chain name: svm, for example, gives Solana, which is put
  // before the translated word for wallet.
  const chain = { btc: 'Bitcoin', svm: 'Solana', evm: 'EVM' }[keyFamily(wallet)];
  return { heading: texts.private_key, subHeading: fluent(`${chain} ${texts.Wallet}`) };
}

/** Shows the current wallet's recovery phrase, one half at a time, or its private key. */
export default function SecurityPhrase({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { wallet, secret } = useCurrentSecret() ?? {};
  const [isSecond, showSecond] = useState(false);
  const { copy, isCopied, copiedText } = useCopy();

  // The effect event reads the current langText when a screenshot is reported. The effect below
  // can thus keep an empty dependency list, and a change of language doesn't set up the capture
  // block again.
  const onScreenshot = useEffectEvent(() => showToast(langText.screenshot_detected_note, 'long'));
  // The value returned by blockCapture is handed to React as the effect's cleanup, so it runs when
  // the screen unmounts.
  useEffect(() => blockCapture(() => onScreenshot()), []);
  const { onBackPress } = useBackControl({
    // From the second half, Back returns to the first one. From the first it leaves for the
    // wallet.
    customBackNav: () => (isSecond ? showSecond(false) : Navigation.goToWallet(navigation)),
  });

  const isKey = wallet !== undefined && isKeyWallet(wallet);
  // Stays empty for a private key or a missing secret. Display and copying both use this list, so
  // copying takes just the half that is on screen.
  const words = secret && !isKey ? halvesOf(secret)[isSecond ? 1 : 0] : [];
  // A missing flag counts as not backed up, which keeps the user on the path to the checklist.
  const isSafe = wallet?.seedPhraseSecure === true;
  const turn: footerButtonType = { action: () => showSecond(!isSecond), testId: 'toggle_recovery_half' };
  // A phrase that is already backed up can be turned back and forth, and the label names the other
  // half: on the first it says #2, on the second #1. Otherwise the first half offers Next and the
  // second leads to the checklist, so both halves come up before the quiz.
  const main: footerButtonType = isSafe
    ? { ...turn, text: fluent(`${langText.Show} ${langText.phrase_half} #${isSecond ? 1 : 2}`) }
    : isSecond
      ? {
          text: langText.Continue,
          action: () => Navigation.goToSecurityBackupCheck(navigation),
          testId: 'wallet_phrase_continue',
        }
      : { ...turn, text: langText.Next };
  const headings = headingsOf(wallet, langText);
  // For a backed-up phrase the second half completes the bar at 1. Otherwise the halves stand at
  // 0.4 and 0.6, which leaves room for the checklist and the quiz.
  const progress = isSafe ? [0.5, 1] : [0.4, 0.6];
  return (
    <MainContainer
      spokenName={headings.heading}
      topBar="placeholder"
      footerBarSelection="hide"
      headingBar={{ prefixHeading: langText.Backup, mainHeading: langText.secret_phrase, hideHeadingBar: true }}
      loadingSoft={wallet === undefined}
      content={
        <>
          <ProgressBar
            colors={colors}
            arrowButtonText={langText.Back}
            arrowButtonAction={onBackPress}
            progressPercent={progress[isSecond ? 1 : 0]}
            {...headings}
          />
          {secret && (
            <SecretShown
              heading={isKey ? secret : fluent(`${langText.phrase_half} #${isSecond ? 2 : 1}`)}
              words={words}
            />
          )}
          {wallet && !secret && (
            <ErrorText
              colors={colors}
              testId="phrase_unreadable"
              text={langText.something_went_wrong_please}
              fontSize={16}
              styles={{ width: '80%', marginTop: 48, textAlign: 'center' }}
            />
          )}
        </>
      }
      footerContent={
        <>
          <FooterButtons
            colors={colors}
            buttons={{
              light: {
                text: isCopied ? copiedText : langText.copy_to_clipboard,
                // The words are joined by single spaces, without their numbers. The empty fallback
                // satisfies the type, since the button is disabled without a secret.
                action: () => void copy(isKey ? (secret ?? '') : words.map(({ word }) => word).join(' ')),
                disabled: !secret,
                testId: 'wallet_phrase_copy',
              },
              main: isKey ? undefined : { ...main, disabled: !secret },
            }}
          />
          <GenericText
            colors={colors}
            text={langText.store_words_note}
            fontSize={12}
            styles={{ width: '80%', marginTop: -16, marginBottom: 16, textAlign: 'center' }}
          />
        </>
      }
    />
  );
}
