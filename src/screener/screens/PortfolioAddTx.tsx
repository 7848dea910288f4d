/*
 * Records a transaction for a coin, or edits one when the route brings a transaction. The fields
 * live in one form state that the inputs patch through change, while the day is kept by
 * useDayField. On submit the form is checked, turned into request fields by fieldsOf and sent by
 * create or update. Both show the outcome and leave only after a successful answer, so a failed
 * attempt keeps the input.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { PureviaAppName } from '#/foundation/constants';
import { pictureSource } from '#/foundation/display';
import { TRANSACTION_TYPES, type TransactionAction } from '#/foundation/enums';
import { numAdj } from '#/foundation/format/numbers';
import { handleInputWithLimit, sanitizeNumericInput } from '#/foundation/inputs';
import type { PortfolioAsset, TokenMetadata } from '#/foundation/records/screener';
import { ROOT } from '#/foundation/routes';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { Tap } from '#/ui/atoms/Tap';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { SimpleInputField } from '#/ui/inputs/SimpleInputField';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { HalalScreenerTabs } from '../cards/HalalScreenerTabs';
import { getTransactionTypeLabel, type PortfolioTransaction } from '../lib/portfolioDisplay';
import { timeOf } from '../portfolio/lib/cooldown';
import { MAX_TRANSACTION_NOTES_LENGTH, MAX_TRANSACTION_QUANTITY_LENGTH } from '../portfolio/lib/limits';
import {
  defaultPrice,
  fieldsOf,
  isTrade,
  refusalOf,
  startForm,
  type TransactionForm,
} from '../portfolio/lib/transactionForm';
import { useDayField } from '../portfolio/useDayField';
import { usePortfolioAPI } from '../portfolio/usePortfolioAPI';
import { usePortfolioContext } from '../portfolio/usePortfolioContext';

/** The form for a transaction that the user made elsewhere. */
export default function PortfolioAddTx({ navigation, route }: ScreenProps<'PUREVIA_PORTFOLIO_ADD_TRANSACTION'>) {
  const { transaction, isFrom, returnRoute } = route.params ?? {};
  const { langText } = useLang();
  const { curISO, curRate } = useCur();
  const { portfolioId, draftTransactionAsset } = usePortfolioContext();
  const { createPortfolioTransaction, updatePortfolioTransaction } = usePortfolioAPI();
  const { alone, isBusy } = useAlone();
  // The asset from the route goes first; the draft in the portfolio context stands in when the
  // route has none. Both can be missing, so coin may be undefined and submit has to check the
  // asset.
  const asset = route.params?.asset ?? draftTransactionAsset;
  const coin = asset?.tokenMetadataId;
  // The initializer runs on the first render only, so later renders do not overwrite what the user
  // has typed.
  const [form, setForm] = useState(() => startForm(transaction, curRate));
  // Merges into the latest form, so two changes made before a render are both kept. Callers pass
  // only the fields that they alter.
  const change = (changes: Partial<TransactionForm>) => setForm((before) => ({ ...before, ...changes }));
  const date = useDayField(timeOf(transaction?.transactionDateTime));
  const { Add, Update, Transaction, Failed, to } = langText;

  // In a new transaction, a trade keeps the price already entered or takes the default, and
  // another action clears it. A typed 5 is therefore gone after switching to a non-trade and back,
  // and the default price takes its place.
  function chooseAction(action: TransactionAction): void {
    // An existing transaction keeps its own price.
    const price = isTrade(action) ? form.price || defaultPrice(coin?.price, curRate) : '';
    // The price key is left out altogether for an existing transaction. Passing it as undefined
    // would overwrite the stored price when the changes are merged.
    change({ action, ...(!transaction && { price }) });
  }

  function leave(): void {
    // The user may have left the screen meanwhile.
    if (!navigation.isFocused()) return;
    // returnRoute wins over isFrom. An origin that is not handled below simply closes the form.
    const origin = returnRoute ?? isFrom;
    if (origin === ROOT.PUREVIA_PORTFOLIO_DASHBOARD) return Navigation.goToPortfolioDashboard(navigation, { isFrom });
    // Closes the form first: going back to it would offer to record the same transaction again.
    Navigation.goToBack(navigation);
    // Runs after the form is closed, so the origin is opened from the screen beneath it.
    if (origin === ROOT.PUREVIA_ALL_PORTFOLIO_ASSETS) navigation.navigate(origin, { isFrom });
    // The transactions screen needs an asset to show, so without one the form just closes. The
    // account id goes along when the asset belongs to an account.
    if (origin === ROOT.PUREVIA_PORTFOLIO_TRANSACTIONS && asset)
      navigation.navigate(origin, { asset, accountId: asset.accountId?.id });
  }

  // The transaction keeps its id, and no portfolio or coin is sent: these cannot be changed here.
  // The fields come from the current form and day.
  async function update({ id }: PortfolioTransaction): Promise<void> {
    const reply = await updatePortfolioTransaction({ id, ...fieldsOf(form, date.day, curRate, true) });
    showToast(reply?.message || fluent(`${Failed} ${to} ${Update} ${Transaction}`));
    if (reply) leave();
  }
  async function create({ id, portfolioId: ownPortfolio, tokenMetadataId }: PortfolioAsset): Promise<void> {
    // The open portfolio wins over the one the asset came from, which serves when none is open.
    // With portfolio 7 open and an asset of portfolio 3, the target is 7 and portfolioAssetId is
    // left out; with an asset of 7, or one without a portfolio, its id is sent.
    const target = portfolioId || ownPortfolio;
    if (!target) return showToast(fluent(`${langText.Portfolio} ${langText.is_required}`));
    const { answer, error } = await createPortfolioTransaction({
      ...fieldsOf(form, date.day, curRate, false),
      portfolioId: target,
      tokenId: tokenMetadataId.id,
      // An asset of another portfolio has another id there, so only the coin counts.
      ...((!ownPortfolio || ownPortfolio === target) && { portfolioAssetId: id }),
    });
    // An error text goes first, then the message of the answer, then a general text, so the user
    // sees some result in each case.
    showToast(error ?? answer?.message ?? langText.Unavailable);
    // Leaving depends on the answer and not on the message shown, so without an answer the form
    // stays open for another try.
    if (answer) leave();
  }
  async function submit(): Promise<void> {
    // The checks go from the coin to the fields, and the first one that fails shows its message
    // and ends the attempt before a request is made.
    if (!asset) return showToast(fluent(`${langText.Asset} ${langText.is_required}`));
    const refusal = refusalOf(form, date.day, langText);
    if (refusal) return showToast(refusal);
    // Returning the promise keeps submit pending until the request is done, so alone is given the
    // whole operation and not just the checks.
    return transaction ? update(transaction) : create(asset);
  }

  // One caption serves as both the heading and the button text, and the button changes to
  // busyCaption while a submit runs.
  const caption = fluent(`${transaction ? Update : Add} ${Transaction}`);
  const busyCaption = transaction ? langText.updating : langText.Creating;
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        prefixHeading: PureviaAppName,
        mainHeading: caption,
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
      }}
      popupRollup={date.popupRollup}
      footerButtons={{
        main: {
          text: isBusy ? busyCaption : caption,
          testId: 'transaction_submit',
          disabled: isBusy || !curRate,
          // The button is also disabled while curRate is missing or zero, because submit passes
          // the rate to fieldsOf along with the entered values.
          action: () => void alone(submit),
        },
      }}
      content={
        <>
          <HalalScreenerTabs
            activeTab={form.action}
            tabs={TRANSACTION_TYPES.map((action) => ({
              name: action,
              displayName: getTransactionTypeLabel({ langText, transactionAction: action }),
              action: () => chooseAction(action),
            }))}
          />
          <CoinRow coin={coin} />
          <View style={{ width: '90%', marginTop: 16 }}>
            <SimpleInputField
              testID="transaction_date"
              label={langText.Date}
              placeholder={langText.select_date}
              value={date.text}
              rightIcon={ImageUri.calenderIcon}
              onPress={date.open}
            />
            <SimpleInputField
              testID="transaction_quantity"
              label={langText.Quantity}
              placeholder={langText.enter_quantity}
              rightText={coin?.symbol.toUpperCase()}
              keyboardType="numeric"
              value={form.quantity}
              onChangeText={(text) => {
                // Sanitizing comes before the length limit, so characters that are removed anyway
                // do not use up the allowed length.
                const number = sanitizeNumericInput(text);
                change({
                  quantity: handleInputWithLimit(number, MAX_TRANSACTION_QUANTITY_LENGTH, langText).limitedValue,
                });
              }}
            />
            {isTrade(form.action) && (
              <SimpleInputField
                testID="transaction_price"
                label={langText.price_per_token}
                placeholder="0.00"
                rightText={curISO}
                keyboardType="numeric"
                value={form.price}
                onChangeText={(text) => change({ price: sanitizeNumericInput(text) })}
              />
            )}
            <FeesAndNotes form={form} change={change} />
          </View>
        </>
      }
    />
  );
}

