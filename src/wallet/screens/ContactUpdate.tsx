/*
 * Adds or edits a contact in two layers: the outer component decides when to start over, and Form
 * holds the typed entry. The outer one uses a number as the key of Form, so raising it discards
 * the old form with its state. Saving and deleting share one path, which stores first, then shows
 * a toast and leaves.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { ROOT } from '#/foundation/routes';
import { useChain } from '#/foundation/services/useChain';
import { useContacts } from '#/foundation/services/useContacts';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import type { ContactEntry } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { useAddressCheck } from '#/send/useAddressCheck';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { asCoinType, familyOf, removeContact, saveContact } from '../people/contactBook';
import { ContactFields } from '../people/ContactFields';

type Props = ScreenProps<'ADD_CONTACT'>;

/** Adds a contact, or edits the selected one. */
export default function ContactUpdate(props: Props) {
  const { params } = props.route;
  const [form, setForm] = useState({ params, number: 0 });
  if (params !== form.params) {
    // The form may still be open for another contact, so new parameters start a new form, unless they bring a scanned
    // address.
    const isScan = params?.walletAddress && params.blockchain === undefined;
    // Example: parameters with only walletAddress 0xscanned keep the number at 0, so the typed
    // name survives. Parameters with walletAddress 0xstranger and blockchain 0 raise it to 1, and
    // a fresh form appears.
    setForm({ params, number: isScan ? form.number : form.number + 1 });
  }
  return <Form key={form.number} {...props} />;
}

function Form({ navigation, route: { params } }: Props) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { allChainSupported } = useChain();
  const { contactSelected } = useContacts();
  // Fixed when the form mounts. The selection is shared and can change while the form is open, but
  // the title, the delete icon and the toast must go on matching the entry the form started with.
  const [isNew] = useState(!contactSelected?.id);
  const [entry, setEntry] = useState<ContactEntry>(() => {
    if (contactSelected?.id) return contactSelected;
    // The coin type from the parameters comes first, then the first supported chain. The ??
    // operator lets a coin type of 0 through, where || would skip it.
    const c = asCoinType(params?.blockchain) ?? allChainSupported[0]?.chainValueForMob;
    return { id: Date.now(), i: 'male', n: '', a: '', c };
  });
  // Merges into the latest entry through the updater, so two changes before the next render do not
  // undo each other.
  const change = (changes: Partial<ContactEntry>) => setEntry((before) => ({ ...before, ...changes }));
  const [given, setGiven] = useState<typeof params>();
  // Starts undefined, so parameters present at mount are applied too. Each params object is
  // applied once, which leaves the user free to edit a scanned address afterwards.
  if (params !== given) {
    setGiven(params);
    if (params?.walletAddress) change({ a: params.walletAddress });
  }
  // Read in two ways below: only an explicit false marks the field as refused, while a result that
  // is still undefined also keeps the save button disabled.
  const isValid = useAddressCheck(entry.a, familyOf(entry).chainType);

  const { alone } = useAlone();
  /** Leaves the form once the contacts are stored. After a failure the user can press again. */
  const keep = async (store: () => Promise<boolean>, done: string, leave: () => void): Promise<void> => {
    // A false result ends here, without toast or navigation, so the typed entry stays on screen.
    if (!(await alone(store))) return;
    showToast(fluent(`${langText.Contact} ${done}`));
    leave();
  };
  const back = () => Navigation.goToBack(navigation);
  const save = () => void keep(() => saveContact(entry), isNew ? langText.Added : langText.Updated, back);
  const remove = () =>
    void keep(
      () => removeContact(entry),
      langText.Deleted,
      () => {
        // Also closes the page of the deleted contact.
        navigation.pop(2);
        // Comes after the pop, so the list is opened from a stack without this form and the screen
        // beneath it.
        Navigation.goToContacts(navigation);
      },
    );

  const { Contact, Update, Scan, Address } = langText;
  const action = isNew ? langText.add_contact : Update;
  return (
    <MainContainer
      footerBarSelection="settings"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: back,
        prefixHeading: langText.Contacts,
        mainHeading: isNew ? langText.add_contact : fluent(`${Update} ${Contact}`),
        ...(!isNew && {
          rightIcon: ImageUri.deleteIcon,
          rightIconLarge: true,
          rightAction: remove,
          rightIconTestId: 'contact_delete',
        }),
      }}
      content={
        <ContactFields
          colors={colors}
          entry={entry}
          change={change}
          isRefused={isValid === false}
          scan={() =>
            Navigation.goToQRCodeScan(navigation, {
              isFrom: ROOT.ADD_CONTACT,
              description: fluent(`${Scan} ${Address}`),
            })
          }
        />
      }
      footerButtons={{
        main: {
          text: entry.a && !isValid ? langText.invalid_address : action,
          disabled: !entry.n || !entry.a || !isValid,
          action: save,
          testId: 'contact_save',
        },
      }}
    />
  );
}
