/*
 * Renders list rows in many variants. A row is a plain object in the `list` of a `MainList`, and
 * its fields say what it shows, from a title and picture to buttons or a number input.
 * `TokenButton` fits in because it is called as a function and its result is used as such an
 * object; it isn't written as an element. Only the row with the number input has state, which its
 * typing and its two icons share.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useTheme } from '../../atoms/useTheme';
import { MainList } from '../../lists/MainList';
import { TokenButton } from '../../lists/TokenButton';
import { ether, holdings } from '../samples';
import { Shown } from '../Shown';

const nothing = () => undefined;

/**
 * Samples are varied by spreading them into new objects, as with `fade` for the second holding and
 * `tokenType` for `ether`. Setting these fields on the samples themselves would change them for
 * the other sections that import them.
 */
export function Rows() {
  const { colors } = useTheme();
  // Kept as text because the input shows and edits text. It is turned into a number only to count
  // and to compare with 0.
  const [amount, setAmount] = useState('3');
  // Adds `by` to the number and stores the result as text again: '3' with -1 becomes '2'. Empty
  // text counts as 0, so adding 1 to it gives '1'. The amount is the one from the current render,
  // so two calls before the next render would count as one.
  const change = (by: number) => setAmount(String(Number(amount) + by));
  // Common fields of the rows in the lower list. Each row spreads it first, so a field that a row
  // sets itself would win over the one from here.
  const tint = { imgNotRound: true, tintMainImg: colors.primaryText, action: nothing };
  return (
    <>
      <Shown as="ListButton: ready, not available, a heading">
        <MainList
          list={[
            ...holdings.slice(0, 1),
            { ...holdings[1], fade: true },
            { t1: 'Sent From', t1Dashed: true, heightFlexible: true, borderTop: true },
            {
              img: ImageUri.walletIcon,
              tintMainImg: colors.primaryText,
              t1: 'Everyday',
              t2: '0x4c81f7E2a9...4c63F5eb9f21',
              icon: ImageUri.forwardArrowIcon,
              iconRTL: true,
              iconNotRound: true,
              tintRightIcon: colors.primaryText,
              action: nothing,
            },
          ]}
        />
      </Shown>
      <Shown as="TokenButton: with and without its balance, of no use here">
        <MainList
          list={[
            TokenButton({ colors, token: ether, allChainsServer: {} }),
            TokenButton({ colors, token: ether, allChainsServer: {}, showBalance: false }),
            TokenButton({
              colors,
              token: { ...ether, tokenType: 'CUSTOM' },
              allChainsServer: {},
              disableCustom: 'Not for custom tokens',
            }),
          ]}
        />
      </Shown>
      <Shown as="ListButton: lower rows with chips and switches">
        <MainList
          buttonsHeight={40}
          list={[
            {
              ...tint,
              img: ImageUri.walletsIcon,
              t1: 'Wallets',
              icon: ImageUri.arrowForwardSmall,
              iconRTL: true,
              iconNotRound: true,
              tintRightIcon: colors.primaryText,
            },
            { ...tint, img: ImageUri.currencyIcon, t1: 'Currency', rLabel: { text: 'USD $', labelBG: colors.labelBG } },
            { ...tint, img: ImageUri.languageIcon, t1: 'Language', t4: 'English' },
            { ...tint, img: ImageUri.keyIcon, t1: 'Security', icon: ImageUri.enabledIcon, iconFullSize: true },
          ]}
        />
      </Shown>
      <Shown as="ListButton: changes, a middle column, buttons, a number">
        <MainList
          list={[
            {
              img: ImageUri.bitcoinLogo,
              t1: 'BTC',
              label: 'Halal',
              labelBG: colors.greenText,
              t3: '$ 97,240',
              t4: '0.42 %',
              t4Img: ImageUri.arrowNorthEast,
              t4Color: colors.greenText,
              t4ImgColor: colors.greenText,
            },
            {
              img: ImageUri.ethLogo,
              t1: 'ETH',
              label: 'Non Compliant',
              labelBG: colors.redText,
              t3: '$ 3,412',
              t4: '-0.86 %',
              t4Img: ImageUri.arrowSouthEast,
              t4Color: colors.redText,
              t4ImgColor: colors.redText,
            },
            {
              img: ImageUri.ethLogo,
              t1: 'ETH',
              tMiddle: '12 %',
              tMiddleIcon: ImageUri.arrowPointUp,
              t5Color: colors.greenText,
              t3: '1.8',
            },
            {
              t1: 'Buttons',
              buttons: [
                { icon: ImageUri.editIcon, action: nothing },
                { icon: ImageUri.deleteIconSmall, action: nothing },
              ],
            },
            {
              t1: 'Weight',
              rInput: {
                inputValue: amount,
                inputChangeText: setAmount,
                keyboardType: 'numeric',
                leftIcon: ImageUri.minusIcon,
                // The limit is in `lIconDisabled`, not in `change`, which would count below zero.
                // With '1' shown, a press gives '0'; then 0 <= 0 holds and the icon is marked as
                // disabled.
                lIconAction: () => change(-1),
                lIconDisabled: Number(amount) <= 0,
                rightIcon: ImageUri.addIcon,
                // Has no limit, unlike the left icon, so the number can grow with each press.
                rIconAction: () => change(1),
              },
            },
            {
              t1: 'Large title',
              t1Large: true,
              t1Action: nothing,
              t2: 'Underlined',
              t2Underline: true,
              t2Action: nothing,
            },
          ]}
          showSearch={false}
        />
      </Shown>
    </>
  );
}
