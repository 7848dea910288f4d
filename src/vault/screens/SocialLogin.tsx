/*
 * Connects the sign-in page of a social service with the logic that unlocks the app. The service
 * comes from the route, SignInPage reports a server half, and useSocialLogin takes it and returns
 * the loading flags and popup that the frame shows.
 */
import { ImageUri } from '#/assets/pictures';
import { socialServiceName } from '#/foundation/rules/socialService';
import { useLang } from '#/foundation/services/useLang';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import type { ScreenProps } from '#/ui/navigation/screens';
import { SignInPage } from '../lock/SignInPage';
import { useSocialLogin } from '../lock/useSocialLogin';

/** Unlocks with a sign-in to a social service instead of a typed passcode. */
export default function SocialLogin({ navigation, route: { params } }: ScreenProps<'SOCIAL_LOGIN'>) {
  const { langText } = useLang();
  // navigation is spread last, so a route parameter of the same name can't replace it.
  const { onServerHalf, ...frame } = useSocialLogin({ ...params, navigation });
  // Going back is blocked during either kind of loading, so the user can't leave in the middle of
  // a sign-in.
  const { onBackPress } = useBackControl({ preventDefaultBack: frame.loading || frame.loadingSoft });
  return (
    <MainContainer
      loading={frame.loading}
      loadingSoft={frame.loadingSoft}
      popupRollup={frame.securityRollupModal}
      topBar="placeholder"
      footerBarSelection="hide"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: onBackPress,
        prefixHeading: langText.social_login,
        mainHeading: socialServiceName(params?.socialType),
      }}
      content={<SignInPage service={params?.socialType} onServerHalf={(half) => void onServerHalf(half)} />}
    />
  );
}
