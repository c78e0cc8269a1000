import type { AccountSliceState } from '@/store/slices/account';

interface PersonalRow {
  /** Translation key. */
  titleKey: string;
  value: string;
}

/** Returns the rows of the personal data screen. Data that the exchange doesn't have gets no row. */
export function getPersonalRows(
  { data, typeId = 'ID' }: AccountSliceState,
  isCvuEnabled: boolean,
): PersonalRow[] {
  const cvu = data.country === 'AR' && isCvuEnabled ? data.cvu : null;
  const rows: [string, string | null | undefined][] = [
    ['country', data.country],
    ['phone_input', data.phone],
    ['first_name', data.first_name],
    ['last_name', data.last_name],
    [typeId, data.id_number],
    ['cvu', cvu?.id],
    ['alias', cvu?.label],
  ];
  return rows.flatMap(([titleKey, value]) => (value ? [{ titleKey, value }] : []));
}
