import type { CurrencyNetwork } from '@/money/addresses/networks';

export interface AddressRecord {
  currency: string;
  network: { code: string };
  /** Null until the address has been created. */
  address: string | null;
  memo_id?: string | null;
}

/** Returns the address of exactly this network, because coins that are sent over another one are lost. */
export const findAddress = (
  records: readonly AddressRecord[],
  currency: string,
  network: string,
): AddressRecord | undefined =>
  records.find((record) => record.currency === currency && record.network.code === network);

/** Returns the network with the code. Without a code, returns the native network or else the first one. */
export function getSelectedNetwork(
  networks: readonly CurrencyNetwork[],
  code: string | undefined,
): CurrencyNetwork | undefined {
  const receivable = networks.filter(({ receive }) => receive);
  if (code) return receivable.find(({ network }) => network.code === code);
  return receivable.find(({ native_network }) => native_network) ?? receivable[0];
}

const alertTypes = { warning: 'Info', error: 'Error' } as const;

/** Returns the notices to show for a network. `textKey` may come from the server. */
export function getNetworkNotices({ messages }: Pick<CurrencyNetwork, 'messages'>) {
  if (!messages?.length) return [{ type: 'Default' as const, textKey: 'receive_alert_multiple_network' }];
  return messages.map(({ level, title }) => ({
    type: level in alertTypes ? alertTypes[level as keyof typeof alertTypes] : ('Default' as const),
    textKey: title,
  }));
}

/** Formats a time as hours, minutes and seconds, such as "1:2:5". */
export const formatTimeLeft = (seconds: number): string =>
  [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60].join(':');
