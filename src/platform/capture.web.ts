/** Browsers can neither block screenshots nor tell of them. */
export const blockCapture =
  (_onScreenshot: () => void): (() => void) =>
  () => {};
