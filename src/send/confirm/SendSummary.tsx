/*
 * Shows who pays whom and how much, for a last look before the swipe. The addresses and amounts
 * come from one `Payment`, while `describe` turns the payee into the name, kind and picture that
 * `Row` lays out. Sender and recipient appear with their full address next to any name, so a
 * familiar name doesn't hide where the money goes.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { hexToRgbaColor, pictureSource } from '#/foundation/display';
import { exactAmount, numAdj } from '#/foundation/format/numbers';
import { findUserAvatar } from '#/foundation/rules/contacts';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import type { ContactEntry, WalletDetail } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { ButtonImgGroup } from '#/ui/atoms/ButtonImgGroup';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { inkOn, largeContrast } from '#/ui/atoms/readable';
import type { ThemeColors } from '#/ui/atoms/themes';
import { useIsLow } from '#/ui/frame/useSafeArea';
import { useEntry } from '#/ui/frame/useEntry';
import type { Payee } from '../lib/payee';
import type { Payment } from '../lib/payment';
import { FullAddress } from './FullAddress';

interface SendSummaryProps {
  colors: ThemeColors;
  wallet: WalletDetail;
  payment: Payment;
  payee: Payee;
  /** The symbol of the token. */
  symbol: string;
}

/** The payment that the user is about to confirm: sender, recipient and amount. */
export function SendSummary({ colors, wallet, payment, payee, symbol }: SendSummaryProps) {
  const { ownAddress, recipientAddress, coinAmount, fiatAmount } = payment;
  const { langText } = useLang();
  const { curSign } = useCur();
  const isLow = useIsLow();
  const { listBorder, shadedBG, primaryText } = colors;
  const entry = useEntry(true, langText.payment_summary);
  // An empty `fiatAmount` becomes 0.00, so that the line doesn't end right after the currency
  // sign.
  const worth = fiatAmount ? numAdj.c(fiatAmount) : '0.00';
  return (
    <View
      {...entry}
      testID="send_summary"
      style={{
        width: '90%',
        gap: isLow ? 12 : 24,
        padding: 12,
        paddingBottom: 8,
        borderWidth: 1,
        borderRadius: 12,
        borderColor: listBorder,
        backgroundColor: shadedBG,
      }}
    >
      <Row
        colors={colors}
        title={fluent(`${langText.Send} ${langText.From}`)}
        address={ownAddress}
        name={wallet.name}
        kind={langText.Wallet}
        picture={<WalletPicture colors={colors} wallet={wallet} />}
      />
      <Row colors={colors} title={langText.send_to} address={recipientAddress} {...describe(payee, colors, langText)} />
      <Row
        colors={colors}
        title={langText.Amount}
        name={`${symbol} ${exactAmount(coinAmount)}`}
        kind={`≈ ${curSign}${worth}`}
      />
      <View style={{ height: 1, marginTop: -8, backgroundColor: primaryText }} />
    </View>
  );
}

/**
 * The three words that `describe` needs, so it can take `langText` as an argument and stay a plain
 * function without hooks.
 */
type Kinds = Record<'Contact' | 'Wallet' | 'Address', string>;

/**
 * The result is spread into `Row`, so its keys must match the props there. A contact comes before
 * a wallet: if the payee has both, the contact's name and picture are shown.
 */
function describe({ contact, wallet }: Payee, colors: ThemeColors, { Contact, Wallet, Address }: Kinds) {
  if (contact) {
    return { name: contact.n, kind: Contact, picture: <ContactPicture colors={colors} contact={contact} /> };
  }
  if (wallet) return { name: wallet.name, kind: Wallet, picture: <WalletPicture colors={colors} wallet={wallet} /> };
  // For an unknown recipient, `Row` gets neither name nor picture, and the address on the left is
  // all there is to compare.
  return { kind: Address };
}

interface RowProps {
  colors: ThemeColors;
  title: string;
  /**
   * Left out for the amount, which has only a title on this side.
   */
  address?: string;
  name?: string;
  kind: string;
  picture?: ReactNode;
}

/**
 * The left column never shrinks, so the lines of the address keep their width. The right column
 * gives way instead when a name is long.
 */
const Row = ({ colors, title, address, name, kind, picture }: RowProps) => (
  <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 }}>
    <View style={{ flexShrink: 0 }}>
      <GenericText colors={colors} text={title} fontSize={16} fontWeight="800" />
      {address && <FullAddress colors={colors} address={address} />}
    </View>
    <View style={{ flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: 8 }}>
      <View style={{ flexShrink: 1, alignItems: 'flex-end' }}>
        <GenericText colors={colors} text={name} fontSize={16} fontWeight="800" left={false} />
        <GenericText colors={colors} text={kind} left={false} />
      </View>
      {picture}
    </View>
  </View>
);

const size = 32;
/**
 * A radius as large as the side is more than the half that a full circle needs. `as const` keeps
 * `'center'` and `'row'`-like values as literal types, which the style types require.
 */
const circle = {
  width: size,
  height: size,
  alignItems: 'center',
  justifyContent: 'center',
  borderRadius: size,
} as const;

function WalletPicture({ colors, wallet }: { colors: ThemeColors; wallet: WalletDetail }) {
  // One colour serves twice: at 20% opacity as the ground and at full strength for the icon. A
  // wallet without a colour takes the theme's accent.
  const colour = wallet.color ?? colors.newThemeColor;
  return (
    <View style={[circle, { backgroundColor: hexToRgbaColor(colour, 0.2) }]}>
      <Icon image={ImageUri.walletsIconActive} size={16} tintColor={colour} />
    </View>
  );
}

function ContactPicture({ colors, contact }: { colors: ThemeColors; contact: ContactEntry }) {
  // Without an avatar, the contact gets a drawn user icon on the accent colour.
  const avatar = pictureSource(findUserAvatar(contact));
  if (avatar) {
    return <ButtonImgGroup colors={colors} img={avatar} imgCover />;
  }
  // The icon's colour is derived from the accent beneath it, as that differs between themes and a
  // fixed colour could vanish on some of them.
  const { newThemeColor } = colors;
  return (
    <View style={[circle, { backgroundColor: newThemeColor }]}>
      <Icon image={ImageUri.userIcon} size={20} tintColor={inkOn(newThemeColor, colors, undefined, largeContrast)} />
    </View>
  );
}
