/*
 * Lists the contacts in one of two roles, told apart by addressType. Without it, pressing a row
 * opens the contact's details and the header can offer an add icon. With it, the screen is a
 * picker: the header gets a back icon and pressing a row returns to the previous screen. In both
 * roles the chosen contact travels through the shared selection.
 */
import { useMemo } from 'react';
import { ImageUri } from '#/assets/pictures';
import { pictureSource, shortenText } from '#/foundation/display';
import { chainsExtraData } from '#/foundation/rules/tokens';
import { useChain } from '#/foundation/services/useChain';
import { useContacts } from '#/foundation/services/useContacts';
import { useLang } from '#/foundation/services/useLang';
import type { ContactEntry } from '#/foundation/types';
import { MainButton } from '#/ui/atoms/MainButton';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { forwardArrow } from '#/ui/lists/forwardArrow';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useInFront } from '#/ui/navigation/useInFront';
import { listedContacts } from '../people/contactBook';
import { contactPicture } from '../people/contactPicture';

/** The list of contacts (address book). */
export default function Contacts({ navigation, route: { params } }: ScreenProps<'CONTACTS'>) {
  const addressType = params?.addressType;
  const { colors } = useTheme();
  const { langText } = useLang();
  const { allChainsServer } = useChain();
  const { contactList, setContactSelected } = useContacts();
  // The rows and the empty check both read this value rather than contactList, so they agree with
  // each other.
  const contacts = useInFront(contactList);
  // Looks at all contacts, before listedContacts applies the addressType.
  const isEmpty = Object.keys(contacts).length === 0;

  // Keeps the same array while its inputs are unchanged, so other renders do not rebuild the rows.
  const rows = useMemo(() => {
    const choose = (contact: ContactEntry) => {
      // Must come before the navigation, because ContactDetail copies the selected contact when it
      // opens.
      setContactSelected(contact);
      if (addressType) Navigation.goToBack(navigation);
      else Navigation.goToContactDetail(navigation, String(contact.id));
    };
    return listedContacts(contacts, addressType).map((contact): listButtonObj => {
      // A contact with c 60 reads entry 60 for its icon and its label. Without c there is no
      // label, and pictureSource receives undefined.
      const chain = contact.c === undefined ? undefined : allChainsServer[contact.c];
      return {
        ...contactPicture(contact, colors),
        imgS: pictureSource(chain?.icon),
        t1: contact.n,
        t1IsName: true,
        t2: shortenText(contact.a, 10),
        label: contact.c === undefined ? undefined : chainsExtraData[contact.c]?.symbol,
        ...forwardArrow(colors),
        action: () => choose(contact),
        testId: `contact_${contact.id}`,
      };
    });
  }, [contacts, addressType, allChainsServer, colors, navigation, setContactSelected]);

  const add = () => {
    // The form edits whatever selected contact has an id, so an earlier selection has to be
    // cleared to get a new entry.
    setContactSelected(null);
    Navigation.goToAddContact(navigation);
  };
  return (
    <MainContainer
      footerBarSelection="settings"
      headingBar={{
        mainHeading: langText.Contacts,
        ...(addressType
          ? { leftIcon: ImageUri.backIcon, leftAction: () => Navigation.goToBack(navigation) }
          : !isEmpty && {
              rightIcon: ImageUri.addContactIcon,
              rightIconLarge: true,
              rightAction: add,
              rightIconName: langText.add_contact,
              rightIconTestId: 'contacts_add',
            }),
      }}
      content={
        <>
          {isEmpty && (
            <MainButton
              text={langText.add_contact}
              onPress={add}
              testID="contacts_add_first"
              style={{ marginTop: 0, marginBottom: 16 }}
            />
          )}
          <MainList testId="contacts" list={rows} />
        </>
      }
    />
  );
}
