/*
 * Combines the store terms with the redeem instructions of a card and, for a bought one, with its
 * number, PIN and link. The shared selection decides which card it is: an opened order comes
 * before the product selected for a purchase. Only an order triggers a request, and its answer
 * feeds the rows, the headings and the description. A failed request is announced only while there
 * is no earlier answer to show.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { goToBrowser } from '#/foundation/browser';
import { copyToClipboard } from '#/foundation/phone';
import { useKestro } from '#/foundation/services/useKestro';
import { useLang } from '#/foundation/services/useLang';
import { useMoment } from '#/foundation/timing/useMoment';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { say } from '#/platform/say';
import { GenericText } from '#/ui/atoms/GenericText';
import type { ThemeColors } from '#/ui/atoms/themes';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { MainList } from '#/ui/lists/MainList';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { kestroAPI } from '../data/kestroAPI';
import { useStoreFrame } from '../entry/useStoreFrame';
import { cleanText, storeTerms } from '../lib/texts';
import { openedSubject } from '../order/subject';

/** Terms of a card. For a bought card, also its number and its PIN. */
export default function KestroProductTerms() {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { selectedProduct, selectedOrder } = useKestro();
  // A selection without an order type does not count as an opened order, and the screen then falls
  // back to the selected product.
  const opened = selectedOrder?.orderType ? selectedOrder : undefined;
  // Use the history's row if the details could not be loaded.
  const orderId = opened?.order?.storeOrderId?.id ?? opened?.baseOrder.id;
  // The key ties the answer to one order, for example "card of order 12". Without an order it is
  // undefined and the loader makes no request. Keeping the former answer means that a failed
  // reload does not take away a number the user is reading.
  const {
    answer: redeem,
    isLoading,
    hasFailed,
    load,
  } = useVisitAnswer(
    orderId ? `card of order ${orderId}` : undefined,
    async () => (orderId ? kestroAPI.kestroProductRedeem({ id: orderId }) : undefined),
    { keepsFormer: true },
  );
  // Without a message, the card would seem to have no number.
  const isMissing = hasFailed && !redeem;
  // Taken out as a plain string so that the effect depends on the text itself and not on the whole
  // object of texts.
  const { Unavailable } = langText;
  // Runs when the card becomes missing, not on each render, so a lasting failure does not repeat
  // the toast.
  useEffect(() => {
    if (isMissing) showToast(Unavailable);
  }, [isMissing, Unavailable]);

  // An order from the history shows its own card, whatever is selected for a purchase.
  const card = opened ? openedSubject(opened).item : selectedProduct;
  const { cardNumber, pinCode, url } = redeem?.instructions ?? {};
  // Uses || so that an empty long text also gives way to the short one.
  const instructions = card?.redeemInstructions?.verbose || card?.redeemInstructions?.concise;
  const heading = fluent(`${langText.Redeem} ${langText.Instructions}`);

  // useSecretRow is a hook, so both calls stand unconditionally in the array and their order must
  // not depend on data. Rows that do not apply are undefined and filtered out at the end. The
  // validity row gets a line above it only if another row precedes it.
  const rows: listButtonObj[] = [
    isMissing ? { t1: langText.card_number, t1Heading: true, t2: Unavailable } : undefined,
    useSecretRow(langText.card_number, cardNumber, 'store_card_number'),
    useSecretRow(langText.pin_code, pinCode, 'store_card_pin'),
    url
      ? {
          t1: langText.Redeem,
          t2: url,
          icon: ImageUri.linkIcon,
          iconNotRound: true,
          tintRightIcon: colors.primaryText,
          borderTop: true,
          action: () => goToBrowser(url),
        }
      : undefined,
    card?.validity
      ? {
          t1: langText.Validity,
          t2: card.validity,
          icon: ImageUri.fendoxHistoryIcon,
          iconNotRound: true,
          tintRightIcon: colors.primaryText,
          borderTop: Boolean(isMissing || cardNumber || pinCode || url),
        }
      : undefined,
  ].filter((row) => row !== undefined);
  // The headings speak of redeeming once there is a card number, and of terms otherwise. If no
  // rows are left, the instructions heading becomes the single row of the list and is omitted
  // below it. Instructions equal to the description are left out so that the same text does not
  // appear twice.
  return (
    <MainContainer
      {...useStoreFrame(
        cardNumber
          ? { mainHeading: langText.Redeem, subHeading: heading }
          : { mainHeading: langText.Terms, subHeading: langText.terms_conditions },
      )}
      loadingSoft={isLoading && !redeem}
      pullRefresh={orderId ? load : undefined}
      content={
        <>
          <MainList testId="store_redeem" showSearch={false} list={rows.length > 0 ? rows : [{ t1: heading }]} />
          <View style={{ width: '90%', marginTop: 24 }}>
            <Heading colors={colors} text={rows.length > 0 ? heading : undefined} />
            <Words colors={colors} text={redeem?.description} />
            <Words colors={colors} text={instructions === redeem?.description ? undefined : instructions} />
            <Heading colors={colors} text={langText.Terms} />
            <Words colors={colors} text={storeTerms} />
          </View>
        </>
      }
    />
  );
}

/** Row with a number to copy. A tick confirms it for a moment. */
function useSecretRow(name: string, secret: string | number | undefined, testId: string): listButtonObj | undefined {
  const { colors } = useTheme();
  const { langText } = useLang();
  const [isCopied, tellCopied] = useMoment(3000);
  // Has to come after the hooks above: the number may arrive in a later render, and the count of
  // hooks must not change then. An empty value or 0 gives no row.
  if (!secret) return undefined;
  // The PIN can arrive as a number, while the row and the clipboard take text.
  const text = String(secret);
  return {
    t1: name,
    t1Heading: true,
    t2: text,
    t2Large: true,
    icon: isCopied ? ImageUri.successCircleIcon : ImageUri.copyIcon,
    iconNotRound: true,
    tintRightIcon: isCopied ? colors.greenText : colors.primaryText,
    testId,
    // Confirms the copy twice, by the tick in the row and by the spoken or announced text passed
    // to say.
    action: () => {
      copyToClipboard(text);
      tellCopied();
      say(langText.Copied);
    },
  };
}

interface TextProps {
  colors: ThemeColors;
  text: string | undefined;
}

const Heading = ({ colors, text }: TextProps) => (
  <GenericText colors={colors} text={text} fontSize={20} fontWeight="800" styles={{ marginBottom: 8 }} />
);

const Words = ({ colors, text }: TextProps) => (
  <GenericText
    colors={colors}
    text={cleanText(text).trim()}
    fontSize={14}
    fontWeight="400"
    styles={{ marginBottom: 16 }}
  />
);
