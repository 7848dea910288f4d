/*
 * Draws a row with optional community buttons at one side and the maker's caption, version and
 * legal link at the other. A button passes its community's name to open, which looks up the
 * address in the settings. The caption triggers toggleUpdate, and the dialog that belongs to it is
 * rendered at the end of the row.
 */
import { Pressable, View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { getAppVersion } from '#/foundation/phone';
import { useLang } from '#/foundation/services/useLang';
import { useStagingUpdate } from '#/foundation/services/useStagingUpdate';
import { settings } from '#/foundation/settings/settings';
import { openLink } from '#/platform/links';
import { GenericText } from '#/ui/atoms/GenericText';
import { Tap } from '#/ui/atoms/Tap';
import { useTheme } from '#/ui/atoms/useTheme';
import { AccessCodeModal } from '#/ui/dialogs/AccessCodeModal';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { CircleButtonSmall } from '../start/CircleButtonSmall';

/**
 * The name is the key into COMMUNITY_LINKS and part of the button's test id, so it must match the
 * settings; the label is what the button is given as its text. The constant assertion keeps the
 * names as literal types, which lets the compiler check that lookup.
 */
const communities = [
  { name: 'discord', label: 'Discord', image: ImageUri.discordIcon },
  { name: 'youtube', label: 'YouTube', image: ImageUri.youtubeIcon },
  { name: 'twitter', label: 'X', image: ImageUri.twitterIcon },
  { name: 'telegram', label: 'Telegram', image: ImageUri.telegramIcon },
] as const;

/**
 * Reads the settings at the time of the press, not when the module loads. If the link can't be
 * opened, the rejection is logged and the user stays on the screen.
 */
const open = (name: (typeof communities)[number]['name']): void =>
  void openLink(settings().COMMUNITY_LINKS[name]).catch((error: unknown) => console.log('No community page', error));

/**
 * Worked out once when the module loads, so an app that keeps running over New Year shows the old
 * year until it is restarted.
 */
const year = new Date().getFullYear();

/** Links to the communities and legal texts, and the app's version. */
export function SettingsFooter({ navigation, showSocials }: { navigation: StackNavigation; showSocials: boolean }) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // The caption that uses toggleUpdate is hidden from screen readers and the tab order, so it
  // reads as plain text there. The dialog's props come from the same hook and must be spread into
  // AccessCodeModal.
  const { toggleUpdate, securityModal } = useStagingUpdate();
  return (
    <View
      style={{
        width: '85%',
        flexDirection: 'row',
        alignItems: 'center',
        alignSelf: 'center',
        gap: 8,
        marginTop: 12,
        marginBottom: 16,
      }}
    >
      {showSocials &&
        communities.map(({ name, label, image }) => (
          <CircleButtonSmall
            key={name}
            colors={colors}
            image={image}
            label={label}
            testID={`community_${name}`}
            onPress={() => open(name)}
          />
        ))}
      <View style={{ flex: 1, alignItems: 'flex-end' }}>
        <Pressable testID="maker_caption" accessible={false} tabIndex={-1} onPress={toggleUpdate}>
          <GenericText text={`KOVA ${year}`} fontSize={14} fontWeight="800" />
        </Pressable>
        <GenericText text={`v ${getAppVersion().appVersion}`} fontSize={10} />
        <Tap testID="settings_legal" edge={13} onPress={() => Navigation.goToLegal(navigation)}>
          <GenericText text={langText.Legal} fontSize={10} styles={{ textDecorationLine: 'underline' }} />
        </Tap>
      </View>
      <AccessCodeModal {...securityModal} />
    </View>
  );
}
