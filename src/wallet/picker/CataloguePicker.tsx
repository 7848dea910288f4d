import { Picker, type PickerProps } from './Picker';
import { useCatalogue } from './useCatalogue';

/** Picks from all tokens that the backend lists. */
export function CataloguePicker(props: PickerProps) {
  const catalogue = useCatalogue({
    chain: props.filter.chainSelected,
    changeNowSupported: props.swapProtocol === 'change now',
  });
  return <Picker {...props} {...catalogue} />;
}
