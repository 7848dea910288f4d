/*
 * Collects the secret to import, checks that enough has been entered, and hands it to the import
 * hook. The route's `importType` selects the texts, the word suggestions, the passcode field and
 * the smart wallet choice. `useImportText` turns the typed or handed-over text into `userInput`,
 * which `useImportStart` takes together with the passcode when the user presses the main button.
 * Errors come back from that hook as text, and any edit clears them.
 */
import { useRef, useState } from 'react';
import { View, type TextInput } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { smartWalletAllowed } from '#/foundation/config';
import { ModalType } from '#/foundation/enums';
import { ROOT } from '#/foundation/routes';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { MainButton } from '#/ui/atoms/MainButton';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/dialogs/BaseModal';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainInput } from '#/ui/inputs/MainInput';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { WalletTypeSelector } from '#/ui/lists/WalletTypeSelector';
import { ErrorText } from '#/ui/inputs/ErrorText';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { PasscodeInput } from '../lock/PasscodeInput';
import { importKinds } from '../transfer/importKinds';
import { SettingScreenContainer } from '../transfer/SettingScreenContainer';
import { SuggestedWords } from '../transfer/SuggestedWords';
import { useImportStart } from '../transfer/useImportStart';
import { useImportText } from '../transfer/useImportText';

