import { useState } from 'react';
import { createNftSender } from './transfer';

/** Sends a collector's piece. */
export function useSendNFT() {
  const [sendNFT] = useState(createNftSender);
  return { sendNFT };
}
