import { getAdvertisingId } from '@/platform/attribution';

/** iPhones return this value if their owner doesn't let applications read the advertising identifier. */
const ZEROED_ID = '00000000-0000-0000-0000-000000000000';

/** Returns the advertising identifier, or zeros if there is none: logins and sign-ups always send one. */
export const getAdvertisingIdOrZeros = async (): Promise<string> => (await getAdvertisingId()) ?? ZEROED_ID;
