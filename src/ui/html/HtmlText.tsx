import { useMemo } from 'react';
import { Text, View, type TextStyle } from 'react-native';
import { platformOS } from '#/platform/device';
import { GenericText, type FontWeight } from '../atoms/GenericText';
import { innerLine } from '../atoms/line';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import { HtmlImage } from './HtmlImage';
import { readHtml, type HtmlBlock, type HtmlRun, type HtmlWords } from './readHtml';

interface HtmlTextProps {
  colors?: ThemeColors;
  html: string;
  /** Called with the address of a pressed link. Only addresses that the app may open get here. */
  openLink: (address: string) => void;
  /** For normal text. Headings are larger. */
  fontSize?: number;
  fontWeight?: FontWeight;
}

type Look = Required<Omit<HtmlTextProps, 'html'>>;

/** Renders HTML from outside with the app's own text components. */
export function HtmlText({ html, openLink, fontSize = 14, fontWeight = '400', ...props }: HtmlTextProps) {
  const colors = useColors(props.colors);
  const blocks = useMemo(() => readHtml(html), [html]);
  const look = { colors, openLink, fontSize, fontWeight };
  return (
    // Without anything else to focus, some browsers' keys wouldn't scroll a long text.
    <View tabIndex={platformOS === 'web' ? 0 : undefined} style={{ width: '100%', gap: 12 }}>
      {blocks.map((block, index) => (
        // The blocks have no id but their position.
        // oxlint-disable-next-line react/no-array-index-key
        <Block key={index} block={block} {...look} />
      ))}
    </View>
  );
}

function Block({ block, ...look }: Look & { block: HtmlBlock }) {
  if (block === 'line') return <View style={{ height: 1, backgroundColor: innerLine(look.colors) }} />;
  if ('runs' in block) return <Words {...block} {...look} />;
  return <HtmlImage {...block} openLink={look.openLink} />;
}

/** How much larger each heading is than normal text. */
const growth = [0, 8, 6, 4, 2, 0, 0];

function Words({ runs, heading = 0, depth = 0, marker, fontSize, ...look }: Look & HtmlWords) {
  const size = fontSize + (growth[heading] ?? 0);
  const text = runs.map((run, index) => (
    // oxlint-disable-next-line react/no-array-index-key
    <Run key={index} run={run} fontSize={size} {...look} />
  ));
  const base = { colors: look.colors, fontSize: size, fontWeight: look.fontWeight };
  return (
    <View style={{ flexDirection: 'row', marginStart: depth > 1 ? (depth - 1) * 20 : 0, marginTop: heading ? 8 : 0 }}>
      {depth > 0 && <GenericText {...base} text={marker ?? ' '} styles={{ width: 20 }} />}
      <GenericText {...base} text={text} isHeading={heading > 0} styles={{ flexShrink: 1 }} />
    </View>
  );
}

function lineOf({ underlined, struck, link }: HtmlRun): TextStyle['textDecorationLine'] {
  const isUnderlined = underlined || link;
  if (struck) return isUnderlined ? 'underline line-through' : 'line-through';
  return isUnderlined ? 'underline' : undefined;
}

function Run({ run, colors, openLink, fontSize, fontWeight }: Look & { run: HtmlRun }) {
  const { text, bold, italic, link } = run;
  const words = (
    <GenericText
      colors={colors}
      text={text}
      color={link ? colors.newThemeColor : undefined}
      fontSize={fontSize}
      fontWeight={bold ? '700' : fontWeight}
      styles={{ fontStyle: italic ? 'italic' : undefined, textDecorationLine: lineOf(run) }}
    />
  );
  if (!link) return words;
  return (
    <Text testID={`link_${link}`} accessibilityRole="link" onPress={() => openLink(link)}>
      {words}
    </Text>
  );
}
