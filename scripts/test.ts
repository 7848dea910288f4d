/*
 * Runs the steps one after another up to the first nonzero exit code, then prints how many tests
 * passed and failed. The counts come from JSON reports in `test-results`, not from the steps
 * themselves, which return only a code.
 */
import { existsSync, readFileSync, rmSync } from 'node:fs';
import { bundleForTests, bundlePhones } from './bundle.ts';
import { expo } from './expo.ts';
import { layOutPhoneProjects } from './phoneProjects.ts';
import { run } from './run.ts';

/** The steps in order. The first failure ends the run. */
const steps: [string, () => Promise<number>][] = [
  ['typed routes', () => expo(['customize', 'tsconfig.json'], {}, 'ignore').ended],
  ['quick checks', () => run('npm', 'run', 'check')],
  ['unit tests', () => run('vitest', 'run')],
  ['web build', bundleForTests],
  ['browser tests', () => run('playwright', 'test')],
  ['Android and iOS bundles', bundlePhones],
  ['Android and iOS projects', layOutPhoneProjects],
];

// Without this, reports of an earlier run would be counted when a step fails before new ones are
// written.
rmSync('test-results', { recursive: true, force: true });
let failedStep: string | undefined;
for (const [name, step] of steps) {
  const started = Date.now();
  console.log(`\n== ${name}`);
  if ((await step()) !== 0) {
    failedStep = name;
    break;
  }
  console.log(`== ${name}: ${((Date.now() - started) / 1000).toFixed(0)} s`);
}

interface Reports {
  unit: { numPassedTests?: number; numFailedTests?: number };
  browser: { stats?: { expected: number; unexpected: number; flaky: number } };
}
function report<Name extends keyof Reports>(name: Name): Partial<Reports[Name]> {
  const file = `test-results/${name}.json`;
  // No report means that the tests didn't get that far, and counts as zero.
  return existsSync(file) ? (JSON.parse(readFileSync(file, 'utf8')) as Reports[Name]) : {};
}
const unit = report('unit');
const { expected = 0, unexpected = 0, flaky = 0 } = report('browser').stats ?? {};
const passed = (unit.numPassedTests ?? 0) + expected;
/**
 * A browser test that passed only on a retry counts as failed here, but the exit code depends on
 * the steps alone.
 */
const failed = (unit.numFailedTests ?? 0) + unexpected + flaky;
if (failedStep) console.log(`\nFailed at: ${failedStep}`);
// A failed build has no failed tests, yet shows "1 failed": max(0, 1) is 1.
console.log(`\n${passed} passed, ${Math.max(failed, failedStep ? 1 : 0)} failed`);
process.exitCode = failedStep ? 1 : 0;
