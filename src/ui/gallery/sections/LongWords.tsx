/*
 * Renders one set of elements per language, filled from a single table of texts, which shows how
 * long words wrap or get cut off in each of them. `LongWords` chooses the languages by the
 * direction the app runs in, and `Language` renders one of them with a tab state of its own. The
 * language's name is its key in the table, its React key and the heading of its group.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { isRTL } from '#/foundation/constants';
import { MainButton } from '../../atoms/MainButton';
import { MiddleButtons } from '../../atoms/MiddleButtons';
import { SliderTabs } from '../../atoms/SliderTabs';
import { useTheme } from '../../atoms/useTheme';
import { MainInputField } from '../../inputs/MainInputField';
import { MainGrid } from '../../lists/MainGrid';
import { MainList } from '../../lists/MainList';
import { TopBanner } from '../../lists/TopBanner';
import { holdings } from '../samples';
import { Shown } from '../Shown';

/** The same elements in the languages with the longest words, and in a right-to-left one. */
const languages = {
  Russian: {
    tiles: ['Подарочные карты', 'Мобильная связь'],
    tabs: ['Рекомендуемые', 'Избранное', 'Все приложения'],
    switch: ['Отправить', 'Получить'],
    title: 'Настройки безопасности приложения',
    second: 'Подтверждение требуется для каждой транзакции',
    chip: 'Не соответствует',
    heading: 'Инвестиционный портфель',
    button: 'Подтвердить и отправить транзакцию',
  },
  Indonesian: {
    tiles: ['Kartu Hadiah', 'Pembayaran Seluler'],
    tabs: ['Direkomendasikan', 'Favorit', 'Semua Aplikasi'],
    switch: ['Kirimkan', 'Menerima'],
    title: 'Pengaturan Keamanan Aplikasi',
    second: 'Konfirmasi diperlukan untuk setiap transaksi',
    chip: 'Tidak Sesuai Syariah',
    heading: 'Kepemilikan Investasi',
    button: 'Konfirmasi dan Kirim Transaksi',
  },
  Arabic: {
    tiles: ['بطاقات الهدايا', 'شحن الجوال'],
    tabs: ['المميزة', 'المفضلة', 'كل التطبيقات'],
    switch: ['إرسال', 'استلام'],
    title: 'إعدادات أمان التطبيق',
    second: 'يلزم التأكيد لكل معاملة مالية',
    chip: 'غير متوافق',
    heading: 'الممتلكات',
    button: 'تأكيد المعاملة وإرسالها',
  },
} as const;

export function LongWords() {
  // The direction comes from one constant for the whole app, so only languages that suit it are
  // shown: Arabic if `isRTL`, otherwise Russian and Indonesian. `as const` keeps the names as
  // literals. As plain strings they wouldn't be accepted for the `name` of `Language`.
  const shown = isRTL ? (['Arabic'] as const) : (['Russian', 'Indonesian'] as const);
  return shown.map((name) => <Language key={name} name={name} />);
}

/**
 * Takes just the key and looks up the words itself. They have the union type of all languages, so
 * a text that one language lacks can't be read here without a compile error. A new language needs
 * each field, and at least two `tabs`: the middle buttons are the two words of `switch` followed
 * by `tabs[1]`, which for Indonesian gives 'Kirimkan', 'Menerima' and 'Favorit'.
 */
function Language({ name }: { name: keyof typeof languages }) {
  const { colors } = useTheme();
  // One index drives both the slider and the tabs of the list, so pressing in one moves the other.
  // Index 2 exists only in the list; while it is chosen, neither entry of the slider is active.
  const [tab, setTab] = useState(0);
  const words = languages[name];
  return (
    <Shown as={name}>
      <SliderTabs
        colors={colors}
        tabs={words.switch.map((text, index) => ({
          name: text,
          icon: index ? ImageUri.arrowDownward : ImageUri.arrowUpward,
          isActive: index === tab,
          // The index is the position in `switch`, which also picks the icon: 0 gets the upward
          // arrow and 1 the downward one. The order of the two words in the table therefore
          // matters.
          action: () => setTab(index),
        }))}
      />
      <MainList
        listHeading={words.heading}
        topIconsLeft={[{ icon: ImageUri.filterIcon }]}
        topIconsRight={[{ icon: ImageUri.searchIcon }, { icon: ImageUri.addIcon }]}
        tabs={words.tabs.map((text, index) => ({ text, selected: index === tab, action: () => setTab(index) }))}
        list={[
          ...holdings.slice(0, 1),
          {
            img: ImageUri.ethLogo,
            t1: 'LOTTO',
            label: words.chip,
            labelBG: colors.redText,
            t3: '$ 0.0418',
            t4: '-0.86 %',
          },
          {
            img: ImageUri.keyIcon,
            tintMainImg: colors.primaryText,
            t1: words.title,
            t2: words.second,
            icon: ImageUri.arrowForwardSmall,
            iconRTL: true,
            tintRightIcon: colors.primaryText,
          },
        ]}
      />
      <MiddleButtons
        colors={colors}
        backgroundColor={colors.newThemeColor}
        tintColor={colors.primaryText}
        buttons={[...words.switch, words.tabs[1]].map((text) => ({ icon: ImageUri.swapNewIcon, text }))}
      />
      <TopBanner
        banners={[{ t1: words.title, t2: `${words.second}. ${words.second}.`, icon: ImageUri.closeIcon, iconSize: 16 }]}
      />
      <MainGrid
        imageSquare
        shadow
        maxWidthPer={85}
        data={words.tiles.map((text) => ({
          name: text,
          details: words.second,
          image: ImageUri.walletIcon,
          imageTint: colors.primaryText,
          selectionIcon: ImageUri.emptyLikeIcon,
        }))}
      />
      <MainInputField colors={colors} label={words.title} />
      <MainButton solid text={words.button} />
    </Shown>
  );
}
