/*
 * Shows what is about to be sent and, once confirmed, sends it. Recipient and quantity arrive as
 * route parameters, while NFT and wallet are captured from shared state on the first render, so
 * the page and the transfer work on the same pair. While sendNFT runs, the loading state is on and
 * the back control is told to hold. A returned hash moves on to the confirmation screen; without
 * one the user stays here and can press Send again.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { getChainId } from '#/foundation/config';
import { getFormattedAddress, twoLines } from '#/foundation/display';
import { numAdj } from '#/foundation/format/numbers';
import { useContacts } from '#/foundation/services/useContacts';
import { useLang } from '#/foundation/services/useLang';
import { useStaging } from '#/foundation/services/useStaging';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { cardShadow } from '#/ui/atoms/shadows';
import { figure } from '#/ui/atoms/figure';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { NftPicture } from '../nft/NftPicture';
import { kindOf, nameOf } from '../nft/nftMetadata';
import { useSendNFT } from '../nft/useSendNFT';
import { useUserNft } from '../nft/useUserNft';

/** The summary to confirm before an NFT is sent. */
export default function NFTSendSummary({ navigation, route: { params } }: ScreenProps<'NFT_SEND_SUMMARY'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { isStaging } = useStaging();
  const { contactSelected } = useContacts();
  // This value and walletDetail are live and can change while the screen is mounted. Just their
  // first values enter the pair held in state below, so later code has to use nft and wallet, not
  // these two.
  const { selectedNft } = useUserNft();
  const { walletDetail } = useUserWallet();
  const { sendNFT } = useSendNFT();
  const [isSending, setSending] = useState(false);
  // The heading arrow uses the handler of this hook, so it is governed by the same isSending flag
  // as the default back action.
  const { onBackPress } = useBackControl({ preventDefaultBack: isSending });
  // Sends what is shown: the NFT and wallet are fixed here, whatever is selected while this screen is covered.
  const [{ nft, wallet }] = useState({ nft: selectedNft, wallet: walletDetail });
  // The quantity is text, as the previous screen hands it over: 2 arrives as '2'. An empty or
  // missing one leads to the bare page below.
  const { recipientAddress: toAddress, quantity } = params ?? {};

  const heading = {
    leftIcon: ImageUri.backIcon,
    leftAction: onBackPress,
    prefixHeading: langText.Wallet,
    mainHeading: 'Summary',
  };
  // A link can open this screen without parameters.
  if (!nft || !wallet || !toAddress || !quantity) {
    return <MainContainer footerBarSelection="wallet" headingBar={heading} />;
  }

  // The kind picks both the sender address and the layout. A 'single' NFT shows just the recipient
  // in full, since its quantity needs no row; the other kinds get the From, To and Quantity list.
  const kind = kindOf(nft);
  const { blockChain } = nft.tokenMetadata;
  // Used for the From row alone. The transfer itself receives the whole wallet.
  const own = kind === 'solana' ? wallet.addressSolana : wallet.addressEVM;
  const recipient = getFormattedAddress(toAddress);
  // The selected contact may belong to another address than the one being paid, so its name is
  // shown just when both strings are identical. The same address in different letter case counts
  // as unknown and appears without a name.
  const isKnown = contactSelected?.n && contactSelected.a === toAddress;
  const send = async (): Promise<void> => {
    // Set before the first await, so the loading state and the hold on going back cover the whole
    // transfer.
    setSending(true);
    const hash = await sendNFT({ toAddress, quantity, nft, wallet });
    // The chain id is worked out from the NFT's own chain and the staging flag, then travels with
    // the hash so that the next screen can name the chain and open the explorer. An empty result
    // skips the navigation.
    if (hash) Navigation.goToNFTSend(navigation, hash, getChainId(blockChain, isStaging));
    setSending(false);
  };
  return (
    <MainContainer
      footerBarSelection="wallet"
      headingBar={{ ...heading, subHeading: nameOf(nft) }}
      loading={isSending}
      content={
        <View style={{ width: '100%', alignItems: 'center', gap: 16 }}>
          <View style={[{ borderRadius: 16 }, cardShadow(colors)]}>
            <NftPicture piece={nft} edge={200} />
          </View>
          {nft.tokenId && <GenericText colors={colors} text={`ID # ${nft.tokenId}`} fontSize={16} fontWeight="800" />}
          {kind === 'single' ? (
            <GenericText
              colors={colors}
              text={figure(twoLines(toAddress))}
              fontSize={14}
              fontWeight="400"
              styles={{ textAlign: 'center' }}
              testId="nft_recipient"
            />
          ) : (
            <MainList
              testId="nft_summary"
              list={[
                { t1: 'From', t3: `${wallet.name} (${getFormattedAddress(own)})` },
                { t1: 'To', t3: isKnown ? `${contactSelected.n} (${recipient})` : recipient },
                { t1: 'Quantity', t3: numAdj.c(quantity) },
              ]}
            />
          )}
        </View>
      }
      footerButtons={{ main: { text: langText.Send, action: () => void send(), testId: 'nft_confirm' } }}
    />
  );
}
