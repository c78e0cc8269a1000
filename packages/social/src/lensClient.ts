import type { Ask } from './ask';

interface Answer<Data> {
  data?: Data | null;
  errors?: { message: string }[];
}

export interface LensClientOptions {
  endpoint: string;
  ask: Ask;
  /** Hears of what went wrong, without what was asked. */
  onFailure?: (message: string) => void;
}

/** Asks the protocol's interface. What it answers belongs to nobody and is never kept here. */
export function createLensClient({ endpoint, ask, onFailure }: LensClientOptions) {
  return async function query<Data>(
    operationName: string,
    document: string,
    variables: Record<string, unknown>,
    {
      signal,
      isEnough = () => false,
    }: {
      signal?: AbortSignal;
      /** Whether what came beside errors is worth showing. */
      isEnough?: (data: Data) => boolean;
    } = {},
  ): Promise<Data> {
    try {
      const { ok, status, body } = await ask(endpoint, {
        method: 'POST',
        // Reading needs no login, but the header must be there.
        headers: { 'Content-Type': 'application/json', 'x-access-token': '' },
        body: JSON.stringify({ operationName, query: document, variables }),
        signal,
      });
      if (!ok) throw new Error(`status ${status}`);
      const { data, errors = [] } = (body ?? {}) as Answer<Data>;
      if (errors.length > 0 && !(data && isEnough(data)))
        throw new Error(errors.map(({ message }) => message).join(', '));
      if (!data) throw new Error('no data');
      return data;
    } catch (error) {
      onFailure?.(`${operationName}: ${error instanceof Error ? error.message : 'no answer'}`);
      throw error;
    }
  };
}
