/*
 * Shows a dialog for a card limited to some countries, and leads on to the purchase or to the list
 * of those countries. The same flag picks the dialog's texts and tells `showList` which kind of
 * list it gets.
 */
import type { KestroItem } from '#/foundation/records/store';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import type { ThemeColors } from '#/ui/atoms/themes';
import { BaseModal } from '#/ui/dialogs/BaseModal';

interface CountriesNoticeProps {
  colors: ThemeColors;
  /** A card that works only in some countries; undefined hides the notice. */
  item: KestroItem | undefined;
  close: () => void;
  goOn: (item: KestroItem) => void;
  showList: (params: { allowed: boolean; countriesString: string }) => void;
}

/** Warns before the purchase that a card doesn't work everywhere. */
export function CountriesNotice({ colors, item, close, goOn, showList }: CountriesNoticeProps) {
  const { langText } = useLang();
  // An empty list counts as none: with '' as `allowedCountries`, the restricted texts appear and
  // `showList` gets `restrictedCountries`.
  const allowed = Boolean(item?.allowedCountries);
  // Builds a press handler that closes the notice before it moves on. It holds the item of this
  // draw, so `go` still gets it when `close` makes the parent clear its own.
  const then = (go: (item: KestroItem) => void) => () => {
    close();
    if (item) go(item);
  };
  return (
    <BaseModal
      colors={colors}
      isVisibleModal={item !== undefined}
      title={allowed ? fluent(`${langText.Allowed} ${langText.Countries}`) : langText.restricted_countries}
      description={allowed ? langText.allowed_countries_note : langText.restricted_countries_note}
      closeIcon
      closeAction={close}
      positive={langText.Confirm}
      onPressPositive={then(goOn)}
      onPressPositiveTestId="store_countries_confirm"
      negative={langText.view_list}
      onPressNegative={then(({ allowedCountries, restrictedCountries }) =>
        showList({ allowed, countriesString: allowedCountries || restrictedCountries || '' }),
      )}
      onPressNegativeTestId="store_countries_list"
    />
  );
}
