import { useRef, useState } from 'react';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { passcodeLength } from './passcodeSteps';

interface PasscodeFieldParams {
  /** Resolves undefined when the check failed; the user has been told. */
  isRight: (passcode: string) => Promise<boolean | undefined>;
  /** Resolves false when the user has to try again. */
  onRight?: (passcode: string) => Promise<boolean>;
}

const empty = { passcodeText: '', isRefused: false };

/**
 * State for `PasscodeInput`. Checks the passcode when the last digit is typed; a wrong one empties the boxes and marks
 * them red until the next digit. The number of attempts isn't limited.
 */
export function usePasscodeField({ isRight, onRight }: PasscodeFieldParams) {
  const { langText } = useLang();
  const [field, setField] = useState(empty);
  const isFull = useRef(false);

  const check = async (passcode: string): Promise<void> => {
    const answer = await isRight(passcode);
    const isDone = answer && (!onRight || (await onRight(passcode)));
    if (answer === false) showToast(langText.invalid_passcode, 'long');
    if (!isDone) setField({ ...empty, isRefused: answer === false });
    isFull.current = false;
  };
  return {
    ...field,
    onChangeText: (passcodeText: string): void => {
      if (isFull.current) return;
      isFull.current = passcodeText.length === passcodeLength;
      setField({ ...empty, passcodeText });
      if (isFull.current) void check(passcodeText);
    },
  };
}
