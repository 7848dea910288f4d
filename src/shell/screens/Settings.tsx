/*
 * Puts the settings into two collapsible sections, one for the account and one for the app, with a
 * help button above and a footer below. The rows come from hooks that run on each render, whether
 * or not their section is open. The notification state is shared: it feeds the app rows and also
 * drives the soft loading sign of the whole screen.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { SmallButton } from '#/ui/atoms/SmallButton';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { MainList } from '#/ui/lists/MainList';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { AccordionSection } from '../settings/AccordionSection';
import { SettingsFooter } from '../settings/SettingsFooter';
import { useAccountRows } from '../settings/useAccountRows';
import { useAppRows } from '../settings/useAppRows';
import { useZendesk } from '../settings/useZendesk';
import { useUserNotification } from '../settings/useUserNotification';

export default function Settings({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // The two sections are independent, so both may be open or closed at once. The account section
  // starts open.
  const [isAccountOpen, openAccount] = useState(true);
  const [isAppOpen, openApp] = useState(false);
  // Redraws on return: the user may have connected a dApp, which sends no event.
  useFocused();
  // The help button starts the chat, and the dialog that belongs to it has to be rendered too,
  // which happens below the sections.
  const { startChat, chatDialog } = useZendesk();
  // Called once here and passed on to useAppRows, so that the rows and the loading sign speak of
  // the same update. A second call in the rows could keep a state of its own.
  const notification = useUserNotification();
  // Both row hooks stay at the top level, outside the check for an open section, because React
  // needs the same hooks in the same order on each render.
  const accountRows = useAccountRows(navigation);
  const appRows = useAppRows(navigation, notification);

  // A plain function that returns an element, called as rows(list). Written as a component inside
  // Settings it would be a new type on each render, and React would remount the list and drop its
  // state each time.
  const rows = (list: readonly listButtonObj[]) => (
    <MainList
      list={list}
      buttonsHeight={40}
      maxWidthPer={100}
      noOutline
      showSearch={false}
      style={{ marginTop: -4, marginBottom: 2 }}
    />
  );
  return (
    <MainContainer
      spokenName={langText.Settings}
      loadingSoft={notification.isUpdatingNotification}
      headingBar={{
        leftIcon: ImageUri.closeIcon,
        // The arrow function keeps the press event from being passed on to goBack.
        leftAction: () => navigation.goBack(),
        leftIconTestId: 'back_button_pressed',
        shortHeadingBar: true,
      }}
      footerBarSelection="hide"
      backgroundImage={ImageUri.settingScreenBackground}
      content={
        <View style={{ width: '100%', alignItems: 'center', gap: 12 }}>
          <View
            style={{
              width: '90%',
              flexDirection: 'row',
              alignItems: 'center',
              justifyContent: 'space-between',
              marginBottom: 4,
            }}
          >
            <GenericText text={langText.Settings} isHeading fontSize={24} fontWeight="800" />
            <SmallButton
              colors={colors}
              testID="settings_help"
              text={langText.Help}
              action={startChat}
              labelBG={colors.primaryText}
              textColor={colors.newThemeBG}
              lIcon={ImageUri.settingsHelpIcon}
              style={{ minWidth: 80, height: 36, justifyContent: 'center', borderRadius: 18 }}
            />
          </View>
          <AccordionSection
            colors={colors}
            title={fluent(`${langText.Account} ${langText.Settings}`)}
            icon={ImageUri.walletIcon}
            expanded={isAccountOpen}
            onPress={() => openAccount(!isAccountOpen)}
            testID="account_settings"
          >
            {rows(accountRows)}
          </AccordionSection>
          <AccordionSection
            colors={colors}
            title={fluent(`${langText.App} ${langText.Settings}`)}
            icon={ImageUri.notificationsIcon}
            expanded={isAppOpen}
            onPress={() => openApp(!isAppOpen)}
            testID="app_settings"
          >
            {rows(appRows)}
          </AccordionSection>
          {chatDialog}
        </View>
      }
      footerContent={<SettingsFooter navigation={navigation} showSocials />}
    />
  );
}
