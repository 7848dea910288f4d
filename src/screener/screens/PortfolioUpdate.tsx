/*
 * Holds one form for two jobs: with a portfolioId in the route it edits that portfolio, without
 * one it starts a new one. Submitting leads to one of three paths: an update, the creation of a
 * custom portfolio, or the wallet import screen, which takes the title and description along. The
 * first two save through the API and then make the portfolio the open one in the shared context,
 * while the third clears that context. All inputs share a single form object, so each change
 * copies it and replaces one field.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import {
  CUSTOM_PORTFOLIO_TYPE,
  IMPORTED_PORTFOLIO_TYPE,
  portfolioImportOptions,
  PureviaAppName,
  WALLET_PORTFOLIO_TYPE,
} from '#/foundation/constants';
import { handleInputWithLimit } from '#/foundation/inputs';
import type { PortfolioType } from '#/foundation/records/screener';
import { ROOT } from '#/foundation/routes';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainInputField } from '#/ui/inputs/MainInputField';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useVisits } from '#/ui/navigation/useVisits';
import { PORTFOLIO_DESCRIPTION_MAX_LENGTH, PORTFOLIO_NAME_MAX_LENGTH } from '../portfolio/lib/limits';
import { usePortfolioAPI } from '../portfolio/usePortfolioAPI';
import { deselectPortfolio, setPortfolioContext } from '../portfolio/usePortfolioContext';

/** Stands for an empty description, as the server would keep the old one. */
const noDescription = '_';

/** Names a portfolio. For a new one, the user also chooses whether it follows wallets or is kept by hand. */
export default function PortfolioUpdate({ navigation, route }: ScreenProps<'PUREVIA_CREATE_PORTFOLIO'>) {
  const { portfolioId, portfolioName = '', portfolioDescription = '', portfolioType } = route.params ?? {};
  const { langText } = useLang();
  const { createPortfolio, updatePortfolio } = usePortfolioAPI();
  const { alone, isBusy } = useAlone();
  // When editing, this holds the present name and description, so the form opens filled in. The
  // type is just the preselected choice for a new portfolio and isn't sent with an update.
  const empty = {
    name: portfolioName,
    description: portfolioDescription,
    type: IMPORTED_PORTFOLIO_TYPE as PortfolioType,
  };
  const [form, setForm] = useState(empty);
  // Coming back after creating a portfolio starts a new one.
  const visits = useVisits();
  const [visit, setVisit] = useState(visits);
  // Adjusts state during render, which makes React render again at once; storing visits first
  // stops the repetition. An edit in progress keeps its text across visits, since only a new
  // portfolio is reset.
  if (visit !== visits) {
    setVisit(visits);
    if (!portfolioId) setForm(empty);
  }
  const { Portfolio, Created, Updated, Successfully, Unavailable } = langText;
  // The trimmed copies are what gets checked and sent, while the inputs keep the raw text. A name
  // of blanks gives "" and so disables the button.
  const title = form.name.trim();
  const description = form.description.trim();

  async function update(id: number): Promise<void> {
    const { answer, error } = await updatePortfolio({ id, title, description: description || noDescription });
    // Success is judged by a portfolio id in the answer. Without one, the user gets the error as a
    // toast and stays on the form with the input intact.
    if (!answer?.portfolio?.id) return showToast(error ?? Unavailable);
    showToast(fluent(`${Portfolio} ${Updated} ${Successfully}`));
    // Puts the new title into the context, so screens that read the name there don't keep the old
    // one. The edited portfolio also becomes the open one.
    setPortfolioContext({
      portfolioId: id,
      portfolioName: title,
      portfolioType: portfolioType ?? CUSTOM_PORTFOLIO_TYPE,
      accountId: undefined,
    });
    // The toast and the context change apply even if the user has moved on; only the step back is
    // skipped, as it would close a different screen.
    if (navigation.isFocused()) Navigation.goToBack(navigation);
  }
  async function createCustom(): Promise<void> {
    const { answer, error } = await createPortfolio({
      type: CUSTOM_PORTFOLIO_TYPE,
      title,
      ...(description && { description }),
    });
    const id = answer?.portfolio?.id;
    if (!id) return showToast(error ?? Unavailable);
    showToast(fluent(`${Portfolio} ${Created} ${Successfully}`));
    // Must come before the navigation below, which passes no portfolio id: the new portfolio is
    // made known through the context alone.
    setPortfolioContext({
      portfolioId: id,
      portfolioName: title,
      portfolioType: CUSTOM_PORTFOLIO_TYPE,
      accountId: undefined,
    });
    // The user may have left the screen meanwhile.
    if (!navigation.isFocused()) return;
    Navigation.goToPortfolioAssetSelect(navigation, {
      isFrom: ROOT.PUREVIA_CREATE_PORTFOLIO,
      returnRoute: ROOT.PUREVIA_PORTFOLIO_DASHBOARD,
    });
  }
  async function submit(): Promise<void> {
    // This test has to come first. The setup choice is hidden while editing, so form.type remains
    // the imported type, and without this line an edit would go on to the wallet import.
    if (portfolioId) return update(portfolioId);
    if (form.type === CUSTOM_PORTFOLIO_TYPE) return createCustom();
    // The portfolio is created with its first wallet, so none may be open by then.
    deselectPortfolio();
    Navigation.goToPortfolioImportWallet(navigation, {
      isFrom: ROOT.PUREVIA_CREATE_PORTFOLIO,
      returnRoute: ROOT.PUREVIA_PORTFOLIO_DASHBOARD,
      portfolioTitle: title,
      portfolioDescription: description,
    });
  }

  const verb = portfolioId ? langText.Update : langText.Create;
  // The button says Next for a new portfolio because another screen follows, either for assets or
  // for a wallet.
  const caption = portfolioId ? langText.Update : langText.Next;
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        prefixHeading: PureviaAppName,
        mainHeading: fluent(`${verb} ${Portfolio}`),
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
      }}
      footerButtons={{
        main: {
          text: isBusy ? langText.Loading : caption,
          testId: 'portfolio_submit',
          disabled: isBusy || !title,
          // alone provides isBusy, which disables the button and changes its text while the
          // request runs. The promise is dropped on purpose, since submit reports failed answers
          // by toast.
          action: () => void alone(submit),
        },
      }}
      content={
        <>
          <Section text={fluent(`${Portfolio} ${langText.Name}`)}>
            <MainInputField
              testID="portfolio_name"
              label={fluent(`${langText.Add} ${Portfolio} ${langText.Name}`)}
              maxWidthPer={100}
              value={form.name}
              onChangeText={(text) => {
                // Only leading blanks are removed while typing. Trimming the end too would swallow
                // the space after "My" before "My Fund" could be completed. The limit is applied
                // first, so leading blanks are still part of the text it receives.
                const { limitedValue } = handleInputWithLimit(text, PORTFOLIO_NAME_MAX_LENGTH, langText);
                setForm({ ...form, name: limitedValue.trimStart() });
              }}
            />
          </Section>
          <Section text={`${langText.Description} (${langText.Optional})`}>
            <MainInputField
              testID="portfolio_description"
              label={fluent(`${langText.Add} ${Portfolio} ${langText.Description}`)}
              maxWidthPer={100}
              multiline
              alignTop
              textBoxHeight={100}
              style={{ borderRadius: 27 }}
              value={form.description}
              onChangeText={(text) => {
                const { limitedValue } = handleInputWithLimit(text, PORTFOLIO_DESCRIPTION_MAX_LENGTH, langText);
                // Kept exactly as limited, including leading blanks and line breaks; trimming
                // waits until the text is sent.
                setForm({ ...form, description: limitedValue });
              }}
            />
          </Section>
          {!portfolioId && (
            <Section text={fluent(`${langText.Import} ${langText.Setup}`)}>
              <Setup type={form.type} choose={(type) => setForm({ ...form, type })} />
            </Section>
          )}
        </>
      }
    />
  );
}