/** The coin with its current price. */
function CoinRow({ coin }: { coin: TokenMetadata | undefined }) {
  const { colors } = useTheme();
  const { curSign, curRate } = useCur();
  // The form can be opened without a coin; the row is then left out and the other fields still
  // work.
  if (!coin) return null;
  // A missing hourly change counts as 0, so the percentage can be formatted.
  const change = coin.percentChange1H ?? 0;
  // The arrow in the row uses the same test as this colour. Change both together, or they will
  // contradict each other.
  const colour = change > 0 ? colors.greenText : colors.redText;
  // The price is multiplied by the rate of the user's currency before formatting: a price of 2.5
  // at a rate of 4 is formatted from 10. A missing price is shown from 0.
  const row: listButtonObj = {
    img: pictureSource(coin.logoUri) ?? ImageUri.logoPlaceholderCircle,
    t1: coin.symbol.toUpperCase(),
    t2: coin.name.toUpperCase(),
    t3: `${curSign} ${numAdj.c(Number(coin.price ?? 0) * curRate, 4)}`,
    t4: `${numAdj.c(change, 3)}%`,
    t4Color: colour,
    t4Img: change > 0 ? ImageUri.arrowNorthEast : ImageUri.arrowSouthEast,
    t4ImgColor: colour,
  };
  return <MainList testId="transaction_coin" list={[row]} />;
}

