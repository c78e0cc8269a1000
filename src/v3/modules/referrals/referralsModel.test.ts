import { findModuleByCode, splitBoldText } from './referralsModel';

test('splits a text into plain and bold parts', () => {
  expect(splitBoldText('Swap <b>10</b> or <b>20</b>')).toEqual([
    { text: 'Swap ', isBold: false },
    { text: '10', isBold: true },
    { text: ' or ', isBold: false },
    { text: '20', isBold: true },
  ]);
  expect(splitBoldText('plain')).toEqual([{ text: 'plain', isBold: false }]);
});

test('finds the first module with a code, or undefined if there is none', () => {
  const module = (data: string) => ({ code: 'footer', data });
  const layout = {
    rows: [{ modules: [] }, { modules: [module('one'), module('two')] }, { modules: [module('three')] }],
  };
  expect(findModuleByCode(layout, 'footer')?.data).toBe('one');
  expect(findModuleByCode(layout, 'summary')).toBeUndefined();
  expect(findModuleByCode({}, 'footer')).toBeUndefined();
});