/**
 * Gives the form's parts the same width and caption style. The inputs and the list inside set
 * maxWidthPer to 100, as the 90% is already applied here.
 */
function Section({ text, children }: { text: string; children: React.ReactNode }) {
  const { colors } = useTheme();
  return (
    <View style={{ width: '90%', gap: 12 }}>
      <GenericText colors={colors} text={text} fontSize={16} fontWeight="800" />
      {children}
    </View>
  );
}

/**
 * Keeps no state: the checked row follows type, and a press reports the new one through choose.
 */
function Setup({ type, choose }: { type: PortfolioType; choose: (type: PortfolioType) => void }) {
  const { colors } = useTheme();
  return (
    <MainList
      testId="portfolio_setup"
      maxWidthPer={100}
      list={portfolioImportOptions.map(({ label, value, description }) => {
        // The options use their own values, while the form stores portfolio types: the wallet
        // option stands for the imported type, and any other for the custom type. A new form
        // starts as imported, so the wallet row is checked first. Two options mapped to the same
        // type would both appear checked.
        const own = value === WALLET_PORTFOLIO_TYPE ? IMPORTED_PORTFOLIO_TYPE : CUSTOM_PORTFOLIO_TYPE;
        const isChosen = own === type;
        return {
          t1: label,
          label: description,
          icon: isChosen ? ImageUri.radioChecked : ImageUri.radioUnchecked,
          iconSize: 20,
          tintRightIcon: colors.primaryText,
          action: () => choose(own),
        };
      })}
    />
  );
}
