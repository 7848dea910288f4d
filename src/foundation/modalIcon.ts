/*
 * Looks up the picture for a kind of modal, and gives undefined when no kind is passed.
 */
import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import type { ModalType } from './enums';

/**
 * The `Record` type makes a new `ModalType` a type error until it has a picture here.
 */
const icons: Record<ModalType, ImageSourcePropType> = {
  error: ImageUri.errorModalIcon,
  info: ImageUri.infoModalIcon,
  security: ImageUri.security,
  success: ImageUri.successModalIcon,
  warning: ImageUri.Warning,
  noAmount: ImageUri.networkFeeIcon,
  invalidAddrress: ImageUri.walletIcon,
};

export const getModalIcon = (type: ModalType | undefined): ImageSourcePropType | undefined => type && icons[type];
