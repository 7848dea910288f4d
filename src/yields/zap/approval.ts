import type { ApprovalNews } from '#/chains/evm/approvals';
import type { Payer } from '#/chains/evm/payer';
import { loadChains } from '#/chains/load';
import { takenToken, zapperOf, type ZapOrder } from './order';

/** The zapper's allowance for the order's token, in base units; undefined if it can't be read. */
export async function readAllowance(order: ZapOrder): Promise<string | undefined> {
  try {
    const { getWallet, toAddress, tokenABI } = await loadChains();
    const { contractSigned } = await getWallet(order.entry.trade.chainId);
    const token = contractSigned(takenToken(order), tokenABI);
    return String(await token.read('allowance', [toAddress(order.token.owner), toAddress(zapperOf(order))]));
  } catch (error) {
    console.debug('An allowance could not be read', error);
    return undefined;
  }
}

/** Approves exactly the order's amount for the zapper. */
export const approve = (order: ZapOrder, { getApproval }: Payer): Promise<ApprovalNews> =>
  getApproval({
    contractAddress: takenToken(order),
    spenderAddress: zapperOf(order),
    amount: order.decimalAmount,
    maxFee: 'not shown',
  });
