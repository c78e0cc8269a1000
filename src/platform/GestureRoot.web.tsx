/** Gestures need no root view in the browser, and without one their library isn't loaded at the start. */
export { View as GestureRoot } from 'react-native';
