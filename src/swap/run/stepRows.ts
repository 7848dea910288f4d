/*
 * Turns a swap run into plain row objects for a list, without changing the run or keeping state.
 * The step at run.current becomes several detailed rows, and any other step becomes one. Both
 * kinds of row get their amounts from amountOf and share the icon helpers. Steps and run.statuses
 * are matched by index, so both arrays must keep the same order.
 */
import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { goToExplorer } from '#/foundation/browser';
import { pictureSource } from '#/foundation/display';
import { numAdj } from '#/foundation/format/numbers';
import { toCoin } from '#/foundation/format/units';
import type { SwapRun, SwapSending, SwapStatus, SwapStepToken, SwapStepTx } from '#/foundation/records/swap';
import { chainsExtraData } from '#/foundation/rules/tokens';
import type { CurData, SupportedChain, UserToken } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import type { ThemeColors } from '#/ui/atoms/themes';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { swapRounding } from '../lib/defaults';
import { inWords } from '../lib/duration';
import { quoteUI, toolOf } from '../lib/quotes';
import { gasSymbol } from '../lib/steps';
import { swapStatusTexts } from '../swapAPI';

interface StepView {
  run: SwapRun;
  /**
   * Keyed by chain id. A lookup can miss, so the row builders leave out the chain's details in
   * that case.
   */
  allChains: Readonly<Record<number, SupportedChain>>;
  /**
   * The rate is applied to values in US dollars, so it is the number of units of iso per dollar.
   */
  cur: Pick<CurData, 'iso' | 'rate'>;
  colors: ThemeColors;
  langText: LangText;
}

/** The steps of a swap, with the current one in detail. Until they are loaded, the route itself. */
export function stepRows(view: StepView): listButtonObj[] {
  const { run } = view;
  const steps = run.steps.length > 0 ? run.steps : [outlineOf(run)];
  // If run.current matches no index, no step is shown in detail.
  return steps.flatMap((step, index) =>
    index === run.current ? currentRows(view, step, index) : [otherRow(view, step, index)],
  );
}

/**
 * Makes one step that spans the whole route, so the row builders need no special case for a run
 * without steps. It is for display only: swapRun.ts takes what it sends from run.steps, where this
 * step is never put, so txReq can stay empty.
 */
function outlineOf({ route, fromToken, toToken }: SwapRun): SwapStepTx {
  const token = ({ symbol, decimals, price, logoURI }: UserToken, chainId: number): SwapStepToken => ({
    chainId,
    symbol,
    decimals,
    address: '',
    priceUSD: price,
    logoURI,
  });
  return {
    fromToken: token(fromToken, route.fromToken.chainId),
    toToken: token(toToken, route.toToken.chainId),
    fromAmount: route.fromAmount,
    toAmount: route.toAmount ?? '0',
    txReq: {},
    protocol: route.protocol,
    executionTime: route.executionTime,
  };
}

/** "ETH 0.5", and its value. */
function amountOf({ cur }: StepView, { symbol, decimals, priceUSD = 0 }: SwapStepToken, units: string) {
  // Amounts arrive in the token's smallest unit: 500000000000000000 with 18 decimals gives 0.5. At
  // a priceUSD of 2000 and a rate of 0.9, the value is 900. It is computed from the unrounded
  // coins, and a missing price makes it 0.
  const coins = toCoin(units, decimals);
  return {
    coins: `${symbol.toUpperCase()} ${numAdj.c(coins, swapRounding)}`,
    value: `≈ ${cur.iso} ${numAdj.c(Number(coins) * Number(priceUSD) * cur.rate, swapRounding)}`,
  };
}

const endIcon = (icon: ImageSourcePropType, tintRightIcon: string) => ({ icon, tintRightIcon, iconSize: 24 });

const openSending =
  ({ txHash, chainId }: SwapSending) =>
  () =>
    goToExplorer(txHash, chainId);

/** The icon for a step's status. A step that hasn't started has none. */
function signOf(
  status: SwapStatus | 'SENDING' | undefined,
  { redText, greenText, orangeText, primaryText }: ThemeColors,
) {
  if (status === 'DONE') return endIcon(ImageUri.successCircleIcon, greenText);
  // SENDING looks like PENDING, just as both share one status text in currentRows.
  if (status === 'PENDING' || status === 'SENDING') return endIcon(ImageUri.pendingIcon, orangeText);
  return endIcon(ImageUri.errorIcon, status ? redText : primaryText);
}

