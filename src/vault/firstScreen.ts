/** The first screen when there are wallets. Bundled with the start of the app; all other screens load later. */
export { default as Passcode } from './screens/Passcode';
