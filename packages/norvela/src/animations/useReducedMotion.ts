/** Whether the customer has asked the device for less motion. */
export { useReducedMotion } from 'react-native-reanimated';
