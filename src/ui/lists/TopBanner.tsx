import { useRef, useState } from 'react';
import { BannerCard, type BannerObj, type Operation } from './BannerCard';
import { MainSlider, type MainSliderProps } from './MainSlider';

export interface TopBannerProps extends Pick<MainSliderProps, 'indexStart' | 'setIndex' | 'bannerIndex'> {
  banners?: readonly BannerObj[];
  /** Runs on a tap on any card, also one with a task of its own. */
  onPress?: () => void;
  largeIcons?: boolean;
  disableIconTint?: boolean;
}

/** Cards that are swiped through. While the task of one runs, none of them takes another press. */
export function TopBanner({ banners = [], onPress, largeIcons, disableIconTint, ...slider }: TopBannerProps) {
  const [isBusy, setBusy] = useState(false);
  const isRunning = useRef(false);
  const run = (operation: Operation | undefined) => {
    if (!operation || isRunning.current) return;
    isRunning.current = true;
    setBusy(true);
    setTimeout(async () => {
      try {
        await operation();
      } catch (error) {
        console.log('Banner failed', error);
      } finally {
        isRunning.current = false;
        setBusy(false);
      }
    });
  };
  return (
    <MainSlider
      {...slider}
      bannersCount={banners.length}
      slideItem={(index) => {
        const banner = banners[index];
        if (!banner) return null;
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
