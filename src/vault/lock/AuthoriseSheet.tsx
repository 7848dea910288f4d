/*
 * Shows one of two ways to confirm a payment, chosen by the kind of the request. Both hand a
 * complete passcode to the request's `enter`, which decides whether it is right, and both offer
 * `cancel`, as does the back control. Typed digits can be tried again, while a refused sign-in
 * ends the request.
 */
import { useMemo, useRef } from 'react';
import { View, type TextInput } from 'react-native';
import { useLang } from '#/foundation/services/useLang';
import { MainButton } from '#/ui/atoms/MainButton';
import { useTheme } from '#/ui/atoms/useTheme';
import { useBackControl } from '#/ui/inputs/useBackControl';
import type { AuthoriseRequest } from '../authorise';
import { readFrontPass } from '../useSocialLoginData';
import { PasscodeInput } from './PasscodeInput';
import { SignInPage } from './SignInPage';
import { tellWrongAccount } from './tellWrongAccount';
import { usePasscodeField } from './usePasscodeField';

/** Asks for the passcode or the social sign-in before a payment. */
export function AuthoriseSheet({ request }: { request: AuthoriseRequest }) {
  useBackControl({ customBackNav: request.cancel });
  return (
    // Aligned to the top, to stay above the keyboard.
    <View style={{ flex: 1, width: '100%', paddingTop: 16, alignItems: 'center' }}>
      {request.kind === 'social' ? <SignIn {...request} /> : <Digits {...request} />}
    </View>
  );
}

function Digits({ enter, cancel }: AuthoriseRequest) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const inputRef = useRef<TextInput>(null);
  // `enter` serves as the check itself, so this component never compares passcodes.
  const field = usePasscodeField({ isRight: enter });
  // The sheet has the same background as the boxes, so they need another one.
  const onSheet = useMemo(() => ({ ...colors, shadedBG: colors.newThemeBG }), [colors]);
  return (
    <PasscodeInput
      colors={onSheet}
      inputRef={inputRef}
      passcodeLabel={langText.enter_passcode}
      {...field}
      footerText={langText.Cancel}
      footerAction={cancel}
      autoFocus
      keepsFocus
    />
  );
}

function SignIn({ service, enter, cancel }: AuthoriseRequest) {
  const { langText } = useLang();
  // A ref changes at once, without a render, so a second half that arrives while the first is
  // being checked is ignored. It is never reset: another try needs a newly mounted sheet.
  const isUsed = useRef(false);
  const onServerHalf = async (half: string): Promise<void> => {
    if (isUsed.current) return;
    isUsed.current = true;
    // The order matters: the front part comes first, so "ab" and a half "cd" are entered as
    // "abcd".
    if (await enter(`${await readFrontPass()}${half}`)) return;
    tellWrongAccount(service);
    cancel();
  };
  return (
    <>
      <SignInPage service={service} onServerHalf={(half) => void onServerHalf(half)} />
      <MainButton small text={langText.Cancel} onPress={cancel} style={{ marginBottom: 24 }} />
    </>
  );
}
