import { addAbove } from './addAbove';

const add = (source: string) => addAbove(source, 'start()', 'configure()');

test('a line stands above its anchor, once', () => {
  const changed = add('{\n    start()\n}');
  expect(changed).toBe('{\n    configure()\n    start()\n}');
  expect(add(changed)).toBe(changed);
  expect(() => add('begin()')).toThrow('configure()');
});
