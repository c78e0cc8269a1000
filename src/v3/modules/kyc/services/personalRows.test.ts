import { store } from '@/store/store';
import { getPersonalRows } from './personalRows';

const { account } = store.getState();
const cvu = { id: '0000285000000000000001', label: 'ana.zelto' };
const rowsOf = (country: string, isCvuEnabled: boolean) =>
  getPersonalRows(
    { ...account, typeId: 'DNI', data: { ...account.data, country, cvu, id_number: '30123456' } },
    isCvuEnabled,
  )
    .map(({ titleKey }) => titleKey)
    .join(' ');

test('leaves out unknown data, and shows the virtual account only in Argentina', () => {
  expect(rowsOf('AR', true)).toBe('country DNI cvu alias');
  expect(rowsOf('AR', false)).toBe('country DNI');
  expect(rowsOf('BR', true)).toBe('country DNI');
});
