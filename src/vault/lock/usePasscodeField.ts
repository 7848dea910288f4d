import { useRef, useState } from 'react';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { passcodeLength } from './passcodeSteps';

/**
 * Boxes that have their passcode checked as soon as they are full. A wrong one leaves them empty and marked, until the
 * next digit.
 */
export function usePasscodeField(enter: (passcode: string) => Promise<boolean>) {
  const { langText } = useLang();
  const [field, setField] = useState({ passcodeText: '', isRefused: false });
  const isChecked = useRef(false);

  const onChangeText = async (passcodeText: string): Promise<void> => {
    if (isChecked.current) return;
    setField({ passcodeText, isRefused: false });
    if (passcodeText.length < passcodeLength) return;
    isChecked.current = true;
    const isRight = await enter(passcodeText);
    isChecked.current = false;
    if (isRight) return;
    showToast(langText.invalid_passcode, 'long');
    setField({ passcodeText: '', isRefused: true });
  };
  return { ...field, onChangeText, clear: () => setField({ passcodeText: '', isRefused: false }) };
}
