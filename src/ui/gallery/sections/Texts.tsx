/*
 * Shows text in a range of sizes and weights, then the accent colours as text and as the
 * background of labels. In the first group a bold text holds two lighter ones in its `text` array,
 * so the three weights can be compared within one line.
 */
import { GenericText } from '../../atoms/GenericText';
import { useTheme } from '../../atoms/useTheme';
import { TextLabel } from '../../lists/TextLabel';
import { Shown } from '../Shown';

/**
 * Each size is also the React key of its line, so it may appear only once.
 */
const sizes = [32, 30, 24, 22, 20, 18, 16, 14, 12, 10];
/**
 * `as const` keeps the names as literals, so that `colors[name]` is checked against the theme.
 * Both the texts and the labels are made from this list.
 */
const accents = ['newThemeColor', 'greenText', 'redText', 'orangeText'] as const;

export function Texts() {
  const { colors } = useTheme();
  return (
    <>
      <Shown as="GenericText: bold, regular, light">
        {sizes.map((fontSize) => (
          <GenericText
            key={fontSize}
            colors={colors}
            fontSize={fontSize}
            fontWeight="800"
            text={[
              `${fontSize} Zemra `,
              <GenericText key="regular" colors={colors} fontSize={fontSize} fontWeight="600" text="Wallet " />,
              <GenericText key="light" colors={colors} fontSize={fontSize} text="$842.37" />,
            ]}
          />
        ))}
      </Shown>
      <Shown as="GenericText: accents, made readable">
        {accents.map((name) => (
          <GenericText key={name} colors={colors} color={colors[name]} text={name} fontWeight="600" />
        ))}
      </Shown>
      <Shown as="TextLabel on every colour">
        {accents.map((name) => (
          <TextLabel key={name} colors={colors} labelBG={colors[name]} label={name} />
        ))}
        <TextLabel colors={colors} label="labelBG" labelBorder={colors.primaryText} />
      </Shown>
    </>
  );
}
