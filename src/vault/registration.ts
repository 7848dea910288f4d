export { registerWallet, renewRegistration } from './core/registration';
