import { accessSync, constants, statSync } from 'node:fs';
import { delimiter, join } from 'node:path';

/** Debian's Chromium without windows: tests take a quarter less time in it. */
export const headlessShell = 'chromium-headless-shell';
const names = ['chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome', 'chrome', 'msedge'];
const fixed = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
];

/** The full path of the first of these programs found on PATH. @param {string[]} programs */
export function findProgram(...programs) {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return folders.flatMap((folder) => programs.map((name) => join(folder, name))).find(isProgram);
}

/** Finds a Chromium-based browser: only BROWSER_PATH if that is set, else the one without windows, else any other. */
export const findBrowser = () =>
  process.env.BROWSER_PATH
    ? [process.env.BROWSER_PATH].find(isProgram)
    : (findProgram(headlessShell) ?? findProgram(...names) ?? fixed.find(isProgram));

/** @param {string} file */
function isProgram(file) {
  try {
    accessSync(file, constants.X_OK);
    return statSync(file).isFile();
  } catch {
    return false;
  }
}
