import { plainStorage } from '@/platform/plainStorage';

/** Suggestions that are shown once to each customer. A logout resets them. */
export const ModalsType = { twofa: 'twofa' } as const;
export type ModalsType = (typeof ModalsType)[keyof typeof ModalsType];

const KEY = 'MODALS_V3_INFO';

/** When each suggestion was answered, in milliseconds since 1970. Unreadable storage counts as empty. */
async function getModalsInfo(): Promise<Record<string, number>> {
  try {
    return JSON.parse((await plainStorage.getItem(KEY)) ?? '{}');
  } catch {
    return {};
  }
}

/** Remembers which suggestions the customer has answered. */
export const ModalsInfoStore = {
  isRead: async (type: ModalsType): Promise<boolean> => type in (await getModalsInfo()),
  /** Resolves with false if this couldn't be stored. */
  markAsRead: async (type: ModalsType): Promise<boolean> => {
    const info = JSON.stringify({ ...(await getModalsInfo()), [type]: Date.now() });
    return plainStorage.setItem(KEY, info).then(
      () => true,
      () => false,
    );
  },
};
