import { useState } from 'react';
import { createNftSender } from './transfer';

/** Sends NFTs, one at a time. */
export function useSendNFT() {
  const [sendNFT] = useState(createNftSender);
  return { sendNFT };
}
