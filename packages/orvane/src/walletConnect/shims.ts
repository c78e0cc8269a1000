/** What the phones' engine lacks for the protocol. */
export const loadShims = (): Promise<unknown> => import('@walletconnect/react-native-compat');
