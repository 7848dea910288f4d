import { View } from 'react-native';
import { useContacts } from '#/foundation/services/useContacts';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { GenericText } from '#/ui/atoms/GenericText';
import type { ThemeColors } from '#/ui/atoms/themes';
import { FullAddress } from '../confirm/FullAddress';
import { payeeOf } from '../lib/payee';
import type { Fact } from './lib/facts';

interface FactsProps {
  colors: ThemeColors;
  facts: readonly Fact[];
  testID?: string;
}

/** Rows of facts about a request, on which the user decides. */
export function Facts({ colors, facts, testID }: FactsProps) {
  if (facts.length === 0) return null;
  return (
    <View
      testID={testID}
      style={{
        width: '100%',
        gap: 12,
        marginTop: 12,
        padding: 12,
        borderWidth: 1,
        borderRadius: 12,
        borderColor: colors.listBorder,
      }}
    >
      {facts.map((fact, index) => (
        // Typed data can have the same field twice, so the index is the key.
        <FactRow key={index} colors={colors} fact={fact} />
      ))}
    </View>
  );
}

function FactRow({ colors, fact }: { colors: ThemeColors; fact: Fact }) {
  const { label, value, look, depth } = fact;
  if (look === 'note') return <GenericText colors={colors} text={value} fontSize={14} fontWeight="600" />;
  const isLarge = look === 'amount' || look === 'alarm';
  const title = (
    <GenericText colors={colors} text={label} fontSize={isLarge ? 16 : 14} fontWeight={value ? '600' : '800'} />
  );
  if (look === 'text') {
    return (
      <View style={{ gap: 4 }}>
        {title}
        <GenericText colors={colors} text={value} fontSize={14} fontWeight="800" />
      </View>
    );
  }
  // The labels of typed data are the dApp's. However long one is, its value stays beside it.
  const wraps = isLarge && depth === undefined;
  // Addresses and "Unlimited" don't break there, so their labels do.
  const isWhole = !wraps && look !== undefined;
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: wraps ? 'center' : undefined,
        // A long amount wraps onto a line of its own, as neither it nor its label may break inside.
        flexWrap: wraps ? 'wrap' : undefined,
        justifyContent: 'space-between',
        gap: 12,
        marginStart: Math.min(depth ?? 0, 4) * 12,
      }}
    >
      <View style={{ flexShrink: isWhole ? 1 : 0, maxWidth: value ? '60%' : '100%' }}>{title}</View>
      {look === 'address' ? (
        <Party colors={colors} address={value} />
      ) : (
        <GenericText
          colors={colors}
          text={value}
          color={look === 'alarm' ? colors.redText : undefined}
          fontSize={isLarge ? 18 : 14}
          fontWeight="800"
          left={false}
          // In browsers, a long word would otherwise run over the edge.
          styles={{ flexShrink: isWhole ? 0 : 1, minWidth: 0, marginStart: 'auto' }}
        />
      )}
    </View>
  );
}

/** A whole address, with the name of the contact or own wallet that has it. */
function Party({ colors, address }: { colors: ThemeColors; address: string }) {
  const { contactList } = useContacts();
  const { allWallets } = useUserWallet();
  const { contact, wallet } = payeeOf(address, contactList, allWallets);
  return (
    <View>
      <GenericText
        colors={colors}
        text={contact?.n ?? wallet?.name}
        fontSize={14}
        fontWeight="800"
        // As wide as the address. Otherwise a long name would leave no room for the label.
        styles={{ maxWidth: 150 }}
      />
      <FullAddress colors={colors} address={address} />
    </View>
  );
}
