import type { Ask } from './ask';

interface GraphQLResponse<Data> {
  data?: Data | null;
  errors?: { message: string }[];
}

interface QueryOptions<Data> {
  signal?: AbortSignal;
  /** Whether data that was returned beside errors is worth showing. Without this function it isn't. */
  isUsable?: (partialData: Data) => boolean;
}

export interface LensClientOptions {
  endpoint: string;
  ask: Ask;
  /** Called with the operation and the error of a failed request, but without the request's variables. */
  onFailure?: (message: string) => void;
}

/** Returns a function that queries the Lens protocol's API. Responses are public and aren't stored here. */
export function createLensClient({ endpoint, ask, onFailure }: LensClientOptions) {
  return async function query<Data>(
    operationName: string,
    document: string,
    variables: Record<string, unknown>,
    { signal, isUsable = () => false }: QueryOptions<Data> = {},
  ): Promise<Data> {
    try {
      const { ok, status, body } = await ask(endpoint, {
        method: 'POST',
        // Reading needs no login, but the API requires the `x-access-token` header, even if it is empty.
        headers: { 'Content-Type': 'application/json', 'x-access-token': '' },
        body: JSON.stringify({ operationName, query: document, variables }),
        signal,
      });
      if (!ok) throw new Error(`status ${status}`);
      const { data, errors = [] } = (body ?? {}) as GraphQLResponse<Data>;
      if (errors.length > 0 && !(data && isUsable(data)))
        throw new Error(errors.map(({ message }) => message).join(', '));
      if (!data) throw new Error('no data');
      return data;
    } catch (error) {
      onFailure?.(`${operationName}: ${error instanceof Error ? error.message : 'no answer'}`);
      throw error;
    }
  };
}
