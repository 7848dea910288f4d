import { accessSync, constants, statSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const names = ['chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome', 'chrome', 'msedge'];
const fixed = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
];

/** The full path of a program on PATH, or of the first of several. @param {string[]} programs */
export function findProgram(...programs) {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return folders.flatMap((folder) => programs.map((name) => join(folder, name))).find(isProgram);
}

/** A Chromium-family browser: the one in BROWSER_PATH and no other, else the first on PATH. */
export const findBrowser = () =>
  (process.env.BROWSER_PATH ? [process.env.BROWSER_PATH] : [findProgram(...names) ?? '', ...fixed]).find(isProgram);

/** @param {string} file */
function isProgram(file) {
  try {
    accessSync(file, constants.X_OK);
    return statSync(file).isFile();
  } catch {
    return false;
  }
}
