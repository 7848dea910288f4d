import { requireNativeModule } from 'expo';

export interface ChatOptions {
  department: string;
  localizedDismissButtonTitle: string;
}

interface SupportChat {
  /** Prepares the chat for this account. */
  init: (accountKey: string, appId: string | null) => Promise<void>;
  /** Opens the chat over the app. */
  startChat: (options: ChatOptions) => Promise<void>;
}

/** Our own native module around the vendor's SDK, in `modules/support-chat`. */
const sdk = () => requireNativeModule<SupportChat>('SupportChat');

/** The native support chat. Undefined in browsers. */
export const supportChat: SupportChat | undefined = {
  init: async (accountKey, appId) => sdk().init(accountKey, appId),
  startChat: async (options) => sdk().startChat(options),
};
