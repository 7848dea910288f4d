/*
 * Renders the input components in labelled groups, with enough local state to try out the
 * interactive ones. Name, address and amount are controlled values: the field shows the state and
 * its change handler writes the typed text back. The contact field combines two other states, one
 * for whether its menu is open and one for the picture that the menu's options put in as its right
 * icon. The remaining fields have a fixed value or none, and are there for their look.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useTheme } from '../../atoms/useTheme';
import { MainInput } from '../../inputs/MainInput';
import { MainInputField } from '../../inputs/MainInputField';
import { SimpleInputField } from '../../inputs/SimpleInputField';
import { TokenAmountInput } from '../../inputs/TokenAmountInput';
import { Shown } from '../Shown';

/**
 * Both the initial value of the address field and the value that its right icon puts back, so
 * pressing the icon after an edit restores this text.
 */
const address = '0x9A3eB70c51D8f42E6b1C7d05a8F392cE4d6071Ba';

export function Fields() {
  const { colors } = useTheme();
  const [name, setName] = useState('');
  const [to, setTo] = useState(address);
  // Kept as text, not as a number, so that half-typed input such as '1.' survives the next render.
  // Turned into a number and back, it would lose its point while being typed.
  const [amount, setAmount] = useState('');
  const [isOpen, setOpen] = useState(false);
  // The state's type is inferred from this first picture. `avatar` takes it over through `typeof
  // picture`, so a source offered in the menu has to fit it too.
  const [picture, setPicture] = useState(ImageUri.maleUserIcon);
  // Builds one option of the contact menu. The source is used twice: as the option's own picture
  // and, through the closure, as the one that a press puts in the field. Both options get the same
  // test id, so a test has to tell them apart by title or position.
  const avatar = (source: typeof picture, title: string) => ({
    source,
    name: title,
    testId: 'avatar',
    // Changes the picture and leaves `isOpen` alone. Closing the menu is up to the field, which is
    // given `setOpen` for it.
    onPress: () => setPicture(source),
  });
  return (
    <>
      <Shown as="MainInputField: empty, refused">
        <MainInputField
          colors={colors}
          label="Name"
          value={name}
          onChangeText={setName}
          testID="name"
          leftIcon={ImageUri.walletIcon}
        />
        <MainInputField colors={colors} label="Code" value="ABC1" smallCorner style={{ borderColor: colors.redText }} />
      </Shown>
      <Shown as="MainInputField: an address, a menu, a note">
        <MainInputField
          colors={colors}
          label="Address"
          value={to}
          onChangeText={setTo}
          multiline
          smallCorner
          rightIcon={ImageUri.qRCode}
          rightAction={() => setTo(address)}
          testID="address"
        />
        <MainInputField
          colors={colors}
          label="Contact"
          smallCorner
          rightIcon={picture}
          rightIconNoTint
          rightIconRounded
          rightIconOptions={[avatar(ImageUri.maleUserIcon, 'Man'), avatar(ImageUri.femaleUserIcon, 'Woman')]}
          menuOpen1={isOpen}
          setMenuOpen1={setOpen}
          testID="contact"
        />
        <MainInputField colors={colors} label="Note" multiline alignTop smallCorner textBoxHeight={100} testID="note" />
      </Shown>
      <Shown as="MainInput: with a unit, numeric">
        <MainInput label="0.0" keyBoardType="numeric" rightText="USDC" smallCorner testID="numeric" />
      </Shown>
      <Shown as="SimpleInputField">
        <View style={{ width: '90%' }}>
          <SimpleInputField
            colors={colors}
            label="Price per token"
            placeholder="0.00"
            keyboardType="decimal-pad"
            rightText="USD"
            testID="price"
          />
          <SimpleInputField
            colors={colors}
            label="Date"
            value="22-12-2026"
            rightIcon={ImageUri.calenderIcon}
            rightIconPress={() => undefined}
            onPress={() => undefined}
          />
        </View>
      </Shown>
      <Shown as="TokenAmountInput, SwapListWithInput">
        <View style={{ width: '90%', gap: 12 }}>
          <TokenAmountInput
            colors={colors}
            label="From"
            button={{
              img: ImageUri.ethLogo,
              imgS: ImageUri.ethLogo,
              t1: 'ETH',
              t1Action: () => undefined,
              t2: '$3,412.5',
              t3Value: amount,
              t3ChangeText: setAmount,
              t3TestId: 'swap_amount',
              t4: '1.8424 ETH',
              // Writes the same state as typing does. The unit shown in `t4` is left out, since
              // `amount` is the editable text: '1.8424 ETH' is filled in as '1.8424'.
              maxAction: () => setAmount('1.8424'),
              tearDropLabel: 'EVM',
            }}
          />
          <TokenAmountInput
            colors={colors}
            label="To"
            button={{
              img: ImageUri.bitcoinLogo,
              t1: 'BTC',
              t2: '$97,240',
              t3Value: '0.064',
              t3ChangeText: setAmount,
              isEditable: false,
              t4: '$6,287',
            }}
          />
        </View>
      </Shown>
    </>
  );
}
