/** Browsers can neither block nor detect screenshots. */
export const blockCapture =
  (_onScreenshot: () => void): (() => void) =>
  () => {};
