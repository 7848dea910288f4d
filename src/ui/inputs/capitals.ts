import type { TextInputProps } from 'react-native';
import { platformOS } from '#/platform/device';

/**
 * Props for a field that shows its text in capitals. Android only asks the keyboard for them, and shows what was typed:
 * a text that the app changes at once can get its last letters twice there.
 */
export const inCapitals = (text: string): Pick<TextInputProps, 'value' | 'autoCapitalize'> =>
  platformOS === 'android' ? { value: text, autoCapitalize: 'characters' } : { value: text.toUpperCase() };
