import { useState } from 'react';
import { Field, type FieldProps } from './Field';

type Held = 'isEditable' | 'menuOpen1' | 'setMenuOpen1' | 'menuOpen2' | 'setMenuOpen2';

export interface MainInputProps extends Omit<FieldProps, Held> {
  editable?: boolean;
}

/** A text field that controls its own menus. If it is made higher, it takes several lines. */
export function MainInput({ editable, ...props }: MainInputProps) {
  const [menuOpen1, setMenuOpen1] = useState(false);
  const [menuOpen2, setMenuOpen2] = useState(false);
  return (
    <Field
      {...props}
      {...{ menuOpen1, setMenuOpen1, menuOpen2, setMenuOpen2 }}
      isEditable={editable}
      multiline={props.multiline ?? props.textBoxHeight !== undefined}
    />
  );
}
