import { insertLineAbove } from './insertLineAbove';

const add = (source: string) => insertLineAbove(source, 'start()', 'configure()');

test('adds a line above its anchor only once, and throws if the anchor is missing', () => {
  const changed = add('{\n    start()\n}');
  expect(changed).toBe('{\n    configure()\n    start()\n}');
  expect(add(changed)).toBe(changed);
  expect(() => add('begin()')).toThrow('configure()');
});