function otherRow(view: StepView, step: SwapStepTx, index: number): listButtonObj {
  const { run, allChains, colors, langText } = view;
  // Without an entry for this index, status stays undefined, which fades the row.
  const { status, sending } = run.statuses[index] ?? {};
  const [from, to] = [amountOf(view, step.fromToken, step.fromAmount), amountOf(view, step.toToken, step.toAmount)];
  const chain = allChains[step.fromToken.chainId];
  // After a refund the output was not received, so its amount and value give way to the refund
  // text.
  const isRefunded = status === 'REFUNDED';
  // The explorer link and the status icon fill the same fields, so a known transaction hash
  // replaces the icon.
  return {
    borderTop: index > 0,
    // The step hasn't started.
    fade: status === undefined,
    t1: from.coins,
    label: chain && chainsExtraData[chain.chainValueForMob]?.symbol,
    t2: `${langText.Input} ${from.value}`,
    t3: isRefunded ? langText.Refunded : to.coins,
    t4: isRefunded ? '' : `${langText.Output} ${to.value}`,
    ...(sending?.txHash
      ? { ...endIcon(ImageUri.searchExploreGlobe, colors.primaryText), action: openSending(sending) }
      : signOf(status, colors)),
  };
}

function currentRows(view: StepView, step: SwapStepTx, index: number): listButtonObj[] {
  const { run, allChains, colors, langText } = view;
  const { From, To, Status, time_estimate, check_explorer } = langText;
  // Unlike in otherRow, a missing status counts as PENDING here, so the current step is shown as
  // under way.
  const { status = 'PENDING', sending } = run.statuses[index] ?? {};
  const tool = step.toolDetails?.tool ?? toolOf(run.route, index);
  const service = quoteUI({ tool, protocol: step.protocol });
  // Compared by exact text: a protocol not named here is labelled DEX.
  const isHeld = step.protocol === 'change now' || step.protocol === 'letsexchange';
  // Looks up the chain for each token separately, because a step can start on one chain and end on
  // another.
  const tokenRow = (title: string, token: SwapStepToken, units: string): listButtonObj => {
    const { coins, value } = amountOf(view, token, units);
    const chain = allChains[token.chainId];
    return {
      img: pictureSource(token.logoURI) ?? ImageUri.logoPlaceholderCircle,
      imgS: pictureSource(chain?.icon),
      t1: title,
      t2: chain?.name.toUpperCase(),
      t3: coins,
      t4: value,
    };
  };
  // The explorer link has its own row here, as the status row already uses its icon. A missing
  // executionTime counts as 0.
  return [
    { ...tokenRow(From, step.fromToken, step.fromAmount), borderTop: index > 0 },
    { ...tokenRow(To, step.toToken, step.toAmount), t3Large: true },
    {
      img: service.serviceLogo,
      tintMainImg: service.serviceLogoTint ? colors.primaryText : undefined,
      t1: isHeld ? 'CEX' : 'DEX',
      t2: time_estimate,
      t3: service.serviceName.trim(),
      t4: inWords(step.executionTime ?? 0),
    },
    {
      t1: Status,
      t3: langText[swapStatusTexts[status === 'SENDING' ? 'PENDING' : status]],
      ...signOf(status, colors),
    },
    ...(sending?.txHash
      ? [
          {
            t1: check_explorer,
            ...endIcon(ImageUri.searchExploreGlobe, colors.primaryText),
            action: openSending(sending),
          },
        ]
      : []),
    ...gasRow(view, step),
  ];
}

/** Says how much of the gas coin a step needs, if the wallet has too little. */
function gasRow({ allChains, langText }: StepView, { gasNeeded, fromToken }: SwapStepTx): listButtonObj[] {
  const chain = allChains[fromToken.chainId];
  // An absent or zero gasNeeded means that there is no shortage to report.
  if (!gasNeeded || !chain) return [];
  const amount = `${numAdj.c(gasNeeded, 3, false)} ${gasSymbol(chain.chainValueForMob)}`;
  const { insufficient_gas, need_have_note, on } = langText;
  // The amount and the chain name are passed in the order of the two # marks, so change both
  // orders together.
  return [{ t1: insufficient_gas, t2: fluent(`${need_have_note} # ${on} #`, amount, chain.name) }];
}
