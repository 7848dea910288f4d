import { useRef, useState } from 'react';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { passcodeLength } from './passcodeSteps';

interface PasscodeFieldParams {
  /** Undefined when that can't be told: the user has heard of it. */
  isRight: (passcode: string) => Promise<boolean | undefined>;
  /** False when the user is to try again. */
  onRight?: (passcode: string) => Promise<boolean>;
}

const empty = { passcodeText: '', isRefused: false };

/**
 * For `PasscodeInput`: has a passcode checked as soon as the boxes are full. A wrong one leaves them empty and marked,
 * until the next digit.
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
