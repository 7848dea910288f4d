import { Field, type FieldProps } from './Field';

export type MainInputFieldType = FieldProps;

/** A text field whose menus are controlled by the screen. Without a label, it isn't rendered. */
export const MainInputField = (props: MainInputFieldType) => (props.label ? <Field {...props} /> : null);
