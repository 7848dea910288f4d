import { useRef, useState } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useChain } from '#/chains/useChain';
import { logoUri, pictureSource } from '#/foundation/display';
import { ROOT } from '#/foundation/routes';
import { useContacts } from '#/foundation/services/useContacts';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import type { ContactEntry } from '#/foundation/types';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainInputField, type MainInputFieldType } from '#/ui/inputs/MainInputField';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { AvatarSwipe } from '../people/AvatarSwipe';
import { asCoinType, familyOf, removeContact, saveContact } from '../people/contactBook';
import { useAddressCheck } from '../people/useAddressCheck';

interface ContactUpdateParams {
  /** Of somebody who is not in the book yet, or scanned. */
  walletAddress: string;
  blockchain: string;
}

/** Adds a contact, or changes the selected one. */
export default function ContactUpdate({ navigation, route: { params } }: ScreenProps<ContactUpdateParams>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { allChainSupported, allChainsServer } = useChain();
  const { contactSelected, addContactImage } = useContacts();
  const [isNew] = useState(!contactSelected?.id);
  const [entry, setEntry] = useState<ContactEntry>(() => ({
    ...(contactSelected?.id
      ? contactSelected
      : {
          id: Date.now(),
          i: 'male',
          n: '',
          a: '',
          c: asCoinType(params?.blockchain) ?? allChainSupported[0]?.chainValueForMob,
        }),
  }));
  const change = (changes: Partial<ContactEntry>) => setEntry((before) => ({ ...before, ...changes }));
  const [given, setGiven] = useState<typeof params>();
  if (params !== given) {
    setGiven(params);
    if (params?.walletAddress) change({ a: params.walletAddress });
  }

  const { Contact, Update, Scan, Address } = langText;
  const isValid = useAddressCheck(entry.a, familyOf(entry).chainType);
  const [isMenuOpen, setMenuOpen] = useState(false);
  const isBusy = useRef(false);
  /** Leaves the form once the book is stored; after a failure the user can press again. */
  const keep = async (act: Promise<boolean>, done: string, leave: () => void): Promise<void> => {
    isBusy.current = true;
    const isKept = await act;
    isBusy.current = false;
    if (!isKept) return;
    showToast(`${Contact} ${done}`);
    leave();
  };
  const save = () => {
    if (isBusy.current) return;
    void keep(saveContact(entry), isNew ? langText.Added : langText.Updated, () => Navigation.goToBack(navigation));
  };
  const remove = () => {
    if (isBusy.current) return;
    void keep(removeContact(entry), langText.Deleted, () => {
      // With the form goes the page of the contact, who is no more.
      navigation.pop(2);
      Navigation.goToContacts(navigation);
    });
  };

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
  const chain = entry.c === undefined ? undefined : allChainsServer[entry.c];
  return (
    <MainContainer
      footerBarSelection="settings"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: langText.Contacts,
        mainHeading: isNew ? langText.add_contact : `${Update} ${Contact}`,
        ...(!isNew && {
          rightIcon: ImageUri.deleteIcon,
          rightIconLarge: true,
          rightAction: remove,
          rightIconTestId: 'contact_delete',
        }),
      }}
      content={
        <>
          <AvatarSwipe
            colors={colors}
            text={langText.select_avatar}
            selectedAvatar={entry.i}
            onPress={(id) => {
              if (id !== 'add') change({ i: id });
              else addContactImage({ contactId: entry.id, setImage: (photo) => change({ i: photo }) });
            }}
          />
          {field('n', langText.add_name, 'name', ImageUri.userIcon)}
          {field('a', langText.Wallet, 'wallet', ImageUri.walletIcon, {
            multiline: true,
            onChangeText: (text) => change({ a: text.trim() }),
            style: isValid === false && { borderColor: colors.redText },
            rightIcon: ImageUri.qRCode,
            rightAction: () =>
              Navigation.goToQRCodeScan(navigation, { isFrom: ROOT.ADD_CONTACT, description: `${Scan} ${Address}` }),
            rightIcon2: pictureSource(chain?.icon) ?? ImageUri.addIconPlus,
            rightIconNoTint2: chain !== undefined,
            rightIconRounded2: chain !== undefined,
            menuOpen2: isMenuOpen,
            setMenuOpen2: setMenuOpen,
            rightIconOptions2: allChainSupported
              .filter(({ chainValueForMob }) => chainValueForMob !== entry.c)
              .map(({ chainId, chainValueForMob, icon }) => ({
                testId: `chain_button_${chainId}`,
                source: { uri: logoUri(icon) },
                onPress: () => change({ c: chainValueForMob }),
              })),
          })}
          {field('o', langText.Organization, 'org', ImageUri.corporateFare)}
          {field('e', langText.Email, 'email', ImageUri.mailIcon, { keyBoardType: 'email-address' })}
          {field('p', langText.Phone, 'phone', ImageUri.callIcon, { keyBoardType: 'phone-pad' })}
          {field('t', langText.Note, 'note', ImageUri.docsIcon)}
        </>
      }
      footerButtons={{
        main: {
          text: entry.a && !isValid ? langText.invalid_address : isNew ? langText.add_contact : Update,
          disabled: !entry.n || !entry.a || !isValid,
          action: save,
          testId: 'contact_save',
        },
      }}
    />
  );
}
