/** What a start with wallets shows. Its code comes with the app's own, not with that of the other screens. */
export { default as Passcode } from './screens/Passcode';
