// Polyfills that the WalletConnect client needs on phones. Import this before it.
import './shims';
import '@walletconnect/react-native-compat';
