/*
 * Offers two wallet types as a pair of radio rows, each in a list of its own. The choice itself
 * belongs to the caller: a press on a row reports it, and the radios change once `isSmartWallet`
 * comes back with the new value. Which explanations are open is kept here, apart from the choice.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '../atoms/GenericText';
import { useTheme } from '../atoms/useTheme';
import { MainList } from './MainList';

export interface WalletTypeSelectorProps {
  /**
   * Both radios are derived from this one value, so exactly one of them is checked.
   */
  isSmartWallet: boolean;
  setIsSmartWallet: (isSmart: boolean) => void;
  subHeading?: boolean;
}

/**
 * Appended to the translated note as it stands, in every language.
 */
const withoutSmartWallets = 'Fantom, Cronos';

/** The choice between a smart and a traditional wallet. A press on a title explains that kind. */
export function WalletTypeSelector({ isSmartWallet, setIsSmartWallet, subHeading = true }: WalletTypeSelectorProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // Each explanation has its own flag, so both can be open at once, and opening one leaves the
  // other as it is.
  const [isSmartOpen, setSmartOpen] = useState(false);
  const [isTraditionalOpen, setTraditionalOpen] = useState(false);
  const row = { heightFlexible: true, tintMainImg: colors.primaryText, tintRightIcon: colors.primaryText };
  const radio = (isChosen: boolean) => (isChosen ? ImageUri.radioChecked : ImageUri.radioUnchecked);
  return (
    <View style={{ width: '90%', gap: 8, marginVertical: 32 }}>
      {subHeading && (
        <GenericText colors={colors} text={fluent(`${langText.Select} ${langText.wallet_type}`)} fontSize={12} />
      )}
      <MainList
        maxWidthPer={100}
        list={[
          {
            ...row,
            img: radio(isSmartWallet),
            t1: fluent(`${langText.Smart} ${langText.Wallet}`),
            // Separate from the row's `action`, which makes the choice: this one just shows or
            // hides the note in `t2`.
            t1Action: () => setSmartOpen(!isSmartOpen),
            t2: isSmartOpen ? `${langText.smart_wallet_note}: ${withoutSmartWallets}.` : '',
            icon: ImageUri.verifiedIcon,
            // Sets a fixed value instead of toggling, so pressing the chosen row again can't
            // switch to the other type.
            action: () => setIsSmartWallet(true),
            testId: 'wallet_type_smart',
          },
        ]}
      />
      <MainList
        maxWidthPer={100}
        list={[
          {
            ...row,
            img: radio(!isSmartWallet),
            t1: fluent(`${langText.Traditional} ${langText.Wallet}`),
            t1Action: () => setTraditionalOpen(!isTraditionalOpen),
            t2: isTraditionalOpen ? langText.traditional_wallet_note : '',
            icon: ImageUri.accountWallet,
            action: () => setIsSmartWallet(false),
            testId: 'wallet_type_traditional',
          },
        ]}
      />
    </View>
  );
}
