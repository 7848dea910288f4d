/*
 * Shows the picture from the parameters in a zoomable area. A string goes through withKey first,
 * any other source reaches Photo unchanged, and without a picture only the heading remains.
 */
import { useWindowDimensions, View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { hexToRgbaColor } from '#/foundation/display';
import { Photo } from '#/ui/atoms/Photo';
import { MainContainer } from '#/ui/frame/MainContainer';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { withKey } from '../nft/nftMetadata';
import { ZoomArea } from '../nft/ZoomArea';

/**
 * Shared by ZoomArea and Photo, so the frame and the picture keep the same size. The contain mode
 * fits the whole picture into it without cropping.
 */
const height = 450;

/** A full-width picture with pinch to zoom. */
export default function FullImageView({ navigation, route: { params } }: ScreenProps<'FULL_IMAGE_VIEW'>) {
  // The hook renders again when the window changes, so a rotation updates both widths.
  const { width } = useWindowDimensions();
  const { imageUri, prefixHeading, mainHeading } = params ?? {};
  return (
    <MainContainer
      footerBarSelection="wallet"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading,
        mainHeading,
      }}
      content={
        imageUri && (
          <View style={{ backgroundColor: hexToRgbaColor('#FFFFFF', 0.3) }}>
            <ZoomArea width={width} height={height}>
              <Photo
                source={typeof imageUri === 'string' ? withKey(imageUri) : imageUri}
                resizeMode="contain"
                style={{ width, height }}
              />
            </ZoomArea>
          </View>
        )
      }
    />
  );
}
