import { useRef } from 'react';
import type { TextInput } from 'react-native';
import { useLang } from '#/foundation/services/useLang';
import { useBackControl } from '#/ui/inputs/useBackControl';
import type { AuthoriseRequest } from '../authorise';
import { readFrontPass } from '../useSocialLoginData';
import { PasscodeInput } from './PasscodeInput';
import { SignInPage } from './SignInPage';
import { tellWrongAccount } from './tellWrongAccount';
import { usePasscodeField } from './usePasscodeField';

/** Where the user gives his passcode before a payment, in the way in which he unlocks the app. */
export function AuthoriseSheet({ request }: { request: AuthoriseRequest }) {
  useBackControl({ customBackNav: request.cancel });
  return request.kind === 'social' ? <SignIn {...request} /> : <Digits {...request} />;
}

function Digits({ enter }: AuthoriseRequest) {
  const { langText } = useLang();
  const inputRef = useRef<TextInput>(null);
  const field = usePasscodeField({ isRight: enter });
  return <PasscodeInput inputRef={inputRef} passcodeLabel={langText.enter_passcode} {...field} autoFocus keepsFocus />;
}

function SignIn({ service, enter, cancel }: AuthoriseRequest) {
  const isUsed = useRef(false);
  const onServerHalf = async (half: string): Promise<void> => {
    if (isUsed.current) return;
    isUsed.current = true;
    if (await enter(`${await readFrontPass()}${half}`)) return;
    tellWrongAccount(service);
    cancel();
  };
  return <SignInPage service={service} onServerHalf={(half) => void onServerHalf(half)} />;
}
