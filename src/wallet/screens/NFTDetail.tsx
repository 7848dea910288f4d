/*
 * Presents the selected NFT with its picture, token address, a table of properties and a
 * description, and leads on to sending it. The NFT isn't a route parameter: it is read from
 * useUserNft, so the screen follows whatever is selected there. The metadata helpers turn the raw
 * item into name, picture, traits and description, and a missing picture or description drops its
 * block from the page. Control leaves through the back arrow, the full-size picture or the Send
 * button.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { unknownChain } from '#/foundation/api/records';
import { twoLines } from '#/foundation/display';
import { numAdj } from '#/foundation/format/numbers';
import { unknown } from '#/foundation/format/worth';
import { useChain } from '#/foundation/services/useChain';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { cardShadow } from '#/ui/atoms/shadows';
import { figure } from '#/ui/atoms/figure';
import { GenericText } from '#/ui/atoms/GenericText';
import { Tap } from '#/ui/atoms/Tap';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { NftPicture } from '../nft/NftPicture';
import { descriptionOf, nameOf, pictureOf, traitsOf } from '../nft/nftMetadata';
import { useUserNft } from '../nft/useUserNft';

/** The details of an NFT. */
export default function NFTDetail({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // The table below looks up the NFT's blockChain in this map. A chain the map lacks yields
  // undefined through the optional chaining, so the Blockchain row has no value instead of the
  // whole screen throwing.
  const { allChainsServer } = useChain();
  const { selectedNft: piece } = useUserNft();
  // Shared by the empty page and the full one, so the back arrow works even when no NFT is
  // selected. The subheading is added later because it needs the NFT's name.
  const heading = {
    leftIcon: ImageUri.backIcon,
    leftAction: () => Navigation.goToBack(navigation),
    prefixHeading: langText.Wallet,
    mainHeading: 'NFT Details',
  };
  // A link can open this screen without an NFT.
  if (!piece) return <MainContainer footerBarSelection="wallet" headingBar={heading} />;

  // From here on an NFT is certain. The hooks all stay above the early return, since React needs
  // the same hooks in the same order on every render.
  const picture = pictureOf(piece);
  const description = descriptionOf(piece);
  // Built on every render, with or without a picture. The check makes the call a no-op without
  // one, and lets TypeScript accept picture as present inside the parameters.
  const openPicture = () =>
    picture &&
    Navigation.goToFullImageView(navigation, {
      imageUri: picture,
      prefixHeading: langText.Wallet,
      mainHeading: fluent(`NFT ${langText.Image}`),
    });
  return (
    <MainContainer
      footerBarSelection="wallet"
      headingBar={{ ...heading, subHeading: nameOf(piece) }}
      content={
        <View style={{ width: '100%', alignItems: 'center', gap: 16 }}>
          {picture && (
            <Tap
              testID="nft_picture"
              accessibilityLabel={fluent(`NFT ${langText.Image}`)}
              onPress={openPicture}
              style={[{ borderRadius: 16 }, cardShadow(colors)]}
            >
              <NftPicture piece={piece} edge={200} resizeMode="contain" />
            </Tap>
          )}
          <GenericText
            colors={colors}
            text={figure(twoLines(piece.tokenAddress))}
            styles={{ textAlign: 'center', opacity: 0.7 }}
          />
          <MainList
            testId="nft"
            showSearch={false}
            buttonsHeight={44}
            list={[
              { t1: 'Quantity', t3: piece.quantity === undefined ? unknown : numAdj.c(piece.quantity) },
              ...traitsOf(piece).map(({ name, value }) => ({ t1: name, t3: value })),
              { t1: 'Token Type', t3: piece.tokenType },
              { t1: 'Blockchain', t3: allChainsServer[piece.tokenMetadata.blockChain]?.name.toUpperCase() },
            ]}
          />
          {description && (
            <View style={{ width: '90%', gap: 4 }}>
              <GenericText colors={colors} text="Description" fontSize={16} fontWeight="800" />
              <GenericText colors={colors} text={description} fontSize={12} fontWeight="400" />
            </View>
          )}
        </View>
      }
      footerButtons={{
        main: {
          text: langText.Send,
          // No NFT is passed along: the next screen reads the same selection from useUserNft.
          action: () => Navigation.goToNFTSendTo(navigation),
          // Without a chain or id the NFT can't be identified, so it can't be sent.
          disabled: piece.tokenMetadata.blockChain === unknownChain || !piece.tokenMetadata.tokenId,
          testId: 'nft_send',
        },
      }}
    />
  );
}
