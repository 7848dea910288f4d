import { addCustomToken, getTokenInfo } from './assets/customTokens';

const service = { getTokenInfo, addCustomToken };

/** Looks up custom tokens and adds them to the user's wallet. */
export const useCustomTokens = () => service;
