import { addCustomToken, getTokenInfo } from './assets/customTokens';

const service = { getTokenInfo, addCustomToken };

/** Finds tokens that the catalogue lacks, and adds them to the user's wallet. */
export const useCustomTokens = () => service;
