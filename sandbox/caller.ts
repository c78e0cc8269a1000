import { runInThisContext } from 'node:vm';
import { sharedPassword } from './world/customers.ts';

/** Node's own `fetch`: the phones' test environment puts one without a network in its place. */
export const nodeFetch: typeof fetch = runInThisContext('fetch');

interface CallOptions {
  method?: string;
  body?: unknown;
  token?: string;
  headers?: Record<string, string>;
}

/** A bare client for the sandbox's own tests: sends what the application sends and reads the answer. */
export function createCaller(url: string) {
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

  const login = (username: string, more: object = {}, headers?: Record<string, string>) =>
    call('/auth/authentication/login/', {
      body: { username, password: sharedPassword, pin: false, advertising_id: null, ...more },
      headers,
    });

  return {
    call,
    login,
    /** Calls that carry the session of a customer whose login is plain. */
    async signedIn(username: string) {
      const token: string = (await login(username)).body.access;
      return (path: string, options: CallOptions = {}) => call(path, { token, ...options });
    },
  };
}
