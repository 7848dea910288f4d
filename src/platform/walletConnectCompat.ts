// What the WalletConnect client misses on phones. To be loaded before it.
import './shims';
import '@walletconnect/react-native-compat';
