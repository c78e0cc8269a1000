import { reloadAppAsync } from 'expo';
import type { Restart } from './restart.types';

/** A phone has all its scripts. */
export const hasOldScripts: Restart['hasOldScripts'] = async () => false;

export const restart: Restart['restart'] = () => reloadAppAsync();
