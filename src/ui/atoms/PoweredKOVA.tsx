import { StyleSheet, View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { GenericText } from './GenericText';
import { Picture } from './Picture';
import type { ThemeColors } from './themes';
import { useColors } from './useTheme';

interface PoweredKOVAProps {
  colors?: ThemeColors;
  text?: string;
  /** Floats over the bottom of its parent instead of taking space there. */
  absolute?: boolean;
  show?: boolean;
  /** Puts it on a background. */
  backgroundColor?: string;
}

/** The company's mark at the bottom of the start and lock screens. */
export function PoweredKOVA({
  text = 'Powered by',
  absolute,
  show = true,
  backgroundColor,
  ...props
}: PoweredKOVAProps) {
  const colors = useColors(props.colors);
  if (!show) return null;
  return (
    <View
      style={[
        styles.mark,
        absolute ? styles.floating : styles.standing,
        backgroundColor !== undefined && [styles.plate, { backgroundColor }],
      ]}
    >
      <GenericText
        colors={colors}
        text={text.toUpperCase()}
        fontSize={10}
        styles={{ letterSpacing: 1, opacity: 0.7 }}
      />
      <Picture
        source={ImageUri.kovaStartLogo}
        resizeMode="contain"
        tintColor={colors.primaryText}
        style={styles.logo}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  mark: { alignItems: 'center', alignSelf: 'center', gap: 6 },
  floating: { position: 'absolute', bottom: 16 },
  standing: { marginBottom: 16 },
  plate: { padding: 16, borderRadius: 16 },
  logo: { width: 121, height: 38 },
});
