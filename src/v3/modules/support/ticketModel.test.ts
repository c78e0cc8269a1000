import type { SupportCategory } from '@/store/slices/zendesk';
import { createTicket, getCategoryLevels, isComplete, withChoice } from './ticketModel';

const leaf = (label: string, value: string | null = null): SupportCategory => ({ label, value });
const tree: SupportCategory[] = [
  { ...leaf('Account'), choices: [{ ...leaf('Access'), choices: [leaf('Password')] }, leaf('Data')] },
  leaf('Limits'),
];
const written = { subject: 'Help', description: 'I forgot my password' };

test('choosing a category offers its subcategories, and choosing another clears those below it', () => {
  const names = (path: string[]) => getCategoryLevels(tree, path).map((level) => level.length);
  expect(names([])).toEqual([2]);
  expect(names(['Account'])).toEqual([2, 2]);
  expect(names(['Account', 'Access'])).toEqual([2, 2, 1]);
  expect(withChoice(['Account', 'Access', 'Password'], 0, 'Limits')).toEqual(['Limits']);
});

test.each([
  [{ ...written, path: ['Limits'] }, true],
  [{ ...written, path: ['Account', 'Access'] }, false],
  [{ ...written, path: ['Account', 'Access', 'Password'] }, true],
  [{ ...written, path: [] }, false],
  [{ ...written, subject: ' He ', path: ['Limits'] }, false],
  [{ ...written, description: '123456789 ', path: ['Limits'] }, false],
])('%j can be sent: %p', (form, complete) => {
  expect(isComplete(form, tree)).toBe(complete);
});

test('sends the deepest choice as the category, and the picture as a data URL', () => {
  const image = { path: 'x', mime: 'image/jpeg' as const, data: 'QUJD', width: 1, height: 1 };
  const form = { ...written, path: ['Account', 'Data'] };
  expect(createTicket(form)).toEqual({ ...written, category: 'Data', attach: [null] });
  expect(createTicket({ ...form, image }).attach).toEqual(['data:image/jpeg;base64,QUJD']);
});
