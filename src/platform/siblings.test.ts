import { existsSync, globSync, readFileSync } from 'node:fs';

const read = (file: string) => readFileSync(file, 'utf8');

/** An export of the phones' secure storage that has no use in browsers. */
const PHONES_ONLY = 'readEncryptionKey';

// The type checker resolves every import to the iOS file. A name that the web or Android file doesn't export
// would only be noticed at run time, as undefined.
test('the file for a platform exports the same names as the file that it replaces', () => {
  const missing = globSync('{src,packages}/**/*.{web,android}.{ts,tsx}').flatMap((file) => {
    const replaced = ['.ts', '.tsx'].map((ending) => file.replace(/\.\w+\.tsx?$/, ending)).find(existsSync);
    const exported = /^export (?:default )?(?:async )?(?:const|function|class) (\w+)/gm;
    const names = Array.from(replaced ? read(replaced).matchAll(exported) : [], ([, name]) => name);
    return names
      .filter((name) => name !== PHONES_ONLY && !new RegExp(`^export .*\\b${name}\\b`, 'm').test(read(file)))
      .map((name) => `${file} lacks ${name}`);
  });
  expect(missing).toEqual([]);
});
