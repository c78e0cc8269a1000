import { stripSeparators, updateDigitsField } from './digits';

test.each([
  ['20-12345678-6', '20123456786'],
  ['+55 (11) 98765–4321', '5511987654321'],
  ['\u202A032180000118359719\u202C', '032180000118359719'],
  ['30.717.654/0001-21', '30717654000121'],
  ['ES91 2100 0418 4502 0005 1332', 'ES91 2100 0418 4502 0005 1332'],
  ['12:30', '12:30'],
  ['\u0661\u06F2 \u0969\u09EA \uFF15', '12345'],
])('reads "%s" as "%s"', (text, digits) => {
  expect(stripSeparators(text)).toBe(digits);
});

test.each([
  ['typing at the end', '12345', '1234'],
  ['typing in the middle', '12934', '1234'],
  ['pasting another number', '56789', '56789'],
  ['pasting a longer number', '123456', '123456'],
])('a 4-digit field with 1234: after %s, the text %s becomes %s', (_what, text, digits) => {
  expect(updateDigitsField(text, '1234', 4)).toBe(digits);
});
