import { randomUUID } from 'node:crypto';
import { SignClient } from '@walletconnect/sign-client';

/** A site on the other end of the relay, with nothing kept between journeys. */
export async function openDapp(sandbox: string) {
  const kept = new Map<string, unknown>();
  return SignClient.init({
    relayUrl: `${sandbox.replace('http', 'ws')}/orvane/relay`,
    projectId: '0'.repeat(32),
    metadata: { name: 'Swaps', description: '', url: 'https://swaps.example', icons: [] },
    storage: {
      getKeys: async () => [...kept.keys()],
      getEntries: async () => [],
      getItem: async (key) => kept.get(key) as undefined,
      setItem: async (key, value) => void kept.set(key, value),
      removeItem: async (key) => void kept.delete(key),
    },
    // Else it would share the connection of an earlier one.
    customStoragePrefix: randomUUID(),
    telemetryEnabled: false,
    logger: 'silent',
  });
}
