/*
 * Shows banners as cards in a slider and runs their actions. A press on a card and one on its icon
 * both go through `run`, which hands the work to a single `alone` shared by the whole carousel.
 * Its `isBusy` is passed to each card.
 */
import { useAlone } from '#/foundation/timing/alone';
import { delayCode } from '#/foundation/timing/delayCode';
import { BannerCard, type BannerObj, type Operation } from './BannerCard';
import { MainSlider, type MainSliderProps } from './MainSlider';

export interface TopBannerProps extends Pick<MainSliderProps, 'indexStart' | 'setIndex' | 'bannerIndex'> {
  banners?: readonly BannerObj[];
  /** Called on a tap on any card, even on one with its own action. */
  onPress?: () => void;
  largeIcons?: boolean;
  disableIconTint?: boolean;
}

/** A carousel of cards. While a card's action is running, all of them ignore presses. */
export function TopBanner({ banners = [], onPress, largeIcons, disableIconTint, ...slider }: TopBannerProps) {
  const { alone, isBusy } = useAlone();
  const run = (operation: Operation | undefined) => {
    if (!operation) return;
    // The delay is awaited inside `alone`, so it counts as part of the running action. A failure
    // of either step ends in the log and doesn't reach the caller.
    alone(async () => {
      await delayCode();
      await operation();
    }).catch((error: unknown) => console.log('Banner failed', error));
  };
  return (
    <MainSlider
      {...slider}
      bannersCount={banners.length}
      slideItem={(index) => {
        const banner = banners[index];
        if (!banner) return null;
        // `run` doesn't wait for the banner's action, so `onPress` is called right after it has
        // been started, whether it succeeds later or not.
        const press = () => {
          run(banner.onPress);
          onPress?.();
        };
        return (
          <BannerCard
            {...banner}
            isBusy={isBusy}
            iconSize={banner.iconSize ?? (largeIcons ? 60 : 40)}
            disableIconTint={disableIconTint}
            onPress={banner.onPress || onPress ? press : undefined}
            iconAction={banner.iconAction && (() => run(banner.iconAction))}
          />
        );
      }}
    />
  );
}
