import { nonEmptyText } from '../../http/fields.ts';
import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import type { Customer } from '../../world/customers.ts';
import { createCustomerState } from '../../world/state.ts';

/** The form of each type of Pix key. `EVP` is a random key. */
const keyPatterns: Record<string, RegExp> = {
  CPF: /^\d{11}$/,
  CNPJ: /^[\dA-Z]{12}\d{2}$/,
  PHONE: /^\+55\d{10,11}$/,
  EMAIL: /^[^@\s]+@[^@\s]+\.[^@\s]+$/,
  EVP: /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/,
};

interface SavedKey {
  id: number;
  pix_key: string;
  pix_data: { account_owner: string; pix_type: string };
}

export const getSavedKeys = createCustomerState((): SavedKey[] => []);

/** Returns the type of a key that belongs to the customer, or undefined if it is somebody else's. */
export function getOwnKeyType(sentKey: string, { email, account }: Customer): string | undefined {
  // In payments, a plus sign is encoded.
  const key = sentKey.replace('%2B', '+');
  const digits = key.replace(/\D/g, '');
  if (digits && digits === account.id_number) return 'CPF';
  if (key.toLowerCase() === email) return 'EMAIL';
  if (digits.length >= 7 && account.phone.replace(/\D/g, '').endsWith(digits)) return 'PHONE';
  return keyPatterns.EVP?.test(key) ? 'EVP' : undefined;
}

/** Routes for Brazilian payment keys (Pix). In the sandbox, every well-formed key exists. */
export const pix = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v3/pix/key-info/',
      needs: 'session',
      query: { key: nonEmptyText },
      answer({ customer, query }) {
        const [keyType] = Object.entries(keyPatterns).find(([, pattern]) => pattern.test(query.key)) ?? [];
        if (!keyType) throw new Refusal(404, 'Pix key not found.');
        const { first_name, last_name } = customer.account;
        return {
          account_agency: '0001',
          account_cpfcnpj: '***.456.789-**',
          account_ispb: '80111222',
          account_number: '123456-7',
          account_owner: getOwnKeyType(query.key, customer) ? `${first_name} ${last_name}` : 'Rafael Moreira',
          account_status: 'ACTIVE',
          account_type: 'CACC',
          bank_name: 'Banco Ipê',
          end_to_end_id: 'E80111222202401151200a1b2c3d4e5f',
          pix_type: keyType,
        };
      },
    }),
    route({
      method: 'GET',
      path: '/api/v3/pix/keys/',
      needs: 'session',
      answer: ({ customer }, world) => ({ results: getSavedKeys(customer, world) }),
    }),
    // Customers can save only their own keys, because they can withdraw only to accounts with their own tax
    // number (CPF).
    route({
      method: 'POST',
      path: '/api/v3/pix/keys/',
      needs: 'session',
      body: { pix_key: nonEmptyText },
      answer({ customer, body: { pix_key } }, world) {
        const keys = getSavedKeys(customer, world);
        const pix_type = getOwnKeyType(pix_key, customer);
        if (!pix_type) throw new Refusal(400, { pix_key: ['The key belongs to somebody else.'] });
        if (keys.some((key) => key.pix_key === pix_key)) throw new Refusal(409, 'The key is registered.');
        const { first_name, last_name } = customer.account;
        const savedKey = {
          id: Math.max(0, ...keys.map(({ id }) => id)) + 1,
          pix_key,
          pix_data: { account_owner: `${first_name} ${last_name}`, pix_type },
        };
        keys.push(savedKey);
        return new Reply(201, savedKey);
      },
    }),
    route({
      method: 'DELETE',
      path: '/api/v3/pix/keys/:id/',
      needs: 'session',
      answer({ customer, params }, world) {
        const keys = getSavedKeys(customer, world);
        const index = keys.findIndex(({ id }) => String(id) === params.id);
        if (index < 0) throw new Refusal(404, 'Not found.');
        keys.splice(index, 1);
        return new Reply(204);
      },
    }),
    route({
      method: 'POST',
      path: '/api/v3/pix/key-qr-info/',
      needs: 'session',
      body: { code: nonEmptyText },
      answer({ body }) {
        // The key follows its length in two digits. Other fields come after it.
        const [, keyLength = '', keyAndOtherFields = ''] =
          /br\.gov\.bcb\.pix01(\d\d)(.*)$/i.exec(body.code) ?? [];
        if (!body.code.startsWith('000201') || !keyLength) throw new Refusal(400, 'The code cannot be read.');
        return { pix_key: keyAndOtherFields.slice(0, Number(keyLength)) };
      },
    }),
  ],
};
