import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useChain } from '#/chains/useChain';
import { selectDefaultToken } from '#/foundation/rules/tokens';
import { useContacts } from '#/foundation/services/useContacts';
import { useLang } from '#/foundation/services/useLang';
import { useUserToken } from '#/foundation/services/useUserToken';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { SliderTabs } from '#/ui/rows/SliderTabs';
import { ContactHead } from '../people/ContactHead';
import { contactRows } from '../people/contactRows';
import { useHistory } from '../useHistory';
import { useWalletBanner } from '../useWalletBanner';

/** A contact, and the payments between him and the current wallet. */
export default function ContactDetail({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { allChainsServer } = useChain();
  const { contactList, contactSelected, setContactSelected } = useContacts();
  const { userTokenListActive: tokensList, setSelectedToken } = useUserToken();
  // Another contact may be selected while this page is covered.
  const [opened] = useState(contactSelected);
  const contact = (opened && contactList[opened.id]) ?? opened;
  const [isHistory, setHistory] = useState(false);
  const [pulls, setPulls] = useState(0);
  const { walletBanner, walletRollup } = useWalletBanner({ disableLink: true });
  const { historyList, historyRefresh, loadingHistory } = useHistory({
    contactSelected: contact,
    historyResetParameter: pulls,
  });

  const pay = () => {
    if (!contact) return;
    selectDefaultToken({ tokensList, setSelectedToken, blockChain: contact.c });
    Navigation.goToSendToken(navigation, { walletAddress: contact.a, skipCurrentScreen: true });
  };
  const edit = () => {
    setContactSelected(contact);
    Navigation.goToAddContact(navigation, { walletAddress: '' });
  };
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
        pullRefresh: () => setPulls(pulls + 1),
        loadingTop: false,
        scrollRefresh: historyRefresh,
        minRefresh: 100,
      })}
      popupRollup={walletRollup}
      content={
        <>
          {contact && <ContactHead colors={colors} contact={contact} />}
          <SliderTabs
            colors={colors}
            height={44}
            tabs={[
              {
                name: langText.contact_details,
                icon: ImageUri.userIcon,
                isActive: !isHistory,
                action: () => setHistory(false),
              },
              {
                name: langText.Transactions,
                icon: ImageUri.activityIcon,
                isActive: isHistory,
                action: () => setHistory(true),
              },
            ]}
          />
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
