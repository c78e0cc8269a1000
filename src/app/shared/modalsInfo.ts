import { plainStorage } from '@/platform/plainStorage';

/** Suggestions that are made once to each user; the logout forgets them. */
export const ModalsType = { twofa: 'twofa' } as const;
export type ModalsType = (typeof ModalsType)[keyof typeof ModalsType];

const KEY = 'MODALS_V3_INFO';

/** When each was first answered, in milliseconds since 1970. What can't be read counts as nothing. */
async function getModalsInfo(): Promise<Record<string, number>> {
  try {
    return JSON.parse((await plainStorage.getItem(KEY)) ?? '{}');
  } catch {
    return {};
  }
}

/** Which suggestions the user has dealt with. */
export const ModalsInfoStore = {
  isRead: async (type: ModalsType): Promise<boolean> => type in (await getModalsInfo()),
  /** Whether it is kept now. */
  markAsRead: async (type: ModalsType): Promise<boolean> => {
    const info = JSON.stringify({ ...(await getModalsInfo()), [type]: Date.now() });
    return plainStorage.setItem(KEY, info).then(
      () => true,
      () => false,
    );
  },
};
