import { Dimensions } from 'react-native';
import 'react-native-gesture-handler/jestSetup';

// Layout tokens are computed from the window's size when their module loads, so the size is set first.
const designSize = { width: 375, height: 812, scale: 2, fontScale: 1 };
Dimensions.set({ window: designSize, screen: designSize });

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
// Native code doesn't run in tests. The browser's version encrypts in the same format.
jest.mock('@/platform/aes', () => require('@/platform/aes.web'));
jest.mock('@/platform/mmkvStore', () => require('./memoryStore'));
// Tests are always online.
jest.mock('@/platform/connection', () => ({ watchNetwork: jest.fn(), isOnline: jest.fn(async () => true) }));
// Tests don't send error reports.
jest.mock('@/platform/errorMonitoring', () => ({ errorMonitoring: { start: jest.fn(), report: jest.fn() } }));
// Gestures need the native runtime as soon as they are imported.
jest.mock('react-native-gesture-handler/lib/module/handlers/gestures/installUIRuntimeBindings', () => ({
  installUIRuntimeBindings: () => undefined,
}));
jest.mock('lottie-react-native', () => 'LottieView');
// Native code that the Web3 wallet needs as soon as it is imported.
jest.mock('react-native-webview', () => ({ __esModule: true, default: 'WebView' }));
jest.mock('@react-native-community/netinfo', () => ({ addEventListener: () => () => undefined }));
