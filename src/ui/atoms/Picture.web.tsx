import { useState } from 'react';
import type { ImageURISource } from 'react-native';
import { unstable_createElement } from 'react-native-web';
import { isRTL } from '#/foundation/constants';
import type { PictureProps } from './Picture';

/** With the writing direction, on which `marginStart` and `marginEnd` depend. */
const draw = (tag: string, props: object) =>
  unstable_createElement(tag, props, { writingDirection: isRTL ? 'rtl' : 'ltr' });

/**
 * One plain image of the page. React Native Web makes up to nine elements of each, keeps count of its loading, and has every
 * tint go through a filter, which long lists and the first screen wait for.
 */
export function Picture({ source, resizeMode = 'cover', tintColor, style, testID, onLoad }: PictureProps) {
  const { uri, width, height } = (source ?? {}) as ImageURISource;
  const [broken, setBroken] = useState<string>();
  const fit = resizeMode === 'stretch' ? 'fill' : resizeMode;
  const room = [{ flexShrink: 0, objectFit: fit, width, height }, style];
  // Browsers would show a sign of their own.
  if (!uri || uri === broken) return draw('div', { testID, style: room });
  const tint = tintColor && {
    // The picture itself stays out of sight, and lends the colour its shape.
    objectPosition: '-9999px',
    backgroundColor: tintColor,
    mask: `url(${JSON.stringify(uri)}) center / ${fit === 'fill' ? '100% 100%' : fit} no-repeat`,
  };
  return draw('img', {
    testID,
    src: uri,
    alt: '',
    draggable: false,
    onLoad,
    onError: () => setBroken(uri),
    style: [room, tint],
  });
}
