import type { MetaMapFlow } from '@/platform/identityWebViews';

/** Returns undefined if the text isn't a JSON object. */
const parseRecord = (text?: string): Record<string, unknown> | undefined => {
  try {
    const parsed: unknown = JSON.parse(text ?? '');
    return typeof parsed === 'object' && parsed !== null ? { ...parsed } : undefined;
  } catch {
    return undefined;
  }
};

export const isJsonString = (text?: string): boolean => parseRecord(text) !== undefined;

/** Reads the provider's parameters from a URL, without decoding them. */
function getUrlProviderData(url: string): Partial<MetaMapFlow> {
  const parameters = new Map(
    Array.from(url.matchAll(/[?&]([^=#]+)=([^&#]*)/g), ([, name = '', value = '']) => [name, value]),
  );
  return {
    clientId: parameters.get('merchantToken'),
    flowId: parameters.get('flowId'),
    metadata: parseRecord(parameters.get('metadata')) ?? {},
  };
}

/**
 * Reads the provider's token, which is either JSON or a URL with the same parameters. Returns undefined if an
 * id is missing.
 */
export function readMetaMapToken(token = ''): MetaMapFlow | undefined {
  const { clientId, flowId, metadata }: Partial<MetaMapFlow> =
    parseRecord(token) ?? getUrlProviderData(token);
  return clientId && flowId ? { clientId, flowId, metadata: metadata ?? {} } : undefined;
}
