import { safeJsonParse } from './safeJson';

test.each([
  [
    '{"id":1766663615123456789,"value":-12345678901234567890}',
    { id: '1766663615123456789', value: '-12345678901234567890' },
  ],
  [
    '[9007199254740991,9007199254740992,0.12965562450486454,1e21]',
    [9007199254740991, '9007199254740992', 0.12965562450486454, 1e21],
  ],
  [
    String.raw`["Log in [12345678901234567890] now","\"[12345678901234567890]\\","123n"]`,
    ['Log in [12345678901234567890] now', '"[12345678901234567890]\\', '123n'],
  ],
  ['Hola', 'Hola'],
])('keeps all digits of long numbers and leaves strings unchanged in %s', (text, read) => {
  expect(safeJsonParse(text)).toEqual(read);
});

test.each(['9', '\\"'])('takes little time for a long unterminated string of %s', (part) => {
  const start = performance.now();
  safeJsonParse(`{"value":"${part.repeat(200_000)}`);
  expect(performance.now() - start).toBeLessThan(2_000);
});
