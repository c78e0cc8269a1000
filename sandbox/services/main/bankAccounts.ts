import { nonEmptyText, oneOf, readFields } from '../../http/fields.ts';
import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import {
  accountForms,
  addBankAccount,
  findBankAccount,
  findReceiver,
  getBankAccounts,
} from '../../world/bankAccounts.ts';
import { banks } from '../../world/banks.ts';
import { type CountryCode, countryCodes } from '../../world/countries.ts';
import { writePixCode } from '../../world/paymentCodes.ts';

export const bankAccountRoutes = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v3/bankaccounts/',
      needs: 'session',
      answer: ({ customer }, world) => getBankAccounts(customer, world),
    }),
    route({
      method: 'POST',
      path: '/api/v3/bankaccounts/',
      needs: 'session',
      reads: 'any',
      answer({ customer, rawBody }, world) {
        const { country, id_number } = customer.account;
        const { owner_id_type, types, isListedBank, numbers } = accountForms[country];
        const bankFields = types && {
          bank_name: isListedBank ? oneOf(...banks[country].map(({ code }) => code)) : nonEmptyText,
          bank_account_type: oneOf(...types),
        };
        const numberFields = Object.fromEntries(Object.keys(numbers).map((name) => [name, nonEmptyText]));
        const fields = {
          owner_name: nonEmptyText,
          owner_id_type: oneOf(owner_id_type),
          owner_id_number: numbers.owner_id_number ? nonEmptyText : oneOf(id_number),
          ...bankFields,
          ...numberFields,
        };
        const body: Record<string, unknown> = readFields(fields, rawBody);
        for (const [name, pattern] of Object.entries(numbers))
          if (!pattern.test(String(body[name])))
            throw new Refusal(400, { [name]: ['Enter a valid account number.'] });
        return new Reply(201, addBankAccount(body, customer, world));
      },
    }),
    // The exchange's own bank account, to which customers transfer money.
    route({
      method: 'GET',
      path: '/api/v3/bankaccounts/zelto/',
      needs: 'session',
      answer: ({ customer }) => [describeExchangeAccount(customer.account.country)],
    }),
    route({
      method: 'GET',
      path: '/api/v3/bankaccounts/bankservice/',
      needs: 'session',
      query: { country: oneOf(...countryCodes) },
      answer: ({ query }) => banks[query.country],
    }),
    route({
      method: 'POST',
      path: '/api/v3/bankaccounts/verify-cbu-alias/',
      needs: 'session',
      body: { receiver_account: nonEmptyText },
      answer: ({ customer, body }, world) => findReceiver(body.receiver_account, customer, world),
    }),
    route({
      method: 'GET',
      path: '/api/v3/bankaccounts/:id/',
      needs: 'session',
      answer: ({ customer, params }, world) => findBankAccount(params.id, customer, world),
    }),
    route({
      method: 'DELETE',
      path: '/api/v3/bankaccounts/:id/',
      needs: 'session',
      answer({ customer, params }, world) {
        const accounts = getBankAccounts(customer, world);
        const account = findBankAccount(params.id, customer, world);
        accounts.splice(accounts.indexOf(account), 1);
        return new Reply(204);
      },
    }),
  ],
};

// The CUIT and the CNPJ are valid, but belong to nobody.
const exchangeDocuments: Record<CountryCode, [type: string, number: string]> = {
  AR: ['CUIT', '30123456781'],
  BR: ['CNPJ', '99999999000191'],
  CO: ['NIT', '9012345678'],
  MX: ['ID', 'ZEL210415AB1'],
  ES: ['NIF', 'B87654321'],
  UY: ['ID', '217654320018'],
};

const exchangeAccountNumbers: Partial<Record<CountryCode, string>> = {
  AR: '2850590940090418135201',
  MX: '912180001234567892',
  ES: 'ES9121000418450200051332',
};

function describeExchangeAccount(country: CountryCode) {
  const [owner_id_type, owner_id_number] = exchangeDocuments[country];
  return {
    id: 1,
    owner_name: country === 'BR' ? 'Zelto Pagamentos Ltda.' : 'Zelto S.A.',
    owner_id_type,
    owner_id_number,
    bank_name: banks[country][0]?.name,
    bank_account_type: 'corriente',
    bank_account_number: exchangeAccountNumbers[country] ?? '00590418135',
    agencia: country === 'BR' ? '0001' : '',
    qr: country === 'BR' ? writePixCode('financeiro@zelto.test') : '',
  };
}
