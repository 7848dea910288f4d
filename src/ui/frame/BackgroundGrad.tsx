/*
 * Fills the page with one colour and, if there is a picture, lays a gradient of the same colour
 * over it, so that the picture seems to fade into the page. It takes no touches: they reach what
 * lies beneath.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { Image, StyleSheet, useWindowDimensions, View, type ImageSourcePropType } from 'react-native';
import { hexToRgbaColor } from '#/foundation/display';
import { globalStyleSheet } from '../atoms/globalStyleSheet';

interface BackgroundGradProps {
  /** A six-digit hex colour. */
  bgColour?: string;
  bgImage?: ImageSourcePropType;
  /** Covers the whole page instead of a band. */
  fullPage?: boolean;
}

const pageAlphas = [1, 0.6, 1] as const;
/**
 * The stops are evenly spaced, 70 apart on the band of 420. The picture is hidden at both edges
 * and clearest between 210 and 280, where the cover is 0.1.
 */
const bandAlphas = [1, 1, 0.5, 0.1, 0.1, 0.5, 1] as const;

/** The background of a page, with a picture that fades into it. */
export function BackgroundGrad({ bgColour = '#ffffff', bgImage, fullPage = false }: BackgroundGradProps) {
  // The band hangs from the middle of the window: a height of 900 puts its top at 50 and its end
  // at 470.
  const { height } = useWindowDimensions();
  const [first, second, ...rest] = fullPage ? pageAlphas : bandAlphas;
  const shade = (alpha: number) => hexToRgbaColor(bgColour, alpha);
  return (
    <View style={[globalStyleSheet.backGroundGradient, { backgroundColor: bgColour, pointerEvents: 'none' }]}>
      {bgImage && (
        <View style={fullPage ? StyleSheet.absoluteFill : [styles.band, { top: height / 2 - 400 }]}>
          <Image source={bgImage} resizeMode="cover" style={styles.image} />
          <LinearGradient colors={[shade(first), shade(second), ...rest.map(shade)]} style={StyleSheet.absoluteFill} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  band: { position: 'absolute', width: '100%', height: 420 },
  image: { width: '100%', height: '100%' },
});
