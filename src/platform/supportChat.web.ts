/*
 * Browsers get undefined, with the phone's type, so callers must check first.
 */
import type * as phone from './supportChat';

export const supportChat: typeof phone.supportChat = undefined;
