/*
 * Leads typed digits through the steps old, create, confirm and saving, and then stores the new
 * passcode. Each change of the text goes through enterDigits, whose result becomes the entry
 * state, and the heading, progress bar and input are drawn from that entry. Reaching the saving
 * step starts save, which leaves the screen on success and restarts the steps on failure. The old
 * step is skipped for a first passcode and for a user who has just signed in to switch a social
 * login off.
 */
import { useEffect, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { useLang } from '#/foundation/services/useLang';
import { usePasscode } from '#/foundation/services/usePasscode';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { oldPasscode } from '../core/gate';
import { savePasscode } from '../lifecycle/savePasscode';
import { PasscodeInput } from '../lock/PasscodeInput';
import { enterDigits, progressOf, startAt, type PasscodeEntry } from '../lock/passcodeSteps';
import { clearSocial } from '../useSocialLoginData';

/**
 * Each function returns a pair that the screen destructures. The old step gives one element, so
 * its subheading is undefined.
 */
const headings: Record<PasscodeEntry['step'], (texts: LangText) => [heading: string, subHeading?: string]> = {
  old: ({ enter_old_passcode }) => [enter_old_passcode],
  create: ({ Create, Passcode, passcode_sub_text }) => [fluent(`${Create} ${Passcode}`), passcode_sub_text],
  confirm: ({ Confirm, Passcode, passcode_sub_text }) => [fluent(`${Confirm} ${Passcode}`), passcode_sub_text],
  saving: ({ please_wait_awhile_note, encrypting_your_wallet }) => [
    please_wait_awhile_note,
    `${encrypting_your_wallet}...`,
  ],
};

/** Creates the first passcode, changes it, or replaces a social login by digits. */
export default function PasscodeNew({ navigation, route: { params } }: ScreenProps<'PASSCODE_SECURITY'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { password: unlocked } = usePasscode().passCodeDetail;
  const [isNew] = useState(params?.isFrom === 'getstarted');
  const ticket = params?.oldPasscode;
  // The lazy initializer compares once, on the first render, so the answer holds even if the
  // unlocked passcode changes during the save. The check for undefined comes first so that an
  // absent passcode can't match an absent ticket.
  const [isSwitchedOff] = useState(() => unlocked !== undefined && oldPasscode.get(ticket) === unlocked);
  // Runs on unmount or when the ticket changes. The comparison above has its result in state by
  // then and no longer needs the ticket.
  useEffect(() => () => oldPasscode.drop(ticket), [ticket]);

  // A social passcode can't be typed. Having it proves that the user has just signed in.
  const first = isNew || isSwitchedOff ? 'create' : 'old';
  const [entry, setEntry] = useState(() => startAt(first));
  const inputRef = useRef<TextInput>(null);
  const isSaving = entry.step === 'saving';
  useBackControl({ preventDefaultBack: isSaving });

  const save = async (newPasscode: string): Promise<void> => {
    if (!(await savePasscode({ newPasscode, isNew }))) {
      // A failed save begins again at the first step, which is create when no old passcode was
      // asked for.
      setEntry(startAt(first));
      return;
    }
    // Comes after the successful save, so a failed one leaves the social login data in place.
    if (isSwitchedOff) await clearSocial();
    if (first === 'create') Navigation.goToAppsDashboard(navigation);
    else Navigation.goToBack(navigation);
  };
  const onChangeText = (text: string) => {
    const next = enterDigits(entry, text, { first, unlocked });
    setEntry(next);
    if (next.refusal) showToast(langText[next.refusal]);
    // isSaving still describes the entry before this change, so the save starts on the move into
    // the saving step and not again for text that arrives during it.
    if (next.step === 'saving' && !isSaving) void save(next.created);
  };

  const [heading, subHeading] = headings[entry.step](langText);
  return (
    <MainContainer
      topBar="placeholder"
      headingBar={{ prefixHeading: langText.Settings, mainHeading: langText.new_passcode, hideHeadingBar: true }}
      footerBarSelection="hide"
      loading={isSaving}
      content={
        <PasscodeInput
          colors={colors}
          inputRef={inputRef}
          passcodeText={entry.text}
          onChangeText={onChangeText}
          passcodeLabel={heading}
          passcodeSubText={subHeading}
          progressPercent={progressOf(entry.step, isNew)}
          arrowButtonText={isSaving ? undefined : langText.Back}
          arrowButtonAction={() => Navigation.goToBack(navigation)}
          hideInput={isSaving}
          isRefused={entry.refusal !== undefined}
          autoFocus
          keepsFocus
        />
      }
    />
  );
}
