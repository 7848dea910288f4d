interface Screen {
  width: number;
  height: number;
  /** Height of the phone's status bar. */
  statusBar: number;
}

const designHeight = 680;

/** Scales a font size, designed for a screen height of 680 points, to another screen. */
export function scaledFont(nominal: number, { width, height, statusBar }: Screen): number {
  const length = width > height ? width : height - statusBar;
  return Math.round((nominal * length) / designHeight);
}
