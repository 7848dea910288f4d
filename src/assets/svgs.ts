/** The store's kinds of product. */
export const Svgs = {
  MobileIcon: require('./svgs/MobileIcon.svg'),
  GiftCardIcon: require('./svgs/GiftCardIcon.svg'),
  VirtualCardIcon: require('./svgs/VirtualCardIcon.svg'),
  BankIcon: require('./svgs/BankIcon.svg'),
  SimIcon: require('./svgs/SimIcon.svg'),
  BitrefillIcon: require('./svgs/BitrefillIcon.svg'),
} satisfies Record<string, number>;
