import { formatTimeDifference, splitRichText } from './richText';

const plain = { pattern: /@[A-Za-z0-9_!.]+/g };
const spaced = { pattern: /@(\w+\/\w+)/g };

it.each([
  [
    'bold text with one or two asterisks',
    plain,
    'gm **crypto** and *money*',
    'gm |bold:crypto| and |bold:money',
  ],
  ['italics inside a word', plain, 'one_two_three', 'one|italics:two|three'],
  [
    'hashtags only up to the first accented letter',
    plain,
    '@ana.lens says #bitcóin',
    'mention:@ana.lens| says |hashtag:#bitc|óin',
  ],
  ['asterisks with nothing between them', plain, 'a****b*', 'a|b*'],
  ['a mention with its namespace', spaced, 'gm @lens/ana, not @ana', 'gm |mention:lens/ana|, not @ana'],
  ['a mention with the full stop after it', plain, 'gm @ana.lens. gm', 'gm |mention:@ana.lens.| gm'],
  ['a link up to the next space', plain, '(https://a.test/b). gm', '(|link:https://a.test/b).| gm'],
  ['only the first 200 marks', plain, `${'#a'.repeat(200)}#b#b`, `${'hashtag:#a|'.repeat(200)}#b#b`],
  [
    'a link that contains markup characters',
    plain,
    'https://a.test/#b_c_d now',
    'link:https://a.test/#b_c_d| now',
  ],
])('reads %s', (_what, mentions, text, expected) => {
  const segments = splitRichText(text, mentions);
  expect(
    segments.map(({ kind, text: shown }) => (kind === 'text' ? shown : `${kind}:${shown}`)).join('|'),
  ).toBe(expected);
});

it.each([
  [-90, '0s'],
  [59, '59s'],
  [60, '1m'],
  [3599, '59m'],
  [47 * 3600, '1d'],
])('%d seconds ago reads %s', (seconds, text) => {
  const now = Date.parse('2026-01-02T00:00:00Z');
  expect(formatTimeDifference(new Date(now - seconds * 1000).toISOString(), now)).toBe(text);
});
