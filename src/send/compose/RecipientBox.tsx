/*
 * Draws the box in which the user enters the recipient of a payment, and shows whether the address
 * is valid. The text and its verdict belong to the caller's `useAddressInput`; the box itself
 * remembers just whether saved addresses are shown. Typing goes to `recipient.type`, and the list
 * of saved addresses gets the same `recipient`, so both ways work on one state.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { isRTL } from '#/foundation/constants';
import { hexToRgbaColor } from '#/foundation/display';
import { useLang } from '#/foundation/services/useLang';
import type { UserToken } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { inkOf } from '#/ui/atoms/readable';
import { Tap } from '#/ui/atoms/Tap';
import type { ThemeColors } from '#/ui/atoms/themes';
import { ErrorText } from '#/ui/inputs/ErrorText';
import { atEnd, atStart, TextField } from '#/ui/inputs/TextField';
import { MainList } from '#/ui/lists/MainList';
import type { useAddressInput } from './useAddressInput';
import { useSavedAddresses } from './useSavedAddresses';

interface RecipientBoxProps {
  colors: ThemeColors;
  token: UserToken | null;
  /**
   * The whole result of the hook, not a copy of its values. The caller must pass the one it also
   * sends from, or the box would show another address.
   */
  recipient: ReturnType<typeof useAddressInput>;
  /**
   * Only starts the scan. A scanned address has to reach the box through `recipient`.
   */
  scan: () => void;
}

/** Wide enough for half an address, so that it takes two lines. Solana's are the longest. */
const addressWidth = (address: string): number => (address.length > 42 ? 200 : 176);

/** The field for the recipient: typed, scanned, or chosen from wallets and contacts. */
export function RecipientBox({ colors, token, recipient, scan }: RecipientBoxProps) {
  const { langText } = useLang();
  // Switching changes the label and shows or hides the list. It leaves the text alone, so an
  // address already typed survives.
  const [isSaved, setSaved] = useState(false);
  const { listBorder, shadedBG, newThemeBG } = colors;
  // There are three states to show: invalid, valid, and neither, as with an empty field. The badge
  // therefore depends on `recipientAddress` being filled and not on `isInvalid` being false.
  const { text, recipientAddress, isInvalid } = recipient;
  // Serves as the placeholder and as the name for screen readers, which still need one when text
  // hides the placeholder.
  const label = isSaved
    ? fluent(`${langText.Input} ${langText.Contact} ${langText.Or} ${langText.Wallet}`)
    : fluent(`${langText.Input} ${langText.New} ${langText.Address}`);
  // The width of the field follows the text: an address of 42 characters gets 176, and one of 44
  // gets 200. An invalid entry thickens the border from 1 to 2 and adds a message below. The saved
  // addresses need a token, so without one the list is left out even if its button is selected.
  return (
    <View
      style={{
        width: '90%',
        gap: 12,
        padding: 12,
        borderWidth: 1,
        borderRadius: 16,
        borderColor: listBorder,
        backgroundColor: shadedBG,
      }}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        <GenericText
          colors={colors}
          text={langText.send_to}
          fontSize={16}
          fontWeight="800"
          styles={{ flexGrow: 1, flexShrink: 0, maxWidth: 72 }}
        />
        <Choice
          colors={colors}
          text={fluent(`${langText.New} ${langText.Address}`)}
          isOn={!isSaved}
          choose={() => setSaved(false)}
        />
        <Choice colors={colors} text={langText.Contacts} isOn={isSaved} choose={() => setSaved(true)} />
      </View>
      <View
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'space-between',
          minHeight: 54,
          paddingStart: 16,
          paddingEnd: 8,
          paddingVertical: 4,
          borderWidth: isInvalid ? 2 : 1,
          borderRadius: 12,
          borderColor: isInvalid ? colors.redText : listBorder,
          backgroundColor: newThemeBG,
        }}
      >
        <TextField
          colors={colors}
          testID="send_address"
          accessibilityLabel={label}
          placeholder={label}
          value={text}
          onChangeText={recipient.type}
          autoCapitalize="none"
          autoCorrect={false}
          spellCheck={false}
          // Room for letters that reach beyond their line: without it the field would scroll.
          grows={{ width: addressWidth(text), paddingVertical: 4 }}
          // In right-to-left layouts, an address still begins at the left of its block.
          style={{ paddingVertical: 4, textAlign: isRTL && text.length > 20 ? atEnd : atStart }}
        />
        <Tap
          testID="send_scan"
          accessibilityLabel={fluent(`${langText.Scan} ${langText.Address}`)}
          edge={38}
          onPress={scan}
          style={{
            width: 38,
            height: 38,
            alignItems: 'center',
            justifyContent: 'center',
            borderWidth: 1,
            borderRadius: 8,
            borderColor: colors.newThemeColor,
          }}
        >
          <Icon image={ImageUri.qRCode} size={20} tintColor={colors.primaryText} />
        </Tap>
      </View>
      {isInvalid && (
        <ErrorText
          colors={colors}
          text={fluent(`${langText.Invalid} ${langText.Address}`)}
          testId="send_address_invalid"
        />
      )}
      {recipientAddress !== '' && <ValidBadge colors={colors} text={fluent(`${langText.Valid} ${langText.Address}`)} />}
      {isSaved && token && <SavedAddresses colors={colors} token={token} recipient={recipient} />}
    </View>
  );
}

