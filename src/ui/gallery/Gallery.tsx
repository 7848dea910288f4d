/*
 * Renders one section of sample components at a time inside a MainContainer, under a theme that it
 * holds itself. The parameters only set the start: once a tab or a theme is tapped, the local
 * state wins over them. A section receives `setFrame` and can use it to put props, such as a
 * sheet, on the container around it.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { Themes } from '../atoms/themes';
import { startTheme, Theme } from '../atoms/useTheme';
import { MainContainer, type MainContainerParm } from '../frame/MainContainer';
import { TabButton } from '../lists/TabButton';
import { GallerySwitches } from './GallerySwitches';
import { Banners } from './sections/Banners';
import { Buttons } from './sections/Buttons';
import { Charts } from './sections/Charts';
import { Choices } from './sections/Choices';
import { Dialogs } from './sections/Dialogs';
import { Fields } from './sections/Fields';
import { Frame } from './sections/Frame';
import { Grids } from './sections/Grids';
import { Lists } from './sections/Lists';
import { LongList } from './sections/LongList';
import { LongWords } from './sections/LongWords';
import { Pictures } from './sections/Pictures';
import { Receipts } from './sections/Receipts';
import { Rows } from './sections/Rows';
import { Texts } from './sections/Texts';
import { Tours } from './sections/Tours';
import { WebPages } from './sections/WebPages';

/**
 * The keys are at once the captions of the tabs, the ends of their test ids and the values that
 * `section` accepts. The tabs stand in this order.
 */
const sections = {
  Lists,
  Rows,
  LongList,
  Grids,
  Fields,
  Choices,
  Buttons,
  Texts,
  Banners,
  Dialogs,
  Receipts,
  Charts,
  Frame,
  Tours,
  WebPages,
  LongWords,
  Pictures,
};
type Section = keyof typeof sections;

interface GalleryParams {
  section: Section;
  theme: number;
  /** Hides the switches, for screenshots. */
  bare: boolean;
}

/** For developers: all components, in all themes, languages and directions. */
export default function Gallery({ section = 'Lists', theme: firstTheme = 0, bare = false }: Partial<GalleryParams>) {
  // This and `index` stay undefined until the first tap, so that the parameters count until then.
  const [shown, show] = useState<Section>();
  const [index, setIndex] = useState<number>();
  // Each call of `setFrame` replaces these props as a whole; nothing is merged with what was there
  // before.
  const [frame, setFrame] = useState<MainContainerParm>({});
  // `??` matters because 0 is a valid index: if the gallery starts with theme 2, a tap on theme 0
  // gives 0, where `||` would go back to 2. An index beyond the list gives `startTheme`.
  const theme = Themes[index ?? firstTheme] ?? startTheme;
  const name = shown ?? section;
  const Content = sections[name];
  const switches = (
    <View style={{ width: '90%', gap: 8, marginBottom: 8 }}>
      <GallerySwitches />
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={{ gap: 20 }}>
        {(Object.keys(sections) as Section[]).map((key) => (
          <TabButton
            key={key}
            text={key}
            selected={key === name}
            testId={`gallery_${key}`}
            action={() => {
              // The props that the last section put on the frame have to go with it, or its sheet
              // would stay over the next section.
              setFrame({});
              show(key);
            }}
          />
        ))}
      </ScrollView>
    </View>
  );
  // `frame` is spread after the first three props, so a section can override them, but before
  // `bannerContent` and `content`, so it can't replace the switches or itself.
  return (
    <Theme value={{ theme, toggleTheme: setIndex }}>
      <MainContainer
        footerBarSelection="hide"
        disableAnalytics
        topBar="placeholder"
        {...frame}
        bannerContent={bare ? undefined : switches}
        content={<Content key={name} setFrame={setFrame} />}
      />
    </Theme>
  );
}
