/** The browser needs no root for gestures, and the start no script for them. */
export { View as GestureRoot } from 'react-native';