/**
 * The parent holds the selection. A choice just draws `isOn` and calls `choose`, so the two
 * buttons can't both be on.
 */
interface ChoiceProps {
  colors: ThemeColors;
  text: string;
  /**
   * Reaches screen readers as the selected state, so the selection isn't told by colour alone.
   */
  isOn: boolean;
  choose: () => void;
}

/**
 * One of the two buttons above the field. The selected one swaps its colours: the text colour
 * fills the button, and the background colour is used for the text. The border is there in both
 * states, so the size doesn't jump. The test id contains the translated text and thus changes with
 * the language. A radius of 17 is half the minimum height of 34, which gives round ends.
 */
const Choice = ({ colors, text, isOn, choose }: ChoiceProps) => (
  <Tap
    testID={`small_button_${text}`}
    accessibilityState={{ selected: isOn }}
    edge={34}
    onPress={choose}
    style={{
      width: 120,
      flexShrink: 1,
      minHeight: 34,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 8,
      borderWidth: 2,
      borderRadius: 17,
      borderColor: colors.primaryText,
      backgroundColor: isOn ? colors.primaryText : colors.clear,
    }}
  >
    <GenericText
      colors={colors}
      text={text}
      color={isOn ? colors.newThemeBG : colors.primaryText}
      fontSize={14}
      fontWeight={isOn ? '800' : '600'}
      styles={{ paddingTop: 1, textAlign: 'center' }}
    />
  </Tap>
);

/**
 * Sits at the start of its line and is as wide as its content, not as the box. The background is
 * the green at 16% opacity. The radii are half the heights, 13 of 26 and 7 of 14, so the badge has
 * round ends and the mark is a circle.
 */
const ValidBadge = ({ colors, text }: { colors: ThemeColors; text: string }) => (
  <View
    testID="send_address_valid"
    style={{
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'flex-start',
      gap: 6,
      minHeight: 26,
      paddingHorizontal: 8,
      borderRadius: 13,
      backgroundColor: hexToRgbaColor(colors.greenText, 0.16),
    }}
  >
    <View
      style={{
        width: 14,
        height: 14,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 7,
        backgroundColor: inkOf(colors, colors.greenText),
      }}
    >
      <Icon image={ImageUri.success} size={8} tintColor={colors.newThemeBG} />
    </View>
    <GenericText colors={colors} text={text} fontWeight="800" />
  </View>
);

/**
 * A component of its own, so that `useSavedAddresses` runs only while the list is shown, and with
 * a token that is certain to exist. A hook can't be called under a condition inside
 * `RecipientBox`. Leaving the list unmounts it, and state kept in the hook itself starts anew the
 * next time.
 */
function SavedAddresses({ colors, token, recipient }: Omit<RecipientBoxProps, 'scan'> & { token: UserToken }) {
  // Gets `recipient` as well, so that the rows can work on the same state as the text field.
  const list = useSavedAddresses({ colors, token, recipient });
  return (
    <MainList
      list={list}
      testId="saved_address"
      showSearch={false}
      noOutline
      maxWidthPer={100}
      // The rows bring the box's padding with them.
      style={{ width: 'auto', marginHorizontal: -12 }}
    />
  );
}
