// Installs what is missing, so that `npm start` and `npm test` work right after a clone.
// Runs before anything is installed: only Node's own modules, and no TypeScript, here.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { findBrowser, findProgram, headlessShell } from './browser.mjs';

const forTests = process.env.npm_lifecycle_event === 'pretest';
const canInstall = process.getuid?.() === 0 && findProgram('apt-get') !== undefined;

/** @type {(sentence: string) => never} */
function stop(sentence) {
  console.error(`\n${sentence}`);
  process.exit(1);
}

/** @type {(command: string, ...args: string[]) => boolean} */
const run = (command, ...args) =>
  spawnSync(command, args, { stdio: 'inherit', shell: process.platform === 'win32' }).status === 0;

if (forTests && process.env.BROWSER_PATH && !findBrowser()) {
  stop(`BROWSER_PATH names no program: ${process.env.BROWSER_PATH}`);
}

const lock = readFileSync('package-lock.json', 'utf8');
const stamp = 'node_modules/.installed-lock.json';
if (!existsSync(stamp) || readFileSync(stamp, 'utf8') !== lock) {
  if (!run('npm', 'ci', '--no-audit', '--no-fund', '--loglevel=error')) {
    stop('The packages could not be installed: check the network connection and run the command again.');
  }
  writeFileSync(stamp, lock);
}

/** @type {(...packages: string[]) => boolean} */
function install(...packages) {
  process.env.DEBIAN_FRONTEND = 'noninteractive';
  run('apt-get', 'update', '-qq');
  return run('apt-get', 'install', '-y', '-qq', '--no-install-recommends', ...packages);
}

const hadBrowser = Boolean(findBrowser());
// Not every system has this package, and apt installs nothing if it doesn't know one of the names. So it comes alone.
if (forTests && canInstall && !process.env.BROWSER_PATH && !findProgram(headlessShell)) install(headlessShell);

// Chromium runs the browser tests; the Litecoin node checks our Bitcoin transactions independently.
const missing = [
  ...(forTests && !findBrowser() ? ['chromium'] : []),
  ...(forTests && !hadBrowser ? ['fonts-noto-core'] : []),
  ...(findProgram('litecoind') ? [] : ['litecoind']),
];
if (missing.length > 0 && canInstall && !install(...missing) && forTests) {
  stop(`These packages could not be installed: ${missing.join(', ')}. Check the network connection and try again.`);
}
if (forTests && !findBrowser()) {
  stop('No browser found: install Chromium or Chrome, or set BROWSER_PATH to its program file.');
}
