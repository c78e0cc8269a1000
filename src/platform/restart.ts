import { reloadAppAsync } from 'expo';
import type { Restart } from './restart.types';

export const restart: Restart = () => reloadAppAsync();
