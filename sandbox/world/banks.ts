import type { CountryCode } from './countries.ts';

interface Bank {
  code: string;
  name: string;
}

const createBanks = (...rows: [code: string, name: string][]): Bank[] =>
  rows.map(([code, name]) => ({ code, name }));

/** Fictitious banks. The first one of each country also holds the exchange's own account. */
export const banks: Record<CountryCode, Bank[]> = {
  AR: createBanks(['285', 'Banco del Plata'], ['007', 'Banco Pampeano'], ['191', 'Banco Cordillera']),
  BR: createBanks(['801', 'Banco Ipê'], ['837', 'Banco Litoral'], ['860', 'Banco Araucária']),
  CO: createBanks(['1907', 'Banco Cafetero'], ['1951', 'Banco Andino'], ['1913', 'Banco Caribe']),
  MX: createBanks(
    ['40912', 'Banco Azteca del Valle'],
    ['40921', 'Banco Anáhuac'],
    ['40914', 'Banco Sierra Madre'],
  ),
  ES: createBanks(['9049', 'Banco Mediterráneo'], ['9182', 'Caja Meseta']),
  UY: createBanks(['901', 'Banco Oriental'], ['913', 'Banco Río Negro']),
};
