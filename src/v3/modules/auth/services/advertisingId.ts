import { getAdvertisingId } from '@/platform/attribution';

/** What an iPhone says whose owner doesn't let applications read it. */
const NOT_TOLD = '00000000-0000-0000-0000-000000000000';

/** Logins and sign-ups always name one. */
export const advertisingId = async (): Promise<string> => (await getAdvertisingId()) ?? NOT_TOLD;
