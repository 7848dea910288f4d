/*
 * Lays out one vault as a card: two figures beside a round picture, then the names, a status
 * badge, a list of details and a row of buttons. It keeps no state and loads nothing. Texts,
 * values and button states come from the caller through the props, and a press goes straight back
 * to the caller's callback. Numeric texts pass through figure() before they are shown.
 */
import { View, type ImageSourcePropType } from 'react-native';
import { figure } from '#/ui/atoms/figure';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { MainButton } from '#/ui/atoms/MainButton';
import { inkOn } from '#/ui/atoms/readable';
import { useTheme } from '#/ui/atoms/useTheme';

/**
 * One button in the row at the bottom of the card.
 */
interface Action {
  text: string;
  onPress: () => void;
  /**
   * Blocks the press and also removes the button's shadow, so that the state is visible.
   */
  disabled: boolean;
  /**
   * Doubles as the React key of the button, so it must be unique within the actions.
   */
  testId: string;
}

interface VaultDetailContainerProps {
  /**
   * Tinted with the theme's primary text colour, so its own colours are not kept.
   */
  mainIcon: ImageSourcePropType;
  /** Two values with captions, left and right of the picture. */
  figures: readonly [left: Caption, right: Caption];
  vaultProtocol: string;
  vaultName: string;
  vaultStatus: string;
  /**
   * Rows are keyed by caption, so two details with the same caption would clash.
   */
  details: readonly Caption[];
  actions: readonly Action[];
}

/**
 * A label with its value, used both for the two large figures and for the detail rows.
 */
interface Caption {
  caption: string;
  /**
   * Unformatted text; its length also decides the font size of the large figures.
   */
  value: string;
}

/** Summary of a vault, with its action buttons. */
export function VaultDetailContainer(props: VaultDetailContainerProps) {
  const { colors } = useTheme();
  // The badge takes newThemeColor as its background, and the whole colors object is still needed
  // by inkOn() to pick a text colour for it.
  const { newThemeBG, newThemeColor, listBorder, shadedBG, primaryText } = colors;
  const [left, right] = props.figures;
  // Builds one of the two columns beside the picture. Equal flex keeps the picture centred
  // whatever the lengths of the values. The size follows the raw value, before figure() formats
  // it: "123456.78" has 9 characters and gets size 20, "1234567.89" has 10 and gets 16, so that it
  // fits on its single line.
  const side = ({ caption, value }: Caption) => (
    <View style={{ flex: 1, alignItems: 'center' }}>
      <GenericText text={figure(value)} fontSize={value.length > 9 ? 16 : 20} fontWeight="800" numberOfLines={1} />
      <GenericText text={caption} />
    </View>
  );
  // The picture's frame is 80 wide and high with a radius of 40, half its side, which makes it a
  // circle.
  return (
    <View
      testID="vault"
      style={{
        width: '90%',
        padding: 12,
        borderWidth: 1,
        borderRadius: 16,
        borderColor: listBorder,
        backgroundColor: shadedBG,
      }}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', marginVertical: 8 }}>
        {side(left)}
        <View
          style={{
            width: 80,
            height: 80,
            alignItems: 'center',
            justifyContent: 'center',
            borderWidth: 1,
            borderRadius: 40,
            borderColor: listBorder,
            backgroundColor: newThemeBG,
          }}
        >
          <Icon image={props.mainIcon} size={40} tintColor={primaryText} />
        </View>
        {side(right)}
      </View>
      <View style={{ alignItems: 'center', marginBottom: 16 }}>
        <GenericText text={props.vaultProtocol} fontSize={14} fontWeight="400" />
        <GenericText text={props.vaultName} fontSize={24} fontWeight="800" />
      </View>
      <View style={{ padding: 12, paddingTop: 16, borderRadius: 14, backgroundColor: newThemeBG }}>
        <View
          style={{
            alignSelf: 'center',
            marginBottom: 8,
            paddingHorizontal: 12,
            paddingVertical: 4,
            borderRadius: 16,
            backgroundColor: newThemeColor,
          }}
        >
          <GenericText
            text={props.vaultStatus}
            color={inkOn(newThemeColor, colors)}
            fontSize={14}
            fontWeight="800"
            testId="vault_status"
          />
        </View>
        {props.details.map(({ caption, value }) => (
          <View
            key={caption}
            style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44 }}
          >
            <GenericText text={caption} fontSize={16} fontWeight="800" styles={{ flexShrink: 1 }} />
            <GenericText text={figure(value)} fontSize={16} fontWeight="800" left={false} />
          </View>
        ))}
        <View style={{ flexDirection: 'row', justifyContent: 'space-between', marginTop: 8 }}>
          {props.actions.map(({ text, onPress, disabled, testId }) => (
            <MainButton
              key={testId}
              solid
              small
              buttonWidth={48}
              text={text}
              onPress={onPress}
              isNotClickAble={disabled}
              isDisableShadow={disabled}
              testID={testId}
            />
          ))}
        </View>
      </View>
    </View>
  );
}
