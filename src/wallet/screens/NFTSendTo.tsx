/*
 * Collects the recipient address and, where the NFT exists more than once, the quantity to send.
 * The outer component deals with a missing selection, and the inner one holds the form for an NFT
 * that is certain. Address text and its checks live in useRecipient, the quantity in local state.
 * Next asks that hook whether the address can be paid before it opens the summary with both
 * values.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { numAdj } from '#/foundation/format/numbers';
import { ROOT } from '#/foundation/routes';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import type { NftItem } from '#/foundation/types';
import { cardShadow } from '#/ui/atoms/shadows';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainInputField } from '#/ui/inputs/MainInputField';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { NftPicture } from '../nft/NftPicture';
import { kindOf, nameOf } from '../nft/nftMetadata';
import { useRecipient } from '../nft/useRecipient';
import { useUserNft } from '../nft/useUserNft';

type Props = ScreenProps<'NFT_SEND_TO'>;

/** Asks for the recipient and quantity of the selected NFT. */
export default function NFTSendTo(props: Props) {
  const { selectedNft } = useUserNft();
  // Split into two components so that the hooks of the form can rely on an NFT. Calling them here
  // after a condition would break React's rule of a fixed hook order.
  if (selectedNft) return <Recipient {...props} piece={selectedNft} />;
  const leftAction = () => Navigation.goToBack(props.navigation);
  return (
    <MainContainer
      footerBarSelection="wallet"
      headingBar={{ leftIcon: ImageUri.backIcon, leftAction, mainHeading: 'Send NFT' }}
    />
  );
}

/**
 * The form itself. It passes the route parameters on to useRecipient, and keeps the quantity
 * between 1 and the owned total by disabling the two quantity buttons at the ends of that range.
 */
function Recipient({ navigation, route: { params }, piece }: Props & { piece: NftItem }) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { text, type, isRefused, isPayable, pick } = useRecipient(piece, params);
  const [quantity, setQuantity] = useState(1);
  const kind = kindOf(piece);
  // A missing or unreadable quantity becomes NaN and then 0, while '3' becomes 3. With a total of
  // 0 or 1 the quantity buttons are left out, so the quantity stays at its starting value of 1.
  const total = Number(piece.quantity) || 0;
  const isSolana = kind === 'solana';

  const next = async (): Promise<void> => {
    // The check is awaited, so nothing opens until it has answered. The quantity is turned into
    // text because the route parameter is a string. When the address is refused, the toast appears
    // for every kind but 'solana'.
    if (await isPayable()) Navigation.goToNFTSendSummary(navigation, text, String(quantity));
    else if (!isSolana) showToast('Please enter valid address', 'long');
  };
  const scan = () => {
    // The old address is cleared before the camera opens, so an abandoned scan leaves an empty
    // field rather than an address the user meant to replace. The route given as isFrom tells the
    // scanner who asked.
    type('');
    Navigation.goToQRCodeScan(navigation, { isFrom: ROOT.NFT_SEND_TO, description: 'Scan Wallet address' });
  };
  return (
    <MainContainer
      footerBarSelection="wallet"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: langText.Wallet,
        mainHeading: 'Send NFT',
        subHeading: nameOf(piece),
        rightIcon: ImageUri.qRCode,
        rightIconLarge: true,
        rightAction: scan,
        rightIconTestId: 'nft_scan',
      }}
      content={
        <>
          <View style={[{ marginBottom: 24, borderRadius: 16 }, cardShadow(colors)]}>
            <NftPicture piece={piece} edge={120} />
          </View>
          {kind !== 'single' && (
            <MainList
              testId="nft_quantity"
              buttonsHeight={44}
              style={{ marginBottom: 16 }}
              list={[
                { t1: 'Total', t3: `${numAdj.c(total)} QTY` },
                { t1: 'To Be Sent', t3: numAdj.c(quantity) },
              ]}
            />
          )}
          <MainInputField
            colors={colors}
            testID="nft_address"
            label={langText.Address}
            value={text}
            onChangeText={type}
            multiline
            smallCorner
            style={isRefused && { borderColor: colors.redText }}
            leftIcon={ImageUri.userIcon}
            rightIcon={ImageUri.addIconPlus}
            rightAction={() => void pick(navigation)}
          />
        </>
      }
      footerButtons={{
        ...(total > 1 && {
          other: {
            text: 'Add QTY +',
            disabled: quantity >= total,
            // With a total of 3, two presses go from 1 to 3; then quantity >= total disables the
            // button. The handler has no limit of its own and depends on that flag.
            action: () => setQuantity(quantity + 1),
            testId: 'nft_more',
          },
          light: {
            text: 'Reduce QTY -',
            disabled: quantity <= 1,
            // Disabled at 1, so the quantity can't reach 0, which would make the transfer
            // meaningless.
            action: () => setQuantity(quantity - 1),
            testId: 'nft_less',
          },
        }),
        main: {
          text: langText.Next,
          disabled: text.length <= (isSolana ? 1 : 10),
          // The button opens after a rough length test: 2 characters for 'solana', 11 for the
          // other kinds. The real decision is made by isPayable when it is pressed.
          action: () => void next(),
          testId: 'nft_next',
        },
      }}
    />
  );
}
