/*
 * Renders the form for editing a contact. The values come from `entry`, and each edit goes to the
 * parent through `change`, so the form holds no draft of its own. Its only state is whether the
 * chain menu in the wallet field is open. The text fields share one builder, which the wallet
 * field extends with a scan button and that menu.
 */
import { useState } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { logoUri, pictureSource } from '#/foundation/display';
import { useChain } from '#/foundation/services/useChain';
import { useContacts } from '#/foundation/services/useContacts';
import { useLang } from '#/foundation/services/useLang';
import type { ContactEntry } from '#/foundation/types';
import type { ThemeColors } from '#/ui/atoms/themes';
import { ErrorText } from '#/ui/inputs/ErrorText';
import { MainInputField, type MainInputFieldType } from '#/ui/inputs/MainInputField';
import { underMenu } from '#/ui/inputs/underMenu';
import { AvatarSwipe } from './AvatarSwipe';

interface ContactFieldsProps {
  colors: ThemeColors;
  entry: ContactEntry;
  /**
   * Receives just the changed keys, such as { c: 501 }, so the parent has to merge them into the
   * entry.
   */
  change: (changes: Partial<ContactEntry>) => void;
  /** The address is invalid. */
  isRefused: boolean;
  /**
   * Returns nothing, so a scanned address reaches the form only through `entry`.
   */
  scan: () => void;
}

/** The form fields of a contact. */
export function ContactFields({ colors, entry, change, isRefused, scan }: ContactFieldsProps) {
  const { langText } = useLang();
  const { allChainSupported, allChainsServer } = useChain();
  const { addContactImage } = useContacts();
  // Kept here and not in the wallet field, as the neighbouring fields change their style with it.
  const [isMenuOpen, setMenuOpen] = useState(false);
  // Compared with undefined because Bitcoin's coin type is 0, which a plain truth test would take
  // for no chain.
  const chain = entry.c === undefined ? undefined : allChainsServer[entry.c];

  // An avatar's id is stored directly. For "add" nothing changes until `addContactImage` calls
  // back with a photo.
  const chooseAvatar = (id: string): void => {
    if (id !== 'add') change({ i: id });
    else addContactImage({ contactId: entry.id, setImage: (photo) => change({ i: photo }) });
  };
  // `more` is spread last, so it can replace the defaults, including `onChangeText`. A missing
  // value becomes '' so that the input stays controlled.
  const field = (
    key: 'n' | 'a' | 'o' | 'e' | 'p' | 't',
    label: string,
    testID: string,
    leftIcon: ImageSourcePropType,
    more: MainInputFieldType = {},
  ) => (
    <MainInputField
      colors={colors}
      testID={testID}
      label={label}
      leftIcon={leftIcon}
      value={entry[key] ?? ''}
      onChangeText={(text) => change({ [key]: text })}
      smallCorner
      {...more}
    />
  );
  // The wallet's menu reaches into the fields above and below it.
  const besideWallet = { containerStyle: underMenu(isMenuOpen) };
  return (
    <>
      <AvatarSwipe colors={colors} text={langText.select_avatar} selectedAvatar={entry.i} onPress={chooseAvatar} />
      {field('n', langText.add_name, 'name', ImageUri.userIcon, besideWallet)}
      {field('a', langText.Wallet, 'wallet', ImageUri.walletIcon, {
        multiline: true,
        // Replaces the default handler, to drop spaces and line breaks around a pasted address.
        onChangeText: (text) => change({ a: text.trim() }),
        style: isRefused && { borderColor: colors.redText },
        rightIcon: ImageUri.qRCode,
        rightAction: scan,
        rightIcon2: pictureSource(chain?.icon) ?? ImageUri.addIconPlus,
        rightIconName2: chain?.name,
        rightIconNoTint2: chain !== undefined,
        rightIconRounded2: chain !== undefined,
        menuOpen2: isMenuOpen,
        setMenuOpen2: setMenuOpen,
        rightIconOptions2: allChainSupported
          .filter(({ chainValueForMob }) => chainValueForMob !== entry.c)
          .map(({ chainId, chainValueForMob, name, icon }) => ({
            name,
            testId: `chain_button_${chainId}`,
            source: { uri: logoUri(icon) },
            // Changes only the chain and leaves the address as typed. The menu leaves out the
            // chain that is already chosen.
            onPress: () => change({ c: chainValueForMob }),
          })),
      })}
      {isRefused && <ErrorText colors={colors} text={langText.invalid_address} testId="contact_address_invalid" />}
      {field('o', langText.Organization, 'org', ImageUri.corporateFare, besideWallet)}
      {field('e', langText.Email, 'email', ImageUri.mailIcon, { keyBoardType: 'email-address' })}
      {field('p', langText.Phone, 'phone', ImageUri.callIcon, { keyBoardType: 'phone-pad' })}
      {field('t', langText.Note, 'note', ImageUri.docsIcon)}
    </>
  );
}
