/*
 * Lays out a bar as a row of left button, headings and right button, and puts that row on a
 * coloured or pictured card if the bar has a background for it. Ready-made elements take the place
 * of the buttons. The rules for whether a bar appears and how much space follows it come from the
 * frame rules, so that other parts of a frame can share them.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { readable } from '../atoms/readable';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import { isBar, spaceUnder } from './frameRules';
import { Headings } from './Headings';
import { NavButton } from './NavButton';
import type { TopNavBarParm, TopNavBarParmFull } from './navParts';

/** The top bar and the heading bar: headings between two buttons. */
export function TopNavBar(props: TopNavBarParmFull) {
  const { leftIconTestId, rightIconTestId, leftText, background, tutorialRegister } = props;
  // A hook, so it has to run before the early return: otherwise the number of hooks would change
  // when a bar gains or loses its content.
  const colors = useColors(props.colors);
  // Only icons and headings count as content. A bar with nothing but a ready-made element or a
  // background renders nothing.
  if (!isBar(props)) return null;

  const shared = { colors, outlined: props.circleOutline, tintColor: props.tintColor ?? colors.primaryText };
  // A second colour alone makes no card: it needs the first colour or a picture.
  const hasCard = Boolean(background?.color1 || background?.image);
  const row = (
    <View style={styles.row}>
      <View onLayout={(event) => tutorialRegister?.(leftIconTestId, event)}>
        {props.leftElement ?? (
          <NavButton
            {...shared}
            icon={props.leftIcon}
            action={props.leftAction}
            testID={leftIconTestId ?? 'back_button_pressed'}
            large={props.leftIconLarge}
            text={leftText}
          />
        )}
      </View>
      <View style={{ width: leftText ? '65%' : '75%', flexShrink: 1 }}>
        <Headings
          colors={colors}
          prefixHeading={props.prefixHeading}
          mainHeading={props.mainHeading}
          subHeading={props.subHeading}
          center={props.center}
          onCard={hasCard}
        />
      </View>
      <View onLayout={(event) => tutorialRegister?.(rightIconTestId, event)}>
        {props.rightElement ?? (
          <NavButton
            {...shared}
            icon={props.rightIcon}
            action={props.rightAction}
            testID={rightIconTestId}
            large={props.rightIconLarge}
            name={props.rightIconName}
            subject={typeof props.mainHeading === 'string' ? props.mainHeading : undefined}
            text={props.rightText}
          />
        )}
      </View>
    </View>
  );
  // The space below is 8 for a short bar and 24 otherwise. A card also moves up by 8. The check of
  // the background beside the card flag is for the type checker, as the flag already implies it.
  return (
    <View style={[styles.bar, { marginBottom: spaceUnder(props) }, hasCard && { marginTop: -8 }]}>
      {background && hasCard ? (
        <Card colors={colors} background={background}>
          {row}
        </Card>
      ) : (
        row
      )}
    </View>
  );
}

interface CardProps {
  colors: ThemeColors;
  background: NonNullable<TopNavBarParm['background']>;
  children: ReactNode;
}

/**
 * Each default builds on the one before: with one colour given, both ends of the gradient start
 * from it, and with a picture alone, both are clear.
 */
function Card({ colors, background: { image, color1 = colors.clear, color2 = color1 }, children }: CardProps) {
  // In a dark theme, the background is darkened until the headings are readable.
  const top = readable(color1, colors.primaryText, color2);
  // A picture replaces the colours. It comes before the children, so the row is drawn on top of
  // it.
  return (
    <LinearGradient colors={image ? [colors.clear, colors.clear] : [top, color2]} style={styles.card}>
      {image && <Image source={image} resizeMode="cover" style={styles.image} />}
      {children}
    </LinearGradient>
  );
}

/**
 * The picture is 150% of the card's size and starts 25% outside it, which keeps it centred: 25 +
 * 100 + 25. The card's hidden overflow cuts off what sticks out.
 */
const styles = StyleSheet.create({
  bar: { width: '90%' },
  row: { minHeight: 54, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  card: { minHeight: 120, justifyContent: 'flex-end', paddingBottom: 12, borderRadius: 16, overflow: 'hidden' },
  image: { position: 'absolute', top: '-25%', start: '-25%', width: '150%', height: '150%', opacity: 0.1 },
});
