/*
 * Shows the head of a contact's page: picture, name and address. If the contact has a picture, it
 * is a button that opens a viewer over the screen; otherwise a placeholder icon takes its place
 * and there is no viewer. `ContactHead` owns the open state, and `Viewer` only asks to be closed.
 */
import { useState } from 'react';
import { useWindowDimensions, View, type ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { getFormattedAddress, hexToRgbaColor } from '#/foundation/display';
import { useLang } from '#/foundation/services/useLang';
import type { ContactEntry } from '#/foundation/types';
import { cardShadow } from '#/ui/atoms/shadows';
import { figure } from '#/ui/atoms/figure';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { Photo } from '#/ui/atoms/Photo';
import { inkOn, largeContrast } from '#/ui/atoms/readable';
import { Tap } from '#/ui/atoms/Tap';
import type { ThemeColors } from '#/ui/atoms/themes';
import { ScreenModal } from '#/ui/frame/ScreenModal';
import { avatarOf } from './contactPicture';

/**
 * Diameter of the picture. The tap area, photo and placeholder all use it, so they stay the same
 * size.
 */
const edge = 80;
/**
 * Half the edge as radius turns the square of 80 into a circle. Sharing it keeps the text beside
 * it in place whether or not there is a picture.
 */
const circle = {
  width: edge,
  height: edge,
  alignItems: 'center',
  justifyContent: 'center',
  borderRadius: edge / 2,
} as const;

/** A contact's picture, name and address. A tap enlarges the picture. */
export function ContactHead({ colors, contact }: { colors: ThemeColors; contact: ContactEntry }) {
  const { langText } = useLang();
  const [isOpen, setOpen] = useState(false);
  // Decides between button and placeholder, and whether the viewer is rendered at all.
  const avatar = avatarOf(contact);
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 16, width: '90%', marginBottom: 24 }}>
      {avatar ? (
        <Tap
          testID="contact_avatar"
          accessibilityLabel={langText.Image}
          edge={edge}
          onPress={() => setOpen(true)}
          style={[circle, cardShadow(colors)]}
        >
          <Photo
            source={avatar}
            resizeMode="cover"
            style={{ width: edge, height: edge, borderRadius: edge / 2, backgroundColor: colors.shadedBG }}
          />
        </Tap>
      ) : (
        <View style={[circle, { backgroundColor: colors.newThemeColor }]}>
          <Icon
            image={ImageUri.userIcon}
            size={40}
            tintColor={inkOn(colors.newThemeColor, colors, undefined, largeContrast)}
          />
        </View>
      )}
      <View style={{ flexShrink: 1 }}>
        <GenericText colors={colors} text={contact.n} fontSize={24} fontWeight="800" numberOfLines={2} />
        <GenericText colors={colors} text={figure(getFormattedAddress(contact.a))} fontSize={14} fontWeight="400" />
      </View>
      {avatar && <Viewer image={avatar} isOpen={isOpen} close={() => setOpen(false)} />}
    </View>
  );
}

interface ViewerProps {
  image: ImageSourcePropType;
  /**
   * The viewer stays mounted while closed; this shows or hides it.
   */
  isOpen: boolean;
  close: () => void;
}

/**
 * The whole surface is one button, so a tap on the picture closes it too. `onRequestClose` does
 * the same for Android's back button.
 */
function Viewer({ image, isOpen, close }: ViewerProps) {
  const { langText } = useLang();
  // Follows the window's size, for example after a rotation. A window of 400 by 800 gives the
  // photo a box of 360 by 560, and "contain" fits it in without cropping.
  const { width, height } = useWindowDimensions();
  return (
    <ScreenModal visible={isOpen} name={langText.Image} onRequestClose={close}>
      <Tap
        testID="avatar_viewer"
        accessibilityLabel={langText.Close}
        activeOpacity={1}
        onPress={close}
        style={{
          flex: 1,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: hexToRgbaColor('#000000', 0.95),
        }}
      >
        <Photo source={image} resizeMode="contain" style={{ width: width * 0.9, height: height * 0.7 }} />
      </Tap>
    </ScreenModal>
  );
}
