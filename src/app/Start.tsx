import { preventAutoHideAsync } from 'expo-splash-screen';

/** The system's splash picture covers the start. By itself it would go as soon as anything is mounted. */
preventAutoHideAsync().catch(() => undefined);

export { AppRoot as Start } from './AppRoot';
