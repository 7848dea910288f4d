/*
 * Shows one contact under two tabs, its detail rows and its payment history. The contact is
 * captured when the screen opens or gets new parameters, and is then looked up by id in the
 * contact list, so that later edits appear. Paying and editing both write to shared state first,
 * the selected token or the selected contact, and then navigate.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { selectDefaultToken } from '#/foundation/rules/tokens';
import { useChain } from '#/foundation/services/useChain';
import { useContacts } from '#/foundation/services/useContacts';
import { useLang } from '#/foundation/services/useLang';
import { useUserToken } from '#/foundation/services/useUserToken';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { ListTabs } from '#/ui/lists/ListTabs';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { ContactHead } from '../people/ContactHead';
import { contactRows } from '../people/contactRows';
import { useHistory } from '../useHistory';
import { useWalletBanner } from '../useWalletBanner';

/** A contact's details, and the payments between the contact and the current wallet. */
export default function ContactDetail({ navigation, route: { params } }: ScreenProps<'CONTACT_DETAIL'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { allChainsServer } = useChain();
  const { contactList, contactSelected, setContactSelected } = useContacts();
  const { userTokenListActive: tokensList, setSelectedToken } = useUserToken();
  const [isHistory, setHistory] = useState(false);
  // Other contacts can be selected while this screen is covered. Only new parameters open another one here.
  const [opened, setOpened] = useState({ params, contact: contactSelected });
  // Setting state during render makes React run this component again before its children, so the
  // old contact is not drawn with the new parameters. The comparison is by identity, and storing
  // params is what ends the repetition.
  if (params !== opened.params) {
    setOpened({ params, contact: contactSelected });
    setHistory(false);
  }
  // The captured contact mainly supplies the id, and the entry in contactList wins. If the id has
  // left the list, as after a deletion, the captured copy stays on screen.
  const contact = (opened.contact && contactList[opened.contact.id]) ?? opened.contact;
  // Counts the pulls. Each pull raises it, for example from 0 to 1, and the changed number tells
  // useHistory to start over.
  const [pulls, setPulls] = useState(0);
  const { walletBanner, walletRollup } = useWalletBanner({ disableLink: true });
  const { historyList, historyRefresh, loadingHistory } = useHistory({
    contactSelected: contact,
    historyResetParameter: pulls,
  });

  const pay = () => {
    if (!contact) return;
    // The contact's chain and the active tokens are handed over before the send screen is opened.
    selectDefaultToken({ tokensList, setSelectedToken, blockChain: contact.c });
    Navigation.goToSendToken(navigation, { walletAddress: contact.a, skipCurrentScreen: true });
  };
  const edit = () => {
    // The shared selection may have moved to another contact since this screen opened. The form
    // takes the contact to edit from that selection, so it is set again before navigating.
    setContactSelected(contact);
    Navigation.goToAddContact(navigation, { walletAddress: '' });
  };
  // Compared with undefined rather than tested for truth, so a contact whose c is 0 still finds
  // its chain.
  const chain = contact?.c === undefined ? undefined : allChainsServer[contact.c];
  return (
    <MainContainer
      footerBarSelection="settings"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: langText.Contacts,
        mainHeading: langText.contact_details,
        rightIcon: ImageUri.editIcon,
        rightIconLarge: true,
        rightAction: edit,
        rightIconTestId: 'contact_edit',
      }}
      loadingSoft={isHistory && loadingHistory}
      {...(isHistory && {
        // This group of props exists only on the history tab, so the details tab gets neither a
        // pull nor a scroll handler.
        pullRefresh: () => setPulls(pulls + 1),
        loadingTop: false,
        scrollRefresh: historyRefresh,
        minRefresh: 100,
      })}
      popupRollup={walletRollup}
      content={
        <>
          {contact && <ContactHead colors={colors} contact={contact} />}
          <View style={{ width: '90%', marginBottom: 12 }}>
            <ListTabs
              testId="contact"
              padding={undefined}
              tabs={[
                {
                  text: langText.contact_details,
                  icon: ImageUri.userIcon,
                  selected: !isHistory,
                  action: () => setHistory(false),
                },
                {
                  text: langText.Transactions,
                  icon: ImageUri.activityIcon,
                  selected: isHistory,
                  action: () => setHistory(true),
                },
              ]}
            />
          </View>
          {isHistory ? (
            <>
              {walletBanner}
              {historyList}
            </>
          ) : (
            contact && (
              <MainList
                testId="contact"
                showSearch={false}
                list={contactRows(contact, { chain, colors, langText, pay })}
              />
            )
          )}
        </>
      }
    />
  );
}
