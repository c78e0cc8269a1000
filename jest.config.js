/** Packages that ship as ES modules or untranspiled sources and must pass through Babel. */
const transpiled = [
  '(jest-)?react-native',
  '@react-native(-community)?',
  'expo(nent)?',
  '@expo(nent)?/.*',
  '@react-navigation/.*',
  '@sentry/react-native',
  '@shopify/flash-list',
  '@reduxjs/toolkit',
  'react-redux',
  'redux',
  'redux-thunk',
  'immer',
  'reselect',
  '@noble/.*',
  '@zelto/.*',
  'until-async',
  'qr/',
];

// A time zone west of UTC, as most customers have: a date without a time must keep its day there.
process.env.TZ = 'America/Argentina/Buenos_Aires';
// Nobody listens on port 1. At the default address, the tests would get the live prices of any sandbox that runs on
// this computer.
process.env.EXPO_PUBLIC_TRADE_FEED = 'ws://localhost:1';

module.exports = {
  preset: 'jest-expo',
  resolver: 'react-native-reanimated/jest/resolver.js',
  setupFiles: ['./jest/setup.ts'],
  moduleNameMapper: {
    '^@/(.*)$': '<rootDir>/src/$1',
    '^@testing-library/react-native$': '<rootDir>/jest/testingLibrary.js',
  },
  transformIgnorePatterns: [`node_modules/(?!(${transpiled.join('|')}))`],
  testPathIgnorePatterns: ['/node_modules/', '/e2e/', '/dist/', '/scripts/test.ts'],
  // In milliseconds. With a cold cache on a busy machine, the first test of a file needs a minute to compile its
  // modules. Only failing tests wait longer.
  testTimeout: 120_000,
  // Each test file leaves some memory in use. A process that uses more than the limit is replaced by a new one.
  workerIdleMemoryLimit: '1GB',
  modulePathIgnorePatterns: ['<rootDir>/dist/', '<rootDir>/android/', '<rootDir>/ios/'],
};
