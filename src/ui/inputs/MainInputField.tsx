import { Field, type FieldProps } from './Field';

export type MainInputFieldType = FieldProps;

/** The text field of most screens, which also hold the open states of its menus. Without a label it isn't drawn. */
export const MainInputField = (props: MainInputFieldType) => (props.label ? <Field {...props} /> : null);
