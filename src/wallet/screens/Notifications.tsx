/*
 * Lists backend messages in two tabs and opens one at a time in a popup. The chosen tab sets the
 * scope, and usePagination loads the pages for it. Reading a message changes the loaded list at
 * once and informs the backend alongside, without waiting for an answer. Links in a message close
 * the popup and open either an in-app page or the external handler, depending on their scheme.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import type { AppNotification } from '#/foundation/api/endpoints';
import { goToBrowser } from '#/foundation/browser';
import { useLang } from '#/foundation/services/useLang';
import { updateUnread } from '#/foundation/services/useNotification';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseRollup } from '#/ui/dialogs/BaseRollup';
import { MainContainer } from '#/ui/frame/MainContainer';
import { HtmlText } from '#/ui/html/HtmlText';
import { MainList } from '#/ui/lists/MainList';
import { usePagination } from '#/ui/lists/usePagination';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { loadMessages, markRead, messageRow, timeOf, withRead, type MessageScope } from '../people/messages';

/**
 * The scope is what loadMessages and the selection compare, the text is just the label. The const
 * assertion keeps the scopes as literal types, so they fit MessageScope.
 */
const tabs = [
  { scope: 'Individual', text: 'Important' },
  { scope: 'Global', text: 'General' },
] as const;

/** Messages from the backend, to this user and to everyone. */
export default function Notifications({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const [scope, setScope] = useState<MessageScope>('Individual');
  const [opened, setOpened] = useState<AppNotification>();
  // The scope is passed twice: the loader closes over it, and selected tells the pagination which
  // list is current, so a tab change isn't mistaken for a further page.
  const { dataArray, dataLoading, dataRefresh, overrideDataArray } = usePagination<AppNotification>({
    getDataArray: (page) => loadMessages(scope, page),
    pageSize: 40,
    selected: scope,
  });
  // An undefined dataArray means that nothing has been loaded yet. The empty array serves the code
  // that maps and filters; hasFailed and noDataText look at dataArray itself to keep that case
  // apart from a list that is really empty.
  const messages = dataArray ?? [];
  // Runs once when the screen mounts. The void operator matters, as an effect may return nothing
  // but a cleanup function.
  useEffect(() => void updateUnread(true), []);

  const open = (message: AppNotification) => {
    setOpened(message);
    // Replaces the loaded list so the row appears as read straight away. The request below isn't
    // awaited, so a slow connection doesn't hold up the popup.
    overrideDataArray(withRead(messages, message.id));
    void markRead([message.id]);
  };
  const markAll = () => {
    // Covers the messages loaded so far in the current tab. If 1, 2 and 3 are loaded and 2 is
    // read, the ids 1 and 3 are sent. With none unread it stops early and spares an empty request.
    const unread = messages.filter(({ isRead }) => !isRead);
    if (unread.length === 0) return;
    overrideDataArray(withRead(messages));
    void markRead(unread.map(({ id }) => id));
  };
  const close = () => setOpened(undefined);
  const openLink = (url: string) => {
    close();
    // Links such as mailto: go to goToBrowser, while http and https open inside the app. Although
    // close has already run, opened still holds the message in this render's closure, so its title
    // can be used as the heading.
    if (!/^https?:/i.test(url)) return goToBrowser(url);
    Navigation.goToIFRAME(navigation, { url, mainHeading: opened?.title, prefixHeading: 'Notification' });
  };

  // No data and no load in progress. An empty array is truthy and so doesn't count as a failure.
  // The list then shows a single error row, and pressing it loads again.
  const hasFailed = !dataArray && !dataLoading;
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="settings"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        mainHeading: 'Notifications',
        rightIcon: ImageUri.checklistIcon,
        rightIconLarge: true,
        rightIconName: `${langText.All}: ${langText.Done}`,
        rightAction: markAll,
        rightIconTestId: 'messages_read_all',
      }}
      loadingSoft={dataLoading}
      scrollRefresh={dataRefresh}
      content={
        <MainList
          testId="messages"
          showSearch={false}
          tabs={tabs.map(({ text, ...tab }) => ({
            text,
            selected: tab.scope === scope,
            action: () => setScope(tab.scope),
          }))}
          list={
            hasFailed
              ? [{ t1: langText.connection_error, t2: langText.please_try_again, action: dataRefresh }]
              : messages.map((message) => messageRow(message, open))
          }
          noDataText={dataArray ? undefined : `${langText.Loading}...`}
        />
      }
      popupRollup={BaseRollup({
        colors,
        isVisibleModal: opened !== undefined,
        height: 'auto',
        closeAction: close,
        icon: ImageUri.notificationsUnreadIcon,
        title: opened?.title,
        description: opened && timeOf(opened.createdAt),
        customElement: opened && (
          <View testID="message_body" style={{ width: '100%', marginTop: 16 }}>
            <HtmlText colors={colors} html={opened.rawContent || opened.content || ''} openLink={openLink} />
          </View>
        ),
        positive: langText.Close,
        onPressPositive: close,
        onPressPositiveTestId: 'message_close',
      })}
    />
  );
}
