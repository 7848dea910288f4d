/*
 * Closes the sending flow with the NFT's picture, a note naming the chain, and a way to look the
 * transaction up. The hash and chain id come from the route parameters, while the NFT is still
 * taken from the shared selection. Without a hash the note and the verify button both disappear,
 * and Done remains as the way on.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { goToExplorer } from '#/foundation/browser';
import { useChain } from '#/foundation/services/useChain';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { cardShadow } from '#/ui/atoms/shadows';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { NftPicture } from '../nft/NftPicture';
import { useUserNft } from '../nft/useUserNft';

/** Confirms that the NFT was sent. */
export default function NFTSend({ navigation, route: { params } }: ScreenProps<'NFT_SEND'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { allChains } = useChain();
  const { selectedNft: piece } = useUserNft();
  // The parameters can be absent as a whole, hence the empty object: hash and chainId are then
  // both undefined and the page falls back to its bare form.
  const { recipientTransaction: hash, chainId } = params ?? {};
  // Compared with undefined rather than tested for truth, so a chain id of 0 would still be looked
  // up. An id that allChains lacks gives undefined, and the note is then built without a chain
  // name.
  const chain = chainId === undefined ? undefined : allChains[chainId];
  // Goes to the main screen, not back, because going back would lead into a transfer that has
  // already been sent.
  const done = () => Navigation.goToMain(navigation);
  return (
    <MainContainer
      footerBarSelection="wallet"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: langText.Wallet,
        mainHeading: fluent(`NFT ${langText.Sent}`),
      }}
      content={
        // A link can open this screen without a transfer.
        hash &&
        piece && (
          <View style={{ width: '90%', alignItems: 'center', gap: 24 }}>
            <View style={[{ borderRadius: 16 }, cardShadow(colors)]}>
              <NftPicture piece={piece} edge={250} />
            </View>
            <GenericText
              colors={colors}
              text={fluent(`${langText.nft_sent_note} #`, chain?.name)}
              fontSize={16}
              fontWeight="400"
              styles={{ textAlign: 'center' }}
            />
          </View>
        )
      }
      footerButtons={{
        light: hash
          ? {
              text: 'Verify Transaction',
              action: () => {
                // The explorer is opened first and the screen is left right after, so the user
                // returns to the main screen and not to this confirmation.
                goToExplorer(hash, chainId);
                done();
              },
              testId: 'nft_verify',
            }
          : undefined,
        main: { text: langText.Done, action: done, testId: 'nft_done' },
      }}
    />
  );
}