/** The input screen for a phrase, private key or backup code. */
export default function ImportWalletInput({ navigation, route: { params } }: ScreenProps<'IMPORT_WALLET_INPUT'>) {
  // A route without params means a recovery phrase, the one kind that needs no chain symbol and no
  // ticket.
  const { importType: type = 'recoveryPhrase', chainSymbol } = params ?? {};
  const { colors } = useTheme();
  const { langText } = useLang();
  // Lets the phrase field take the focus back after a suggested word was tapped.
  const inputRef = useRef<TextInput>(null);
  const passcodeRef = useRef<TextInput>(null);
  const [passcode, setPasscode] = useState('');
  // Only the selector changes this, and it is shown for phrases alone, so the value stays false
  // for keys and backup codes.
  const [isSmartWallet, setSmartWallet] = useState(false);
  // `text` is what the field shows, while `userInput` is what gets checked and imported. Decisions
  // about the content, such as whether a passcode is needed, go by `userInput`.
  const { text, setText, userInput, suggestions, complete } = useImportText(type, params?.importString);
  // The config flag is applied again here, so the choice can't take effect where smart wallets are
  // not allowed. `signedIn` carries the ticket for the half passcode of a social sign-in, which
  // stands in for typed digits.
  const { start, isBusy, error, clearError, isOffline, closeOffline, errorModal } = useImportStart({
    navigation,
    type,
    userInput,
    passcode,
    isSmartWallet: smartWalletAllowed && isSmartWallet,
    signedIn: params?.backPass,
  });
  // While an import runs, going back is held up and this message asks the user to wait.
  const { onBackPress } = useBackControl({
    preventDefaultBack: isBusy,
    message: fluent(`${langText.Import} ${langText.in_progress}. ${langText.please_wait_awhile_note}`),
  });

  const isPhrase = type === 'recoveryPhrase';
  const { description, info, title: titleIn } = importKinds[type];
  const title = titleIn(langText);
  // For `privateKeyEVM` with the symbol ETH the heading ends in "for ETH", since the same kind
  // serves many chains. The other kinds belong to no single chain and show the title alone.
  const subHeading = type.startsWith('privateKey') ? `${title} for ${chainSymbol}` : fluent(title);
  // A social user has no passcode to type. Such codes contain a colon.
  const asksPasscode = type === 'zemraBackup' && userInput !== '' && !userInput.includes(':');
  // For a backup code 'abc' and no digits this is true: the button is disabled and asks for the
  // passcode. For 'abc:def' it is false, as no passcode is requested, and an empty input doesn't
  // ask for one yet either.
  const isPasscodeMissing = asksPasscode && passcode === '';
  // The hook reports errors only as text, so the kind is recognised by comparing with the
  // translated message. It decides which field is marked: the passcode input for this message, the
  // text input for any other. The hook has to use exactly this text, or the wrong field turns red.
  const isPasscodeWrong = error === langText.change_passcode_to_match;

  // The scanner receives the import type and chain symbol along with the origin, so the context of
  // this import isn't lost on the way. The typed text and the passcode are not passed.
  const scan = () =>
    Navigation.goToQRCodeScan(navigation, {
      isFrom: ROOT.IMPORT_WALLET_INPUT,
      description: subHeading,
      data: { importType: type, chainSymbol },
    });
  return (
    <MainContainer
      loading={isBusy}
      topBar="spaced"
      footerBarSelection="settings"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: onBackPress,
        rightIcon: ImageUri.qRCode,
        rightAction: scan,
        rightIconTestId: 'wallet_import_scan',
        prefixHeading: langText.Import,
        mainHeading: fluent(`${langText.Import} ${langText.Wallet}`),
        subHeading,
      }}
      content={
        <>
          <SettingScreenContainer
            colors={colors}
            mainIcon={ImageUri.importWalletIcon}
            content={
              <>
                {isPhrase ? (
                  <SuggestedWords
                    words={suggestions}
                    onChoose={(word) => {
                      // The focus returns to the input because tapping a word takes it away, and
                      // the user usually goes on with the next word.
                      complete(word);
                      clearError();
                      inputRef.current?.focus();
                    }}
                  />
                ) : (
                  <View style={{ height: 16 }} />
                )}
                <MainInput
                  colors={colors}
                  inputRef={inputRef}
                  testID="wallet_import_input"
                  label={fluent(`${langText.Input} ${title}`)}
                  value={text}
                  onChangeText={(typed) => {
                    // An error belongs to the text that was submitted, so it no longer applies
                    // once the text changes.
                    setText(typed);
                    clearError();
                  }}
                  multiline
                  alignTop
                  isSecret
                  smallCorner
                  textBoxHeight={isPhrase ? 100 : 150}
                  style={[
                    { backgroundColor: colors.newThemeBG },
                    error !== undefined && !isPasscodeWrong && { borderColor: colors.redText },
                  ]}
                />
                {asksPasscode && (
                  <View style={{ width: '100%', marginBottom: 16 }}>
                    <PasscodeInput
                      colors={colors}
                      inputRef={passcodeRef}
                      passcodeSubText={langText.enter_passcode}
                      passcodeText={passcode}
                      isRefused={isPasscodeWrong}
                      onChangeText={(digits) => {
                        // Clearing the error also removes the refused mark, as that is derived
                        // from the error text.
                        setPasscode(digits);
                        clearError();
                      }}
                    />
                  </View>
                )}
              </>
            }
          />
          <View style={{ width: '80%', alignItems: 'center', gap: 12, marginTop: 16 }}>
            <GenericText
              colors={colors}
              text={langText[description]}
              fontWeight="300"
              styles={{ textAlign: 'center' }}
            />
            <ErrorText
              colors={colors}
              testId="wallet_import_error"
              text={error}
              fontSize={16}
              styles={{ textAlign: 'center' }}
            />
          </View>
          {isPhrase && smartWalletAllowed && (
            <WalletTypeSelector isSmartWallet={isSmartWallet} setIsSmartWallet={setSmartWallet} />
          )}
          <MainButton
            colors={colors}
            small
            text={fluent(`${title}?`)}
            testID="wallet_import_info"
            onPress={() =>
              Navigation.goToInfoDetailBtn(navigation, {
                title: fluent(title),
                description: langText[info],
                btnText: langText.got_it,
              })
            }
          />
          {errorModal}
          <BaseModal
            colors={colors}
            isVisibleModal={isOffline}
            type={ModalType.error}
            icon={ImageUri.errorModalIcon}
            title={langText.connection_error}
            description={langText.no_internet_note}
            closeIcon
            closeAction={closeOffline}
            positive={langText.OK}
            onPressPositive={closeOffline}
            onPressPositiveTestId="wallet_import_offline_close"
          />
        </>
      }
      footerButtons={{
        main: {
          text: isBusy ? langText.in_progress : isPasscodeMissing ? langText.passcode_required : langText.Import,
          // The label puts a running import before a missing passcode. With an empty input the
          // button is disabled but still reads as import, because the passcode is asked for only
          // once there is a code.
          action: () => void start(),
          disabled: isBusy || userInput === '' || isPasscodeMissing,
          testId: 'wallet_import_start',
        },
      }}
    />
  );
}
