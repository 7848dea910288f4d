import { createRequire } from 'node:module';
import type { Chain } from '../chain.ts';
import { printed, type Guard } from '../guard.ts';
import { inTurn } from '../inTurn.ts';
import { rpcClient } from '../jsonRpc.ts';
import { callData } from './encode.ts';
import { codeOf, deployedOn } from './genesis.ts';

/** Account of the world's own funds, which pays all gifts. */
const PURSE = '0x00000000000000000000000000000000000b0a7d';

/** Starts a real node for a chain. Every transaction is mined at once. */
export async function startEvm(chainId: number, guard: Guard): Promise<Chain> {
  // Without a limit, all old states would fill a folder in the user's home. With none kept, a request fails if a block
  // is mined meanwhile.
  const options = `--host 127.0.0.1 --port 0 --chain-id ${chainId} --accounts 0 --prune-history 16`;
  const node = guard.start(anvil(), options.split(' '));
  const url = `http://${await printed(node, /Listening on (\S+)/)}`;
  guard.needs(node, `The node of chain ${chainId}`);
  const { ask, askAll } = rpcClient(url);
  await askAll([
    ...deployedOn(chainId).flatMap((deployed) => [
      ['anvil_setCode', deployed.address, codeOf(deployed)] as const,
      ...Object.entries(deployed.storage ?? {}).map(
        ([slot, value]) => ['anvil_setStorageAt', deployed.address, `0x${slot}`, `0x${value}`] as const,
      ),
      ...(deployed.coins ? [['anvil_setBalance', deployed.address, `0x${deployed.coins.toString(16)}`] as const] : []),
    ]),
    ['anvil_impersonateAccount', PURSE],
    ['anvil_setBalance', PURSE, `0x${(10n ** 30n).toString(16)}`],
  ]);

  let held = false;
  // Mutex: for two transactions at once, the node would use the same nonce and lose one.
  const pay = inTurn(async (transaction: { to: string; value?: string; data?: string }) => {
    const payment = { from: PURSE, ...transaction };
    if (!held) return (await ask<Receipt>('eth_sendTransactionSync', payment)).transactionHash;
    const id = await ask('eth_sendTransaction', payment);
    await ask('evm_mine');
    return id;
  });
  /**
   * Waits until the node has mined what it accepted: it answers before that. Some payments stay pending (too low a gas
   * price), so it stops after many looks.
   */
  async function mined(): Promise<void> {
    for (let looks = 0; looks < 500 && !held; looks++) {
      if (Number((await ask<{ pending: string }>('txpool_status')).pending) === 0) return;
    }
  }
  return {
    give: (address, units, token) =>
      pay(
        token
          ? { to: token, data: callData('mint(address,uint256)', address, units) }
          : { to: address, value: `0x${units.toString(16)}` },
      ),
    balance: async (address, token) =>
      BigInt(
        await (token
          ? ask('eth_call', { to: token, data: callData('balanceOf(address)', address) }, 'latest')
          : ask('eth_getBalance', address, 'latest')),
      ),
    async transaction(id) {
      const receipt = await ask<Receipt | null>('eth_getTransactionReceipt', id);
      if (receipt) {
        return {
          status: receipt.status === '0x1' ? 'confirmed' : 'failed',
          block: Number(receipt.blockNumber),
          fee: BigInt(receipt.gasUsed) * BigInt(receipt.effectiveGasPrice),
        };
      }
      return (await ask<object | null>('eth_getTransactionByHash', id)) ? { status: 'pending' } : undefined;
    },
    async mine(blocks) {
      await ask('anvil_mine', `0x${blocks.toString(16)}`);
    },
    async hold(on) {
      held = on;
      await ask('evm_setAutomine', !on);
      if (!on) await ask('evm_mine');
    },
    answer: async (request) => {
      const headers = { 'content-type': 'application/json' };
      const question = await request.text();
      const response = await fetch(url, { method: 'POST', headers, body: question });
      // Read the body at once: a fault can delay the answer, and Node closes the stream of a response that nobody
      // refers to.
      const reply = await response.text();
      if (question.includes('"eth_sendRawTransaction"')) await mined();
      return new Response(reply, { headers });
    },
  };
}

interface Receipt {
  readonly transactionHash: string;
  readonly status: string;
  readonly blockNumber: string;
  readonly gasUsed: string;
  readonly effectiveGasPrice: string;
}

function anvil(): string {
  const machine = process.arch === 'x64' ? 'amd64' : process.arch;
  const suffix = process.platform === 'win32' ? '.exe' : '';
  return createRequire(import.meta.url).resolve(`@foundry-rs/anvil-${process.platform}-${machine}/bin/anvil${suffix}`);
}
