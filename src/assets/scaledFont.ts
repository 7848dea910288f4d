interface Screen {
  width: number;
  height: number;
  /** Height of the phone's status bar. */
  statusBar: number;
}

const designHeight = 680;

/** A font size drawn for a screen of 680 points, on another screen. */
export function scaledFont(nominal: number, { width, height, statusBar }: Screen): number {
  const length = width > height ? width : height - statusBar;
  return Math.round((nominal * length) / designHeight);
}
