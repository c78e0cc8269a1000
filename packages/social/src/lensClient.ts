interface Answer<Data> {
  data?: Data | null;
  errors?: { message: string }[];
}

export interface LensClientOptions {
  endpoint: string;
  /** Hears of what went wrong, without what was asked. */
  onFailure?: (message: string) => void;
}

/** Asks the protocol's interface. What it answers belongs to nobody and is never kept here. */
export function createLensClient({ endpoint, onFailure }: LensClientOptions) {
  return async function query<Data>(
    operationName: string,
    document: string,
    variables: Record<string, unknown>,
    /** Whether what came beside errors is worth showing. */
    isEnough: (data: Data) => boolean = () => false,
  ): Promise<Data> {
    try {
      const response = await fetch(endpoint, {
        method: 'POST',
        // Reading needs no login, but the header must be there.
        headers: { 'Content-Type': 'application/json', 'x-access-token': '' },
        body: JSON.stringify({ operationName, query: document, variables }),
      });
      if (!response.ok) throw new Error(`status ${response.status}`);
      const { data, errors = [] } = (await response.json()) as Answer<Data>;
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
