/*
 * Draws the button components next to each other in several variants, to compare their look,
 * spacing and captions. Their actions do nothing, so a press shows only how the component itself
 * responds. Colours come from the current theme and captions such as Confirm from the current
 * language, so the samples follow the switches of the gallery.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { ArrowButton } from '../../atoms/ArrowButton';
import { BigCircleButton } from '../../atoms/BigCircleButton';
import { ButtonImgGroup } from '../../atoms/ButtonImgGroup';
import { CircleButton } from '../../atoms/CircleButton';
import { MainButton } from '../../atoms/MainButton';
import { MiddleButtons } from '../../atoms/MiddleButtons';
import { SmallButton } from '../../atoms/SmallButton';
import { StatCard } from '../../atoms/StatCard';
import { useTheme } from '../../atoms/useTheme';
import { Shown } from '../Shown';

/**
 * Shared by the samples that can be pressed. Those that are unavailable, through `isNotClickAble`
 * or `disabled`, leave the action out, so their components have to accept a missing one.
 */
const nothing = () => undefined;

export function Buttons() {
  // Handed on to the samples as props, so a new theme reaches these through another render of this
  // component.
  const { colors } = useTheme();
  // The length of these captions changes with the language. The small buttons, which share a row,
  // and the row of round buttons with captions are the places to look at after a change of width
  // or font.
  const { langText } = useLang();
  // Picked out for the components that take single colours. MiddleButtons and CircleButton get the
  // same pair, `newThemeColor` behind and `primaryText` for the tint, so their contrast can be
  // compared.
  const { primaryText, newThemeColor, newThemeBG, labelBG } = colors;
  // In the first group, `solid` is given as true, as "shaded" and not at all, which makes three
  // looks out of one prop. In the last group, only the first card has an `onPress`. Both cards
  // have a flex of 1 and so share the row equally after the gap: on a screen 400 wide, the row is
  // 360 and each card (360 - 12) / 2 = 174.
  return (
    <>
      <Shown as="MainButton: solid, shaded, outline, not available, small">
        <MainButton colors={colors} solid text={langText.Confirm} onPress={nothing} />
        <MainButton colors={colors} solid="shaded" text={langText.Cancel} onPress={nothing} />
        <MainButton colors={colors} text={langText.Share} onPress={nothing} />
        <MainButton colors={colors} solid text={langText.Send} isNotClickAble />
        <View style={{ flexDirection: 'row', width: '90%', justifyContent: 'space-between' }}>
          <MainButton colors={colors} small solid text={langText.Buy} onPress={nothing} />
          <MainButton colors={colors} small text={langText.Sell} onPress={nothing} />
        </View>
      </Shown>
      <Shown as="MiddleButtons">
        <MiddleButtons
          colors={colors}
          backgroundColor={newThemeColor}
          tintColor={primaryText}
          buttons={[
            { icon: ImageUri.arrowUpward, text: langText.Send, action: nothing },
            { icon: ImageUri.arrowDownward, text: langText.Receive, action: nothing },
            { icon: ImageUri.swapNewIcon, text: langText.Swap, action: nothing },
            { icon: ImageUri.buyIcon, text: langText.Buy, disabled: true },
          ]}
        />
      </Shown>
      <Shown as="SmallButton, ArrowButton">
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 12 }}>
          <SmallButton colors={colors} text="Top up" action={nothing} labelBG={labelBG} rIcon={ImageUri.addIcon} />
          <SmallButton colors={colors} text="Grey" action={nothing} />
          <ArrowButton colors={colors} text={langText.Back} arrow="left" onPress={nothing} />
          <ArrowButton colors={colors} text={langText.Continue} arrow="right" onPress={nothing} />
        </View>
      </Shown>
      <Shown as="CircleButton, BigCircleButton, ButtonImgGroup">
        <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 16 }}>
          <CircleButton
            image={ImageUri.addIcon}
            backgroundColor={newThemeColor}
            tintColor={primaryText}
            onPress={nothing}
          />
          <CircleButton image={ImageUri.addIcon} backgroundColor={newThemeColor} tintColor={primaryText} disabled />
          <BigCircleButton colors={colors} icon={ImageUri.fingerprint} size={80} action={nothing} />
          <ButtonImgGroup
            colors={colors}
            img={ImageUri.bitcoinLogo}
            imgS={ImageUri.ethLogo}
            backgroundColor={newThemeBG}
          />
        </View>
      </Shown>
      <Shown as="StatCard">
        <View style={{ flexDirection: 'row', gap: 12, width: '90%' }}>
          <StatCard
            colors={colors}
            icon={ImageUri.referralIcon}
            value="12"
            title={langText.Referral}
            onPress={nothing}
            style={{ flex: 1 }}
          />
          <StatCard
            colors={colors}
            icon={ImageUri.coinsIcon}
            value="$1,250"
            title={langText.Balance}
            style={{ flex: 1 }}
          />
        </View>
      </Shown>
    </>
  );
}
