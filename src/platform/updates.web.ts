import { settings } from '@/settings';
import { plainStorage } from './plainStorage';
import type { Updates } from './updates.types';

const ALGORITHM = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' };
/** Storage key of the id of the latest release that was downloaded. */
const INSTALLED_RELEASE_KEY = 'persist:installed-update';

interface Release {
  id: string;
  /** Signature of the downloaded package, in Base64. */
  signature: string;
}

const fromBase64 = (text: string) => Uint8Array.from(atob(text), (character) => character.charCodeAt(0));

async function hasValidSignature(content: Uint8Array<ArrayBuffer>, { signature }: Release): Promise<boolean> {
  const publicKey = fromBase64(settings.services.updatesKey);
  const isExtractable = false;
  const key = await crypto.subtle.importKey('spki', publicKey, ALGORITHM, isExtractable, ['verify']);
  return crypto.subtle.verify(ALGORITHM, key, fromBase64(signature), content);
}

async function download(
  url: string,
  onProgress: (progress: number) => void,
): Promise<Uint8Array<ArrayBuffer>> {
  const response = await fetch(url);
  if (!response.ok || !response.body) throw new Error(`The update can't be fetched: ${response.status}`);
  const content = new Uint8Array(Number(response.headers.get('content-length')));
  const reader = response.body.getReader();
  let receivedBytes = 0;
  for (;;) {
    const { done, value: chunk } = await reader.read();
    if (done) return content;
    content.set(chunk, receivedBytes);
    receivedBytes += chunk.length;
    onProgress(receivedBytes / content.length);
  }
}

/**
 * Simulates updates with the sandbox. A release is downloaded and verified but not installed, because a
 * reload loads the server's newest page anyway.
 */
export const updates: Updates = {
  synchronise: async (onProgress) => {
    if (!settings.simulatesServices) return false;
    const response = await fetch(`${settings.sandbox}/updates/`);
    const { release }: { release?: Release } = await response.json();
    if (!release) return false;
    const installedId = await plainStorage.getItem(INSTALLED_RELEASE_KEY);
    if (release.id === installedId) return false;

    onProgress(0);
    const content = await download(`${settings.sandbox}/updates/${release.id}/`, onProgress);
    const isGenuine = await hasValidSignature(content, release);
    if (!isGenuine) throw new Error('The update was signed by somebody else.');
    await plainStorage.setItem(INSTALLED_RELEASE_KEY, release.id);
    return true;
  },
  restart: async () => location.reload(),
};
