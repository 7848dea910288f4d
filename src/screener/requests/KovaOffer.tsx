import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/dialogs/BaseModal';

interface KovaOfferProps {
  isVisible: boolean;
  /** The discount for paying in KOVA. */
  percent: number;
  /** Continues with the chosen token. */
  goOn: () => void;
  selectKova: () => void;
}

/** Offers the discount for KOVA before the user pays in another token. */
export function KovaOffer({ isVisible, percent, goOn, selectKova }: KovaOfferProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { Switch, Token, token_offers_discount: offers, Continue, Select } = langText;
  return (
    <BaseModal
      colors={colors}
      isVisibleModal={isVisible}
      icon={ImageUri.percentIcon}
      title={`KOVA ${percent}% OFF`}
      description={fluent(`${Switch} ${Token}! KOVA ${offers}: ${percent}% OFF`)}
      positive={Continue}
      onPressPositive={goOn}
      negative={fluent(`${Select} KOVA`)}
      onPressNegative={selectKova}
    />
  );
}
