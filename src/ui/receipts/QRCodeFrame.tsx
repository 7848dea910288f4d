import { useEffect, useMemo, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Svg, { Image, Path, Rect } from 'react-native-svg';
import { ImageUri } from '#/assets/pictures';
import { inLines } from '#/foundation/display';
import { showToast } from '#/foundation/toast';
import { pictureData } from '#/platform/pdf';
import { figure } from '../atoms/figure';
import { GenericText } from '../atoms/GenericText';
import { Tap } from '../atoms/Tap';
import { isDark, type ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import { hasRoomForLogo, qrCode } from './qrCode';

export interface QRCodeFrameProps {
  colors?: ThemeColors;
  text: string;
  /** Shown below the code instead of `text`. */
  textShort?: string;
  description?: string;
  size?: number;
  disableLogo?: boolean;
  onPress?: () => void;
  /** Called if a text can't be a QR code. By default, the user gets a message. */
  onError?: (error: unknown) => void;
  /** Called with the drawing once it is complete. */
  setRefQR?: (drawing: Svg | null) => void;
  styles?: StyleProp<ViewStyle>;
}

/** Lets a text without spaces break in the middle if it is too long for a line. */
const breakable = (text: string): string => (text.includes(' ') ? text : inLines(text).join('\u200b'));

const logoSize = 54;
const logoCorner = 8;

/** A card with a QR code of a text. */
export function QRCodeFrame(props: QRCodeFrameProps) {
  const { text, textShort = text, description, onPress, styles } = props;
  const colors = useColors(props.colors);
  return (
    <Tap
      testID="qr_code_frame"
      onPress={onPress}
      style={[
        {
          alignItems: 'center',
          width: '100%',
          marginTop: 16,
          padding: 16,
          borderRadius: 14,
          backgroundColor: colors.shadedBG,
        },
        styles,
      ]}
    >
      {text ? <Code {...props} colors={colors} /> : null}
      <GenericText
        colors={colors}
        text={figure(breakable(textShort))}
        fontSize={16}
        fontWeight="600"
        styles={{ maxWidth: '100%', marginTop: 16, textAlign: 'center' }}
      />
      <GenericText colors={colors} text={description} fontSize={11} styles={{ marginTop: 8, textAlign: 'center' }} />
    </Tap>
  );
}

/** Many scanners only read dark codes on a light background, so dark themes swap their colours. */
const codeColours = (colors: ThemeColors) =>
  isDark(colors)
    ? { ink: colors.newThemeBG, ground: colors.primaryText }
    : { ink: colors.primaryText, ground: colors.shadedBG };

function Code({
  colors,
  text,
  size = 190,
  disableLogo = false,
  onError,
  setRefQR,
}: QRCodeFrameProps & { colors: ThemeColors }) {
  const { code, error } = useMemo(() => {
    try {
      return { code: qrCode(text) };
    } catch (reason) {
      return { error: reason };
    }
  }, [text]);
  useEffect(() => {
    if (!error) return;
    if (onError) onError(error);
    else showToast('QR generation failed!');
  }, [error, onError]);

  const hasLogo = !disableLogo && hasRoomForLogo(text);
  const logo = useLogo(hasLogo);
  if (!code) return null;
  const { ink, ground } = codeColours(colors);
  const place = (size - logoSize) / 2;
  return (
    <Svg
      ref={hasLogo && !logo ? null : setRefQR}
      testID="qr_code"
      width={size}
      height={size}
      viewBox={`0 0 ${size} ${size}`}
    >
      <Rect width={size} height={size} rx={logoCorner} fill={ground} />
      <Path d={code.path} fill={ink} scale={size / code.modules} />
      {hasLogo && <Rect x={place} y={place} width={logoSize} height={logoSize} rx={logoCorner} fill={ground} />}
      {hasLogo && logo && <Image x={place} y={place} width={logoSize} height={logoSize} href={logo} />}
    </Svg>
  );
}

/** The coin in the middle. It is embedded in the drawing, so that saved pictures have it too. */
function useLogo(isWanted: boolean): string | undefined {
  const [logo, setLogo] = useState<string>();
  useEffect(() => {
    if (!isWanted || logo) return undefined;
    let isHere = true;
    pictureData(ImageUri.kovaCoinSmall).then(
      (data) => isHere && setLogo(data),
      (error: unknown) => console.log('No logo', error),
    );
    return () => void (isHere = false);
  }, [isWanted, logo]);
  return logo;
}
