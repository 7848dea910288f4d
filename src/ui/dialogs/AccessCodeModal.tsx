/*
 * Shows a pad of nine digit keys in a dialog and hands each pressed digit to the caller. It
 * neither collects the digits nor compares them with a code. The caller also owns `visible`, so
 * neither a digit nor Cancel closes the dialog by itself.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { useTheme } from '../atoms/useTheme';
import { GridFlatList } from '../lists/GridFlatList';
import { BaseModal } from './BaseModal';

/**
 * There is no 0, so a code that contains one can't be entered here. Nine keys fill the three
 * columns evenly.
 */
const digits = ['1', '2', '3', '4', '5', '6', '7', '8', '9'];

interface AccessCodeModalProps {
  visible: boolean;
  onDigit: (digit: string) => void;
  onCancel: () => void;
}

/** Asks for the access code to staging: `<AccessCodeModal {...useStagingUpdate().securityModal} />`. */
export function AccessCodeModal({ visible, onDigit, onCancel }: AccessCodeModalProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const keys = digits.map((name) => ({
    name,
    imgCenter: true,
    testId: `access_code_${name}`,
    // Passes one digit per press, as a string, so the caller has to keep the order.
    action: () => onDigit(name),
  }));
  return (
    <BaseModal
      colors={colors}
      isVisibleModal={visible}
      icon={ImageUri.swapNewIcon}
      title="Switch to Staging"
      description="You are about to switch to staging environment. In staging environment testnet balance is shown. Some functionality will not be available."
      customElement={
        <View style={{ width: '80%' }}>
          <GridFlatList colors={colors} grid={keys} columns={3} backgroundColor={colors.orangeText} />
        </View>
      }
      negative={langText.Cancel}
      onPressNegative={onCancel}
      onPressNegativeTestId="access_code_cancel"
    />
  );
}
