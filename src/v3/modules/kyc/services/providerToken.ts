import type { MetaMapFlow } from '@/platform/identityKits';

const parseRecord = (text?: string): Record<string, unknown> | undefined => {
  try {
    const parsed: unknown = JSON.parse(text ?? '');
    return typeof parsed === 'object' && parsed !== null ? { ...parsed } : undefined;
  } catch {
    return undefined;
  }
};

export const isJsonString = (text?: string): boolean => parseRecord(text) !== undefined;

/** The parameters that an address carries, as they stand there. */
function getUrlProviderData(address: string): Partial<MetaMapFlow> {
  const pairs = new Map(
    Array.from(address.matchAll(/[?&]([^=#]+)=([^&#]*)/g), ([, name = '', value = '']) => [name, value]),
  );
  return {
    clientId: pairs.get('merchantToken'),
    flowId: pairs.get('flowId'),
    metadata: parseRecord(pairs.get('metadata')) ?? {},
  };
}

/** What the back end gives for this provider: its parameters, or an address with them. Nothing when one is missing. */
export function readMetaMapToken(token = ''): MetaMapFlow | undefined {
  const { clientId, flowId, metadata }: Partial<MetaMapFlow> =
    parseRecord(token) ?? getUrlProviderData(token);
  return clientId && flowId ? { clientId, flowId, metadata: metadata ?? {} } : undefined;
}
