import { settings } from '@/settings';
import { plainStorage } from './plainStorage';
import type { Updates } from './updates.types';

const ALGORITHM = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' };
const INSTALLED = 'persist:installed-update';

interface Release {
  id: string;
  /** Signature of the downloaded package, in Base64. */
  signature: string;
}

const fromBase64 = (text: string) => Uint8Array.from(atob(text), (character) => character.charCodeAt(0));

async function isGenuine(content: Uint8Array<ArrayBuffer>, { signature }: Release): Promise<boolean> {
  const key = await crypto.subtle.importKey(
    'spki',
    fromBase64(settings.services.updatesKey),
    ALGORITHM,
    false,
    ['verify'],
  );
  return crypto.subtle.verify(ALGORITHM, key, fromBase64(signature), content);
}

async function download(
  url: string,
  onProgress: (progress: number) => void,
): Promise<Uint8Array<ArrayBuffer>> {
  const response = await fetch(url);
  if (!response.ok || !response.body) throw new Error(`The update can't be fetched: ${response.status}`);
  const content = new Uint8Array(Number(response.headers.get('content-length')));
  let arrived = 0;
  for (const reader = response.body.getReader(); ; ) {
    const { done, value } = await reader.read();
    if (done) return content;
    content.set(value, arrived);
    arrived += value.length;
    onProgress(arrived / content.length);
  }
}

/**
 * Simulates updates with the sandbox. A release is downloaded and verified but not installed, because a
 * reload loads the server's newest page anyway.
 */
export const updates: Updates = {
  synchronise: async (onProgress) => {
    if (!settings.simulatesServices) return false;
    const { release }: { release?: Release } = await (await fetch(`${settings.sandbox}/updates/`)).json();
    if (!release || release.id === (await plainStorage.getItem(INSTALLED))) return false;
    onProgress(0);
    const content = await download(`${settings.sandbox}/updates/${release.id}/`, onProgress);
    if (!(await isGenuine(content, release))) throw new Error('The update was signed by somebody else.');
    await plainStorage.setItem(INSTALLED, release.id);
    return true;
  },
  restart: async () => location.reload(),
};
