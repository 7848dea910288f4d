/*
 * Quizzes the user on the recovery phrase and marks the wallet as backed up once the quiz is
 * solved. useCurrentSecret supplies the phrase, useQuiz turns it into tiles and judges the
 * selection, and a tap on a tile reports its index back through toggle. Continue stays disabled
 * until the quiz is solved, and then finish opens the guide and stores the flag.
 */
import { View } from 'react-native';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { ProgressBar } from '#/ui/frame/ProgressBar';
import { ErrorText } from '#/ui/inputs/ErrorText';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { PhraseButton } from '../transfer/PhraseButton';
import { useCurrentSecret } from '../transfer/useCurrentSecret';
import { useQuiz } from '../transfer/useQuiz';
import { WordTiles } from '../transfer/WordTiles';
import { updateUserWalletFull } from '../useUserWalletAll';

/** A quiz that checks that the user has written the recovery phrase down. */
export default function SecurityPhraseConfirm({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { wallet, secret } = useCurrentSecret() ?? {};
  // A wallet that holds just a private key may have a secret too. Checking wallet.phrase keeps
  // that key out of the quiz, where it would be treated as words.
  const phrase = wallet?.phrase ? secret : undefined;
  const { tiles, toggle, isAnswered, isSolved } = useQuiz(phrase);
  // Needs a loaded wallet, so the time before loading counts as loading and not as an error.
  const isUnreadable = wallet && !phrase;
  // The hint to try again waits until the quiz counts as answered, so a partial selection isn't
  // called wrong.
  const wrong = isAnswered && !isSolved ? langText.please_try_again : undefined;
  const refusal = isUnreadable ? langText.something_went_wrong_please : wrong;

  const finish = async (): Promise<void> => {
    if (!wallet) return;
    // The guide opens before the write, so the user doesn't wait for storage. A failed write is
    // reported by a long toast, and the wallet keeps its former flag.
    Navigation.goToGuideScreen(navigation, { guideName: 'backup_done' });
    // SecurityPhrase reads this flag: once it is true, its main button turns between the halves
    // and no longer leads to this quiz.
    if (!(await updateUserWalletFull(wallet.masterPubKey, { seedPhraseSecure: true })))
      showToast(langText.something_went_wrong_please, 'long');
  };
  const heading = fluent(`${langText.Confirm} ${langText.secret_phrase}`);
  // Loading lasts while there are no tiles. An unreadable phrase never gets any, so it is
  // excepted; otherwise its error would come with an endless loading state.
  return (
    <MainContainer
      spokenName={heading}
      topBar="placeholder"
      footerBarSelection="hide"
      headingBar={{ prefixHeading: langText.Backup, mainHeading: heading, hideHeadingBar: true }}
      loadingSoft={tiles.length === 0 && !isUnreadable}
      content={
        <>
          <ProgressBar
            colors={colors}
            arrowButtonText={langText.Back}
            arrowButtonAction={() => Navigation.goToBack(navigation)}
            progressPercent={isSolved ? 1 : 0.92}
            heading={heading}
            subHeading={langText.three_words_note}
          />
          <View style={{ width: '85%', marginTop: 24 }}>
            <WordTiles>
              {tiles.map((tile) => (
                <PhraseButton
                  key={tile.itemIndex}
                  colors={colors}
                  phraseWord={tile}
                  index={tile.itemIndex}
                  hideIndex
                  onPress={() => toggle(tile.itemIndex)}
                  testID={`quiz_word_${tile.itemIndex}`}
                />
              ))}
            </WordTiles>
            <ErrorText
              text={refusal}
              testId="quiz_refusal"
              fontSize={16}
              styles={{ marginTop: 12, textAlign: 'center' }}
            />
          </View>
        </>
      }
      footerButtons={{
        main: {
          text: langText.Continue,
          action: () => void finish(),
          disabled: !isSolved,
          testId: 'wallet_backup_done',
        },
      }}
    />
  );
}
