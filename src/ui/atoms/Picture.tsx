import type { ComponentType } from 'react';
import { Image, type ImageProps } from 'react-native';

export type PictureProps = Pick<ImageProps, 'source' | 'resizeMode' | 'tintColor' | 'style' | 'testID' | 'onLoad'>;

/** A picture of the app or from the network. Browsers have their own version. */
export const Picture: ComponentType<PictureProps> = Image;
