/** Packages written for Node look for it. Nothing of the start needs it, so it is loaded by the first that asks. */
if (!('Buffer' in globalThis)) {
  Object.defineProperty(globalThis, 'Buffer', {
    configurable: true,
    get: () => (require('buffer') as typeof import('buffer')).Buffer,
  });
}

export {};
