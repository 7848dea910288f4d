import { useState } from 'react';
import type { ImageURISource } from 'react-native';
import { unstable_createElement } from 'react-native-web';
import { isRTL } from '#/foundation/constants';
import type { PictureProps } from './Picture';

/** With the writing direction, which `marginStart` and `marginEnd` need. */
const draw = (tag: string, props: object) =>
  unstable_createElement(tag, props, { writingDirection: isRTL ? 'rtl' : 'ltr' });

/**
 * One plain `<img>`. React Native Web's image has up to nine elements, tracks its loading, and uses a filter for every
 * tint. That would slow down long lists and the first screen.
 */
export function Picture({ source, resizeMode = 'cover', tintColor, style, testID, onLoad }: PictureProps) {
  const { uri, width, height } = (source ?? {}) as ImageURISource;
  const [broken, setBroken] = useState<string>();
  const fit = resizeMode === 'stretch' ? 'fill' : resizeMode;
  const room = [{ flexShrink: 0, objectFit: fit, width, height }, style];
  // Browsers would show an icon for a broken image.
  if (!uri || uri === broken) return draw('div', { testID, style: room });
  const tint = tintColor && {
    // The picture itself is moved out of sight. As a mask, it gives the colour its shape.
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
