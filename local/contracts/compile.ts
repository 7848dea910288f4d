// Compiles all contracts in this folder and its subfolders into compiled.json: npx tsx local/contracts/compile.ts
import { spawnSync } from 'node:child_process';
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { basename } from 'node:path';
import { fileURLToPath } from 'node:url';

/**
 * The part of the compiler's answer that is read here. Contracts are keyed by source path, then by
 * contract name.
 */
interface Output {
  errors?: { severity: string; formattedMessage: string }[];
  contracts: Record<string, Record<string, { evm: { deployedBytecode: { object: string } } }>>;
}

const here = (file: string) => fileURLToPath(new URL(file, import.meta.url));
/**
 * Forward slashes give the same source names on Windows, and sorting keeps the result independent
 * of the order in which folders are listed.
 */
const files = readdirSync(here('.'), { recursive: true, encoding: 'utf8' })
  .map((file) => file.replaceAll('\\', '/'))
  .filter((file) => file.endsWith('.sol'))
  .toSorted();
/**
 * Without the metadata, the bytecode has no trailing hash that changes with mere comments.
 */
const input = {
  language: 'Solidity',
  sources: Object.fromEntries(files.map((file) => [file, { content: readFileSync(here(file), 'utf8') }])),
  settings: {
    optimizer: { enabled: true },
    metadata: { appendCBOR: false, bytecodeHash: 'none' },
    outputSelection: { '*': { '*': ['evm.deployedBytecode.object'] } },
  },
};

const run = spawnSync('npx', ['--yes', '--package', 'solc@0.8.30', 'solcjs', '--standard-json'], {
  input: JSON.stringify(input),
  encoding: 'utf8',
  stdio: ['pipe', 'pipe', 'inherit'],
});
// Other output may precede the JSON.
const output = JSON.parse(run.stdout.slice(run.stdout.indexOf('{'))) as Output;
for (const { formattedMessage } of output.errors ?? []) console.error(formattedMessage);
// Warnings are only printed. An error ends the run before compiled.json is overwritten.
if (output.errors?.some(({ severity }) => severity === 'error')) process.exit(1);

// Base contracts have no bytecode of their own.
const code = files.flatMap((file) => {
  // A contract is found by its file's name: automation/Subscriptions.sol must define
  // Subscriptions, which also becomes its key. Base names must therefore be unique across
  // subfolders.
  const name = basename(file, '.sol');
  const object = output.contracts[file]?.[name]?.evm.deployedBytecode.object;
  return object ? [[name, `0x${object}`]] : [];
});
writeFileSync(here('compiled.json'), `${JSON.stringify(Object.fromEntries(code), null, 2)}\n`);
