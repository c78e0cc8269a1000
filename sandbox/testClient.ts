import { runInThisContext } from 'node:vm';
import { sharedPassword } from './world/customers.ts';

/**
 * Node's own `fetch`. In the test environment for phones, the global `fetch` is replaced by one that can't
 * reach the network.
 */
export const nodeFetch: typeof fetch = runInThisContext('fetch');

interface CallOptions {
  method?: string;
  body?: unknown;
  token?: string;
  headers?: Record<string, string>;
}

/** Returns a minimal client for the sandbox's own tests, which sends the headers that most routes need. */
export function createTestClient(url: string) {
  const call = async (path: string, { method, body, token, headers }: CallOptions = {}) => {
    const response = await nodeFetch(`${url}${path}`, {
      method: method ?? (body === undefined ? 'GET' : 'POST'),
      headers: {
        'Content-Type': 'application/json',
        'X-Mobile-Device-Id': 'device-1',
        'QZ-Accept-Language': 'es-AR',
        ...(token && { Authorization: `Bearer ${token}` }),
        ...headers,
      },
      ...(body !== undefined && { body: JSON.stringify(body) }),
    });
    const text = await response.text();
    const isJson = response.headers.get('content-type')?.includes('json') && text !== '';
    return { status: response.status, headers: response.headers, body: isJson ? JSON.parse(text) : text };
  };

  const login = (username: string, extraFields: object = {}, headers?: Record<string, string>) =>
    call('/auth/authentication/login/', {
      body: { username, password: sharedPassword, pin: false, advertising_id: null, ...extraFields },
      headers,
    });

  /** Logs in a customer who needs only a password, and returns the tokens of the session. */
  const getTokens = async (username: string, headers?: Record<string, string>) => {
    const { status, body } = await login(username, {}, headers);
    if (body.access) return body as { access: string; refresh: string };
    throw new Error(`${username} can't log in with only a password: ${status} ${JSON.stringify(body)}`);
  };

  return {
    call,
    login,
    getTokens,
    /** Logs in a customer who needs only a password, and returns a function for requests in that session. */
    async signedIn(username: string) {
      const { access: token } = await getTokens(username);
      return (path: string, options: CallOptions = {}) => call(path, { token, ...options });
    },
  };
}
