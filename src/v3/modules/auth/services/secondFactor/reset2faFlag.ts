import { host } from '@/api/host';

/** Whether the exchange offers at present to reset a lost second factor. */
export const isReset2faEnabled = (): boolean => host.getRemoteValue('reset_2fa_enabled') === 'true';
