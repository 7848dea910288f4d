import { ImageUri } from '#/assets/pictures';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { MaybeTap } from '#/ui/atoms/MaybeTap';
import type { CardPartProps } from './cardProps';

/** Caption of the charts, or an error message. It has a strip of its own, so that it never covers a line. */
export function CardNote({ testId, colors, labelText, labelAction, onPress, showCoinList }: CardPartProps) {
  if (!labelText) return null;
  return (
    <MaybeTap
      testID={`${testId}_note`}
      edge={24}
      onPress={labelAction ?? onPress}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        alignSelf: 'flex-start',
        gap: 4,
        minHeight: 24,
        maxWidth: '95%',
        marginStart: 8,
        // Uses the space that the charts leave free below their lines.
        marginTop: showCoinList ? 8 : -8,
        marginBottom: showCoinList ? 16 : 8,
        paddingHorizontal: 8,
        borderRadius: 12,
        backgroundColor: colors.newThemeBG,
        opacity: labelAction ? 1 : 0.8,
      }}
    >
      <Icon
        image={labelAction ? ImageUri.errorIcon : ImageUri.arrowDiagonalUp}
        size={12}
        tintColor={labelAction ? colors.redText : colors.greenText}
      />
      <GenericText
        colors={colors}
        text={labelText}
        color={labelAction && colors.redText}
        fontWeight="400"
        styles={{ flexShrink: 1 }}
      />
    </MaybeTap>
  );
}
