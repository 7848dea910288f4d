/*
 * Turns proposals, notices and requests of dApps into the props of the wallet dialog. The
 * functions keep no state and use no hooks: what they need comes in through the context, and a
 * press starts work in other modules without waiting for it. No handler hides the dialog itself.
 * Notices are dropped from the shared state, while proposals and requests go to the functions that
 * answer them.
 */
import { ImageUri } from '#/assets/pictures';
import { goToExplorer } from '#/foundation/browser';
import { numAdj } from '#/foundation/format/numbers';
import { getFormattedAddress } from '#/foundation/display';
import { originOf } from '#/foundation/origin';
import type { WalletKitClient } from '#/foundation/store/sections/walletConnect';
import type { CurData } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import type { ThemeColors } from '#/ui/atoms/themes';
import { rejectRequest } from './answers';
import { approveWCTx } from './approve';
import { dropNotice } from './requestStore';
import { Facts } from './Facts';
import { detailsOf, factsOf, tokensOf, type Fact } from './lib/facts';
import type { RequestTexts } from './lib/requestNotes';
import type { Notice, Proposal } from './lib/queue';
import { introduction, nameOf, type DappProfile } from './lib/profile';
import type { Refusal, SessionRequest } from './lib/requests';
import type { Outline, TxFee } from './outline';
import { connectWithPeer, rejectProposal, wcDisconnect } from './sessions';
import type { WalletSelectModalProps } from './WalletSelectModal';

/** Everything that the dialogs need. */
export interface DialogContext {
  client: WalletKitClient;
  colors: ThemeColors;
  texts: RequestTexts;
  cur: Pick<CurData, 'sign' | 'rate'>;
}

/**
 * The app's own note comes first, then what the dApp says of itself, each part as a paragraph.
 */
const introduced = (dapp: DappProfile, { app_connection_note }: LangText): string =>
  [app_connection_note, ...introduction(dapp)].join('\n\n');

/**
 * The title needs its fallback: the dialog renders nothing without one, so a proposal from a
 * nameless dApp would stay unseen and unanswered.
 */
export function proposalDialog(proposal: Proposal, { client, texts }: DialogContext): WalletSelectModalProps {
  const dapp = proposal.proposer.metadata;
  return {
    type: 'info',
    icon: ImageUri.infoModalIcon,
    title: nameOf(dapp) || 'DApp',
    description: introduced(dapp, texts),
    chooseWallet: true,
    positive: texts.Connect,
    onPressPositive: (wallet) => {
      // Without a wallet that has an EVM address there is nothing to connect, so the proposal
      // stays open until it is cancelled.
      if (wallet) void connectWithPeer(client, proposal, wallet.walletDetail.addressEVM);
    },
    negative: texts.Cancel,
    onPressNegative: () => void rejectProposal(client, proposal),
  };
}

/**
 * Each kind of notice returns its own dialog. There is no default case, so under strict type
 * checks a new kind without a dialog fails to compile.
 */
export function noticeDialog(notice: Notice, { client, texts }: DialogContext): WalletSelectModalProps {
  const close = () => dropNotice(notice);
  switch (notice.kind) {
    case 'disconnect':
      return {
        type: 'error',
        title: texts.Disconnect,
        description: fluent(`${texts.dapp_disconnect_note} #?`, nameOf(notice)),
        positive: texts.Disconnect,
        onPressPositive: () => {
          // Closed first, so that the question is gone while the disconnection is still going on
          // and can't be confirmed twice.
          close();
          void wcDisconnect(client, notice.topic);
        },
        negative: texts.Cancel,
        onPressNegative: close,
      };
    case 'ended': {
      // The list of icons may be empty. `picture` is then undefined, and the dialog goes without
      // an icon.
      const [picture] = notice.dapp.icons;
      return {
        icon: picture ? { uri: picture } : undefined,
        noTint: true,
        title: fluent(`# ${texts.Disconnected}`, nameOf(notice.dapp)),
        description: introduced(notice.dapp, texts),
        positive: texts.Close,
        onPressPositive: close,
      };
    }
    case 'done': {
      // Only a sent payment has a `txHash`. After a signature it is undefined, and so is the label
      // for looking the transaction up.
      const { txHash, chainId } = notice;
      return {
        type: 'success',
        icon: ImageUri.successModalIcon,
        title: texts.Successful,
        description: fluent(`${texts.Sent} ${texts.Successfully}`),
        positive: texts.OK,
        onPressPositive: close,
        negative: txHash && fluent(`${texts.Verify} ${texts.Transaction}`),
        onPressNegative: () => {
          goToExplorer(txHash, chainId);
          close();
        },
      };
    }
  }
}

