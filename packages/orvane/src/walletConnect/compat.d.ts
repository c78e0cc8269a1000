/** It mends the engine when it loads and has nothing to give. */
declare module '@walletconnect/react-native-compat';
