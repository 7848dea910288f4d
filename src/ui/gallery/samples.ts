/*
 * Holds fixed data for the sections of the gallery: rows for lists, a token and a curve of prices.
 * The figures fit together, so a row can be checked by hand: 0.08215 BTC at $97,240 make $7,988.
 * The prices are computed from a sine and a cosine instead of random numbers, so they are the same
 * on each run; hour 0 gives 3400 + 0 + 15 = 3415.
 */
import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { CoinType } from '#/foundation/enums';
import type { UserToken } from '#/foundation/types';
import type { listButtonObj } from '../lists/listButtonObj';

/**
 * `satisfies` checks the pictures but keeps the exact keys, so a coin that isn't listed here is a
 * type error where it is used.
 */
const coins = {
  BTC: ImageUri.bitcoinLogo,
  ETH: ImageUri.ethLogo,
  KOVA: ImageUri.kovaCoinSmall,
} satisfies Record<string, ImageSourcePropType>;

/** Sample data, realistic enough to judge the look. */
export const holdings: readonly listButtonObj[] = [
  { img: coins.BTC, imgS: coins.BTC, t1: 'BTC', label: 'BTC', t2: '$97,240', t3: '0.08215', t4: '$7,988' },
  { img: coins.ETH, imgS: coins.ETH, t1: 'ETH', label: 'ETH', t2: '$3,412.5', t3: '1.8424', t4: '$6,287' },
  { img: coins.KOVA, imgS: ImageUri.binanceLogo, t1: 'KOVA', label: 'BSC', t2: '$0.08425', t3: '12,500', t4: '$1,053' },
  { img: coins.ETH, imgS: coins.ETH, t1: 'USDC', label: 'POL', t2: '$1', t3: '1,240.5', t4: '$1,241' },
].map((row) => ({ ...row, action: () => undefined }));

/**
 * Rows with nothing but a date head the payments of a day, with the newest day first.
 */
export const activity: readonly listButtonObj[] = [
  { t1: 'Dec 22, 2026', t1Dashed: true, heightFlexible: true },
  {
    img: coins.ETH,
    imgS: coins.ETH,
    t1: 'Amina Rahman',
    label: 'Sent',
    t2: 'Pending',
    t3: '-50 USDC',
    t4: '-$50',
    icon: ImageUri.femaleUserIcon,
    // The only row in this list with an action; the others show how a row looks without one.
    action: () => undefined,
  },
  {
    img: coins.ETH,
    imgS: coins.BTC,
    t1: 'Amanah Relief',
    label: 'Zakat',
    t2: 'Confirmed',
    t3: '-118 USDC',
    t4: '-$118',
  },
  { t1: 'Dec 20, 2026', t1Dashed: true, heightFlexible: true },
  {
    img: coins.ETH,
    imgS: coins.ETH,
    t1: '0x71C...9Fe30',
    label: 'Received',
    t2: 'Confirmed',
    t3: '0.05 ETH',
    t4: '$171',
  },
  {
    img: coins.KOVA,
    imgS: ImageUri.binanceLogo,
    t1: '0xB20...4c1D8',
    label: 'KOVA Store',
    t2: 'Confirmed',
    t3: '-240 KOVA',
    t4: '-$20.2',
  },
];

/**
 * Agrees with the ETH row of `holdings`: 1.8424 at 3412.5 make about 6,287. The balance is a
 * string, the price a number.
 */
export const ether: UserToken = {
  id: 1,
  symbol: 'eth',
  name: 'Ether',
  address: '0x',
  blockChain: CoinType.ETHEREUM,
  decimals: 18,
  bal: '1.8424',
  price: 3412.5,
};

/** Prices of one day. */
export const prices = Array.from({ length: 24 }, (_, hour) => 3400 + 60 * Math.sin(hour / 4) + 15 * Math.cos(hour));
