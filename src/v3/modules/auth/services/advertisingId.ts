import { getAdvertisingId } from '@/platform/attribution';

/** iPhones return this value if their owner doesn't let applications read the advertising identifier. */
const NOT_TOLD = '00000000-0000-0000-0000-000000000000';

/** Returns the advertising identifier, or zeros if there is none: logins and sign-ups always send one. */
export const advertisingId = async (): Promise<string> => (await getAdvertisingId()) ?? NOT_TOLD;
