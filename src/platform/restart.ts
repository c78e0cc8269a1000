import { reloadAppAsync } from 'expo';
import type { Restart } from './restart.types';

/** Always false, because a phone has all scripts of its application. */
export const hasOldScripts: Restart['hasOldScripts'] = async () => false;

export const restart: Restart['restart'] = () => reloadAppAsync();
