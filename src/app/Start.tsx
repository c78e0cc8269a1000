/** On the phones the system's splash picture covers the start. */
export { AppRoot as Start } from './AppRoot';
