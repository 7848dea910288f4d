/*
 * Lays out a coin's market figures in boxes, then the written reasons for its verdict, then its
 * category and links. Nothing is loaded here: the coin may still lack fields, and each section
 * copes with that by itself. Figures fall back to "...", while the reasons and the row of links
 * disappear.
 */
import { View, type ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { goToBrowser } from '#/foundation/browser';
import { numAdj } from '#/foundation/format/numbers';
import type { CryptoInsightCoin } from '#/foundation/records/screener';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { figure } from '#/ui/atoms/figure';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { Tap } from '#/ui/atoms/Tap';
import { useTheme } from '#/ui/atoms/useTheme';
import { TextLabel } from '#/ui/lists/TextLabel';
import { Prose } from '../cards/Prose';

interface CoinAnalyticsProps {
  coin: CryptoInsightCoin;
  symbol: string;
}

/** A coin's figures, the reasons for its verdict, and links to read more. */
export function CoinAnalytics({ coin, symbol }: CoinAnalyticsProps) {
  const { langText } = useLang();
  const { curSign, curRate } = useCur();
  // `usd &&` keeps a missing amount undefined, where a plain product would be NaN. At a rate of
  // 1.5, 200 USD becomes 300; at a rate of 0 the result is 0, which is shown as "...".
  const money = (usd: number | undefined) => written(curSign, usd && usd * curRate);
  const coins = (count: number | undefined) => written(symbol, count);
  return (
    <View style={{ width: '100%', gap: 8, padding: 12 }}>
      <View style={{ flexDirection: 'row', gap: 8 }}>
        <Figure caption={langText.market_cap} text={money(coin.market_cap)} />
        <Figure caption={`${langText.Volume} (24h)`} text={money(coin.volume_24h)} />
      </View>
      <View style={{ flexDirection: 'row', gap: 8 }}>
        <Figure caption={langText.total_supply} text={coins(coin.total_supply)} />
        <Figure caption={langText.max_supply} text={coins(coin.max_supply)} />
      </View>
      <Figure caption={langText.Circulating} text={coins(coin.circulating_supply)} />
      <Review text={coin.zovoziz_comments} />
      <Links {...coin} />
    </View>
  );
}

/**
 * Undefined, 0 and NaN are all falsy, so each of them gives "..." and no box claims an amount of
 * zero.
 */
const written = (unit: string, amount: number | undefined): string => (amount ? `${unit} ${numAdj.c(amount)}` : '...');

/**
 * Growing from a basis of 0 makes two boxes in a row equally wide, however long their texts are.
 */
function Figure({ caption, text }: { caption: string; text: string }) {
  const { colors } = useTheme();
  return (
    <View
      style={{
        flexGrow: 1,
        flexBasis: 0,
        minHeight: 64,
        justifyContent: 'center',
        padding: 12,
        borderWidth: 1,
        borderRadius: 16,
        borderColor: colors.listBorder,
        backgroundColor: colors.newThemeBG,
      }}
    >
      <GenericText colors={colors} text={caption} />
      <GenericText colors={colors} text={figure(text)} fontSize={14} fontWeight="800" />
    </View>
  );
}

function Review({ text }: { text: string | undefined }) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // Returns before the heading, which would otherwise stand above nothing.
  if (!text) return null;
  return (
    <View testID="coin_review" style={{ gap: 12, marginTop: 8, paddingHorizontal: 4 }}>
      <GenericText colors={colors} text={langText.zovoziz_comments} fontSize={18} fontWeight="800" />
      <Prose text={text} />
    </View>
  );
}

/**
 * Keys must be lower case, because names from the coin are lowered before the lookup: "Twitter"
 * finds `twitter`. A network that isn't listed gets the general link icon.
 */
const networks: Readonly<Record<string, ImageSourcePropType>> = {
  telegram: ImageUri.telegramIcon,
  twitter: ImageUri.twitterIcon,
  x: ImageUri.twitterIcon,
  discord: ImageUri.discordIcon,
  youtube: ImageUri.youtubeIcon,
};

/**
 * The default replaces only an undefined `socials`. The `?? {}` further down also covers null, on
 * which `Object.entries` would throw.
 */
function Links({ category, website, socials = {} }: CryptoInsightCoin) {
  const { colors } = useTheme();
  // The website comes first, then the socials in their own order. The name serves as key, test id
  // and spoken label, so it should differ between links.
  const links = [
    ...(website ? [{ name: 'website', icon: ImageUri.websiteIcon, size: 18, page: website }] : []),
    // These icons have more space around them.
    ...Object.entries(socials ?? {}).map(([name, page]) => ({
      name,
      icon: networks[name.toLowerCase()] ?? ImageUri.linkIcon,
      size: 28,
      page,
    })),
  ];
  // With only a category the row stays. With only links it stays too, and the empty box on the
  // left still takes the free width, which keeps the icons on the right.
  if (!category && links.length === 0) return null;
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 8, paddingHorizontal: 4 }}>
      <View style={{ flex: 1 }}>
        <TextLabel colors={colors} label={category?.toUpperCase()} below />
      </View>
      {links.map(({ name, icon, size, page }) => (
        <Tap
          key={name}
          testID={`coin_${name}`}
          accessibilityRole="link"
          accessibilityLabel={name}
          edge={28}
          onPress={() => goToBrowser(page)}
          style={{ width: 28, height: 28, alignItems: 'center', justifyContent: 'center' }}
        >
          <Icon image={icon} size={size} tintColor={colors.primaryText} />
        </Tap>
      ))}
    </View>
  );
}
