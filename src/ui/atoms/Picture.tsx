import type { ComponentType } from 'react';
import { Image, type ImageProps } from 'react-native';

export type PictureProps = Pick<ImageProps, 'source' | 'resizeMode' | 'tintColor' | 'style' | 'testID' | 'onLoad'>;

/** A picture of the app or of the network. The browser has a form of its own. */
export const Picture: ComponentType<PictureProps> = Image;
