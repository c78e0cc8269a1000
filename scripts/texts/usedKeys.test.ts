import { usedKeys } from './usedKeys';

test.each([
  ['a literal', "t('cancel')", ['cancel']],
  ['a key with placeholders', "i18n.t('sent', { to: 'home', amount })", ['sent']],
  [
    'both results of a condition, but not the value that it compares with',
    "t(kind === 'sms' ? 'check_sms' : `check_push`)",
    ['check_sms', 'check_push'],
  ],
  ['a key that is put together at run time', `t(\`check_your_\${kind}\`)`, ['check_your_*']],
  ['a property that is passed to t', "const row = { title: 'swap', icon: 'Swap' };\nt(row.title)", ['swap']],
  [
    'an argument that the function passes to t',
    "const row = (icon: Icon, title: string) => ({ title: t(title) });\nrow('List', 'fee');",
    ['fee'],
  ],
  [
    'the entries of a table',
    "const titles: Titles = { SMS: 'by_sms', PUSH: 'by_push' };\nt(titles[kind])",
    ['by_sms', 'by_push'],
  ],
  [
    'the results of a function, but not the value that it compares with',
    "function textOf(kind: Kind): string {\n  return kind === 'SMS' ? 'by_sms' : 'by_push';\n}\nt(textOf(kind))",
    ['by_sms', 'by_push'],
  ],
  [
    'a table and a function for other files',
    "export const titleKeys: Record<Kind, string> = { SMS: 'by_sms' };\nexport const titleKey = ({ kind }: Device): string => titleKeys[kind] ?? 'by_push';",
    ['by_push', 'by_sms'],
  ],
  ['a list for other files', "{ textKeys: ['intro', 'more'] }", ['intro', 'more']],
  ['a property for another component', '<Row titleKey="limits" testID="row" />', ['limits']],
  [
    'none in other functions and names',
    "set('a'); const queryKey = ['b']; <Input returnKeyType='next' />",
    [],
  ],
])('finds the right text keys: %s', (_, source, keys) => {
  expect(usedKeys(source).map(({ key }) => key)).toEqual(keys);
});