function refusalText(refusal: Refusal, texts: LangText): string {
  switch (refusal) {
    case 'scam':
      return fluent(`WalletConnect ${texts.Request} ${texts.Invalid}`);
    case 'chain':
      return fluent(`${texts.Blockchain} ${texts.not_available}`);
    case 'wallet':
      return fluent(`${texts.Wallet} ${texts.not_available}`);
    case 'method':
      return fluent(`${texts.Transaction} ${texts.not_supported}`);
    case 'damaged':
      return fluent(`${texts.Transaction} ${texts.Request} ${texts.Invalid}`);
  }
}

export function requestDialog(
  request: SessionRequest,
  outline: Outline,
  context: DialogContext,
): WalletSelectModalProps {
  const { client, colors, texts } = context;
  // Serves both the cancel button and the only button of a refused request. Either way the dApp
  // gets an answer and isn't left waiting.
  const reject = () => void rejectRequest(client, request);
  // A refused request can't be confirmed, so its positive button rejects. Returning here also
  // narrows the type: only below this point does the outline surely have `asked` and `tokens`.
  if (outline.refusal) {
    return {
      type: 'error',
      icon: ImageUri.errorModalIcon,
      title: texts.Error,
      description: refusalText(outline.refusal, texts),
      positive: outline.refusal === 'chain' || outline.refusal === 'wallet' ? texts.OK : texts.Close,
      onPressPositive: reject,
    };
  }
  const { asked, tokens, fee } = outline;
  // The dialog carries a token's icon and symbol only if the request concerns exactly one token.
  // With two, or with none, `token` is undefined and the general title is used. The same happens
  // when `tokens` has no entry for the one.
  const [token] = tokensOf(asked).length === 1 ? tokens.values() : [];
  const { name, addressEVM } = asked.wallet;
  // What the request does comes first, then the wallet, the chain and the fee. An unknown fee has
  // no row, rather than one that reads as zero.
  const facts: Fact[] = [
    ...factsOf(asked, tokens, texts),
    { label: texts.Wallet, value: `${name} - ${getFormattedAddress(addressEVM)}` },
    { label: texts.Blockchain, value: asked.chain.name },
    ...(fee ? [{ label: texts.Fees, value: feeText(fee, asked.chain.nativeTokenSymbol, context.cur) }] : []),
  ];
  // A token without a logo gets the general title too, since icon, `noTint` and title are set
  // together.
  return {
    ...(token?.logoURI
      ? {
          icon: { uri: token.logoURI },
          noTint: true,
          title: fluent(`# ${texts.Transaction}`, token.symbol.toUpperCase()),
        }
      : { type: 'security', title: fluent(`${texts.Transaction} ${texts.Request}`) }),
    description: fluent(`WalletConnect ${texts.Request}`),
    customElement: (
      <>
        <Facts colors={colors} facts={whoAsks(client, request, texts)} testID="request_dapp" />
        <Facts colors={colors} facts={facts} testID="request_facts" />
        <Facts colors={colors} facts={detailsOf(asked, texts)} testID="request_details" />
      </>
    ),
    positive: texts.Confirm,
    // Passes on the very fee shown in the row above, from which the limit for the payment is
    // worked out. If no fee was shown, undefined goes along and the payment is marked as such.
    onPressPositive: () => void approveWCTx(client, request, asked, fee?.wei),
    negative: texts.Cancel,
    onPressNegative: reject,
  };
}

/** The dApp that asks. Its name is shown only if the request comes from the site that the user connected. */
function whoAsks(client: WalletKitClient, { topic, verifyContext }: SessionRequest, texts: LangText): Fact[] {
  const { origin } = verifyContext.verified;
  // The session may have ended since the request came. Then there is no metadata, and just the
  // origin is shown.
  const dapp = client.getActiveSessions()[topic]?.peer.metadata;
  // The name and `dapp.url` are the dApp's own statements, while `origin` comes from the
  // verification of this request. If a session was made with site A and the request comes from
  // site B, only B's origin appears, without A's name.
  const isSame = dapp !== undefined && originOf(dapp.url) === originOf(origin);
  return [...(isSame ? [{ label: 'DApp', value: nameOf(dapp) }] : []), { label: texts.From, value: originOf(origin) }];
}

/**
 * `worth` times `rate` gives the user's currency: a worth of 5 at a rate of 0.9 is formatted from
 * 4.5. Without a known worth, the brackets are left out and only the coins are shown.
 */
function feeText({ amount, worth }: TxFee, symbol: string, { sign, rate }: DialogContext['cur']): string {
  const coins = `${symbol}${numAdj.c(amount)}`;
  return worth === undefined ? coins : `${coins} (${sign}${numAdj.c(worth * rate)})`;
}
