/**
 * Packages written for Node expect a global `Buffer`. The application doesn't need it to start, so the
 * `buffer` package is loaded when `Buffer` is first read.
 */
if (!('Buffer' in globalThis)) {
  Object.defineProperty(globalThis, 'Buffer', {
    configurable: true,
    get: () => (require('buffer') as typeof import('buffer')).Buffer,
  });
}

export {};
