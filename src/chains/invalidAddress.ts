import { ChainType } from '#/foundation/enums';
import { loadChains } from './load';

/** Whether a text is no valid recipient. Names that end in ".sol" are looked up; other names are not valid. */
export async function invalidAddress({
  recipientAddress,
  chainType,
}: {
  recipientAddress: string | undefined;
  chainType: ChainType;
}): Promise<boolean> {
  if (!recipientAddress) return true;
  const { btcValidAddress, isValidAddress, svmValidAddress } = await loadChains();
  if (chainType === ChainType.BTC) return !btcValidAddress(recipientAddress);
  if (chainType === ChainType.SVM) return !(await svmValidAddress(recipientAddress));
  return !isValidAddress(recipientAddress);
}
