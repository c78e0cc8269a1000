/** Loads polyfills for what WalletConnect needs and the phones' JavaScript engine lacks. */
export const loadShims = (): Promise<unknown> => import('@walletconnect/react-native-compat');
