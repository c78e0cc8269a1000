/** Imported for its side effects: it adds what the phones' JavaScript engine lacks. */
declare module '@walletconnect/react-native-compat';
