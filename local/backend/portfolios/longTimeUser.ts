/** Days ago, and the number of coins bought; negative if they were sold. */
type Row = readonly [daysAgo: number, coins: number];

/**
 * A user who has traded for a year, in coins of all verdicts. The local chains aren't that old, so his trades are
 * listed here.
 */
export const longTimeUser: {
  readonly address: string;
  /** By chain and coin. */
  readonly trades: Readonly<Record<string, Readonly<Record<string, readonly Row[]>>>>;
} = {
  address: '0x42ee4f224792Da6E6ee842073D731cCDf421155c',
  trades: {
    ETHEREUM: {
      ETH: [
        [364, 1.2],
        [251, 0.8],
        [142, -0.6],
        [38, 0.35],
        [0.4, 0.15],
      ],
      WBTC: [
        [330, 0.04],
        [188, 0.025],
        [61, -0.015],
      ],
      LINK: [
        [297, 85],
        [120, -30],
        [17, 40],
      ],
      PAXG: [
        [276, 0.5],
        [95, 0.25],
      ],
      UNI: [
        [214, 120],
        [72, -45],
      ],
      LENDR: [
        [203, 900],
        [110, -350],
      ],
      LEVRA: [
        [168, 140],
        [12, -60],
      ],
    },
    BNB: {
      BNB: [
        [341, 2.5],
        [160, 1.5],
        [26, -0.9],
        [0.2, 0.3],
      ],
      KOVA: [
        [318, 1800],
        [226, 2400],
        [84, -700],
        [5, 1200],
      ],
      CAKE: [
        [239, 210],
        [54, -80],
      ],
      MEMZI: [
        [133, 16_000_000],
        [3, -4_000_000],
      ],
      LOTTO: [
        [101, 5000],
        [0.6, -1500],
      ],
    },
  },
};
