import { usedKeys } from './usedKeys';

test.each([
  ['a literal', "t('cancel')", ['cancel']],
  ['beside placeholders', "i18n.t('sent', { to: 'home', amount })", ['sent']],
  [
    'either of two, not what decides',
    "t(kind === 'sms' ? 'check_sms' : `check_push`)",
    ['check_sms', 'check_push'],
  ],
  ['put together at run time', `t(\`check_your_\${kind}\`)`, ['check_your_*']],
  ['a name handed to t', "const row = { title: 'swap', icon: 'Swap' };\nt(row.title)", ['swap']],
  [
    'an argument of what hands it to t',
    "const row = (icon: Icon, title: string) => ({ title: t(title) });\nrow('List', 'fee');",
    ['fee'],
  ],
  [
    'an entry of a table',
    "const titles: Titles = { SMS: 'by_sms', PUSH: 'by_push' };\nt(titles[kind])",
    ['by_sms', 'by_push'],
  ],
  [
    'what a function returns, not what it compares with',
    "function textOf(kind: Kind): string {\n  return kind === 'SMS' ? 'by_sms' : 'by_push';\n}\nt(textOf(kind))",
    ['by_sms', 'by_push'],
  ],
  [
    'a table for another file',
    "export const titleKeys: Record<Kind, string> = { SMS: 'by_sms' };\nexport const titleKey = ({ kind }: Device): string => titleKeys[kind] ?? 'by_push';",
    ['by_push', 'by_sms'],
  ],
  ['several for another file', "{ textKeys: ['intro', 'more'] }", ['intro', 'more']],
  ['a property for another file', '<Row titleKey="limits" testID="row" />', ['limits']],
  ['other functions and names', "set('a'); const queryKey = ['b']; <Input returnKeyType='next' />", []],
])('finds the right text keys: %s', (_, source, keys) => {
  expect(usedKeys(source).map(({ key }) => key)).toEqual(keys);
});
