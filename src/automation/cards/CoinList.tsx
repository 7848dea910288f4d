/*
 * Lists a card's coins between optional rows at the top and bottom. Each coin is turned into the
 * props of a ListButton by coinRow, which picks one of several layouts from the type of coinsData:
 * undefined shows the change in the backtest, a string shows just the names, and an object shows
 * holdings and trades.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { numAdj } from '#/foundation/format/numbers';
import { innerLine } from '#/ui/atoms/line';
import { ListButton } from '#/ui/lists/ListButton';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { changeOf } from '../lib/analysis';
import type { CardPartProps } from './cardProps';
import { coinIcon } from './coinIcon';

/** List of the coins, with holdings and trades, or with the change within the year. */
export function CoinList(props: CardPartProps) {
  const { colors, coinsList = [], listTop = [], listBottom = [], tileText } = props;
  // Spread before each row, so a row's own values win over these. The testId comes after the row
  // and can't be replaced by it.
  const shared = { colors, textColor: colors.primaryText, backgroundColor: colors.shadedBG, noClick: true };
  return (
    <View style={{ borderTopWidth: 1, borderColor: innerLine(colors) }}>
      {listTop.map((row, index) => (
        <ListButton key={row.t1} {...shared} buttonsHeight={32} {...row} testId={`top_list_${index}`} />
      ))}
      {coinsList.map((symbol) => (
        <ListButton
          key={symbol}
          {...shared}
          buttonsHeight={52}
          {...coinRow(symbol, props)}
          testId={`${symbol}_button_${tileText}`}
        />
      ))}
      {listBottom.map((row, index) => (
        <ListButton key={row.t1} {...shared} {...row} testId={`bottom_list_${index}`} />
      ))}
    </View>
  );
}

function coinRow(symbol: string, card: CardPartProps): listButtonObj {
  const { colors, tokens, coinsData, backtestData, curSign = '', curRate = 0, textStrings } = card;
  // Tokens are looked up in upper case, whatever the case of the symbol. An unknown coin gets no
  // name, and its worth is counted as 0 below.
  const { name, price } = tokens?.[symbol.toUpperCase()] ?? {};
  const img = coinIcon(tokens, symbol);
  // The fallback to {} serves both a coinsData that is no object and a coin that is missing from
  // it; holding and trade are then 0.
  const { holding = 0, trade = 0 } = (typeof coinsData === 'object' && coinsData[symbol]) || {};
  const change = changeOf(backtestData, symbol);
  // A change of exactly 0 counts as up. A trade of 0 does not, but its row returns before the tint
  // is used.
  const isUp = coinsData === undefined ? change >= 0 : trade > 0;
  const tint = isUp ? colors.greenText : colors.redText;
  const arrow = isUp ? ImageUri.arrowDiagonalUp : ImageUri.arrowDiagonalDown;
  if (coinsData === undefined) {
    return {
      img,
      t1: symbol,
      t2: name,
      rLabel: {
        text: `${numAdj.c(change, 2)}%`,
        fontSize: 12,
        lIcon: arrow,
        labelBG: tint,
        textColor: colors.shadedBG,
        style: { width: 72, justifyContent: 'center', paddingHorizontal: 4 },
      },
    };
  }
  // The holdings are unknown while the API keys don't work.
  if (typeof coinsData === 'string') return { img, t1: symbol, t2: name };
  // With a price of 100, a holding of 2 and a curRate of 0.9 the worth is 180. A price that is
  // missing or not a number gives 0 instead of NaN.
  const held = {
    img,
    t1: `${symbol} ${numAdj.c(holding)}`,
    t2: `${curSign}${numAdj.c(curRate * holding * (Number(price) || 0))}`,
  };
  if (!trade) return { ...held, icon: ImageUri.minusIcon, tintRightIcon: colors.primaryText, iconNotRound: true };
  return {
    ...held,
    t3: `${isUp ? '+' : ''}${numAdj.c(trade)}`,
    t3Color: tint,
    t4: `${isUp ? textStrings?.bought : textStrings?.sold} ${symbol}`,
    t4Color: tint,
    icon: arrow,
    tintRightIcon: tint,
    iconNotRound: true,
  };
}
