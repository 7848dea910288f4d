/*
 * Lets the user pick one choice of a proposal and the number of votes to give it, then sends both
 * to the voter contract. The votes left are the user's weight minus what has already been used,
 * and every amount is checked against them. Checks run on submit rather than while typing; a
 * refusal appears under the field and as a toast, and the next change to either input clears it. A
 * write starts only after all checks have passed.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { currentWallet } from '#/foundation/appState';
import { pictureSource } from '#/foundation/display';
import { CoinType } from '#/foundation/enums';
import { Decimal } from '#/foundation/format/decimal';
import { numAdj } from '#/foundation/format/numbers';
import { fromCoin } from '#/foundation/format/units';
import { useChain } from '#/foundation/services/useChain';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { figure } from '#/ui/atoms/figure';
import { GenericText } from '#/ui/atoms/GenericText';
import { MainContainer } from '#/ui/frame/MainContainer';
import type { Option } from '#/ui/inputs/OptionsSelector';
import { ErrorText } from '#/ui/inputs/ErrorText';
import { SwapListWithInput } from '#/ui/inputs/SwapListWithInput';
import { underMenu } from '#/ui/inputs/underMenu';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useStakingWrite } from '../contracts/useStakingWrite';
import { writeOptions } from '#/chains/payOnce';
import { amountProblem, typedKOVA } from '../lib/amounts';
import { roundedMax } from '../lib/previews';
import { SelectInput } from '../parts/SelectInput';

/**
 * The keys are the values that `amountProblem` can return, so its result looks up the message
 * directly. A new kind of problem needs an entry here.
 */
const problems = {
  missing: 'Vote amount is required',
  'low balance': 'Vote amount is greater than your balance',
};

/** Form for a vote: the choice, and how much weight to use. */
export default function VEXAVote({ navigation, route }: ScreenProps<'VEXA_VOTE'>) {
  const { langText } = useLang();
  const { allChainsServer } = useChain();
  const { write, isBusy } = useStakingWrite();
  const [wallet] = useState(currentWallet);
  // The option's value is the choice's `contractIndex`, not its position in the menu.
  const [choice, setChoice] = useState<Option<number>>();
  /** Max sends all votes that are left, exactly, though the field shows a rounded number. */
  const [{ amount, isMax }, setAmount] = useState({ amount: '', isMax: false });
  // Written on submit and emptied by each input handler, so a message never outlasts the entry it
  // was about.
  const [error, setError] = useState('');
  // Follows the choice menu, so that the amount field beneath it can be styled to sit under the
  // open list.
  const [isMenuOpen, setMenuOpen] = useState(false);

  const { userWeight = '0', participation = '0', selectedProposal: proposal } = route.params ?? {};
  // Subtracted as decimals to avoid floating-point errors, then turned back into text for the
  // checks and the conversion. A weight of '10.5' with a participation of '4' leaves '6.5'.
  const votesLeft = new Decimal(userWeight).minus(participation).toFixed();

  // The button stays enabled with incomplete input, so that a tap can explain what is wrong.
  const handleSubmitVote = () => {
    // From here on, the check and the contract call both use `votes`, never the field's text
    // directly, so after Max the rounded number isn't what gets checked or sent.
    const votes = isMax ? votesLeft : amount;
    const problem = amountProblem(votes, votesLeft);
    // A missing choice is reported first, and the amount's problem only once a choice is made. The
    // result is undefined when both are fine, which also empties the old message below.
    const refusal = choice ? problem && problems[problem] : 'Choice is required';
    setError(refusal ?? '');
    if (refusal) showToast(refusal, 'long');
    // The index is compared with undefined because 0 must pass as an index; a plain truth test
    // would stop a vote on that proposal.
    if (refusal || !choice || proposal?.contractIndex === undefined || !wallet) return;
    // The order is proposal, choice, votes. All three are BigInt, so a mix-up would pass the type
    // check. Only the votes go through `fromCoin`, since the other two are plain indexes.
    const args = [BigInt(proposal.contractIndex), BigInt(choice.value), BigInt(fromCoin(votes))] as const;
    void write(
      { wallet, description: 'voting', send: ({ voter }) => voter.write('vote', args, writeOptions) },
      langText.vexa_vote_success_note,
    );
  };
  const subject = fluent(`${langText.Vote} ${langText.For} #`, figure(proposal?.title));
  // Choices without a `contractIndex` are dropped from the menu, as they couldn't be sent. With
  // the indexes 0, undefined and 2, the menu offers the first and third choices, with the values 0
  // and 2.
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: 'VEXA',
        mainHeading: langText.vote_for_proposal,
        subHeading: subject,
      }}
      loadingSoft={isBusy}
      content={
        <View style={{ width: '100%', alignItems: 'center' }}>
          <SelectInput
            testID="vote_choice"
            placeholder="Vote Choice"
            zIndex={999}
            options={proposal?.choices.flatMap(({ content, contractIndex }) =>
              contractIndex === undefined ? [] : { label: content, value: contractIndex },
            )}
            value={choice}
            onChange={(option) => {
              setChoice(option);
              setError('');
            }}
            onToggle={setMenuOpen}
          />
          <GenericText text={langText.set_vote_amount} fontSize={16} fontWeight="800" styles={{ marginVertical: 12 }} />
          <SwapListWithInput
            img={ImageUri.vexaVKOVAIcon}
            imgS={pictureSource(allChainsServer[CoinType.SMARTCHAIN]?.icon)}
            t1={fluent(`vKOVA ${langText.Token}`)}
            t2="BNB"
            t3TestId="vote"
            t3Value={amount}
            t3ChangeText={(text) => {
              // Typing must switch `isMax` off, or submitting would still send all the votes left
              // instead of the typed number.
              setAmount({ amount: typedKOVA(text), isMax: false });
              setError('');
            }}
            t4={fluent(`${langText.Balance}: ${numAdj.c(votesLeft)}`)}
            maxAction={() => {
              // The text and the flag share one state value, so they always change together.
              setAmount({ amount: roundedMax(votesLeft), isMax: true });
              setError('');
            }}
            // With a `zIndex`, the field keeps the focus when the list opens.
            style={[{ zIndex: 0 }, underMenu(isMenuOpen)]}
          />
          <ErrorText testId="vote_error" text={error} fontSize={12} styles={{ marginTop: 8 }} />
        </View>
      }
      footerButtons={{
        main: {
          text: isBusy ? langText.in_progress : langText.submit_vote,
          disabled: isBusy,
          action: handleSubmitVote,
          testId: 'vote_confirm',
        },
      }}
    />
  );
}