/**
 * The form stays with the parent; this part gets its values and hands back partial changes.
 */
interface FeesAndNotesProps {
  form: TransactionForm;
  change: (changes: Partial<TransactionForm>) => void;
}

function FeesAndNotes({ form, change }: FeesAndNotesProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // Only the open state is local. Closing the section removes the inputs, but fees and notes stay
  // in the parent's form and are still submitted.
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Tap
        testID="fees_and_notes"
        accessibilityState={{ expanded: isOpen }}
        onPress={() => setOpen(!isOpen)}
        style={{ flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44, marginBottom: 8 }}
      >
        <GenericText colors={colors} text={langText.fees_and_notes} fontSize={16} fontWeight="600" />
        <View style={{ flex: 1 }}>
          <GenericText
            colors={colors}
            text={`(${langText.Optional})`}
            fontSize={16}
            fontWeight="600"
            styles={{ opacity: 0.5 }}
          />
        </View>
        <Icon
          image={ImageUri.addIconPlus}
          size={20}
          tintColor={colors.primaryText}
          style={{ transform: [{ rotate: isOpen ? '45deg' : '0deg' }] }}
        />
      </Tap>
      {isOpen && (
        <>
          <SimpleInputField
            testID="transaction_fees"
            label={langText.Fees}
            placeholder="0.00"
            rightText="USD"
            keyboardType="numeric"
            value={form.fees}
            onChangeText={(text) => change({ fees: sanitizeNumericInput(text) })}
          />
          <SimpleInputField
            testID="transaction_notes"
            label={langText.Notes}
            placeholder={langText.enter_notes}
            multiline
            value={form.notes}
            onChangeText={(text) =>
              change({ notes: handleInputWithLimit(text, MAX_TRANSACTION_NOTES_LENGTH, langText).limitedValue })
            }
          />
        </>
      )}
    </>
  );
}
