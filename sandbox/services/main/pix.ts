import { filledText } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';

const keyKinds: Record<string, RegExp> = {
  CPF: /^\d{11}$/,
  CNPJ: /^\d{14}$/,
  PHONE: /^\+55\d{10,11}$/,
  EMAIL: /^[^@\s]+@[^@\s]+\.[^@\s]+$/,
  EVP: /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/,
};

/** Brazilian payment keys: every well-formed one has an owner. */
export const pix = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v3/pix/key-info/',
      needs: 'session',
      query: { key: filledText },
      answer({ query }) {
        const kind = Object.entries(keyKinds).find(([, pattern]) => pattern.test(query.key))?.[0];
        if (!kind) throw new Refusal(404, 'Pix key not found.');
        return {
          account_agency: '0001',
          account_cpfcnpj: '***.456.789-**',
          account_ispb: '80111222',
          account_number: '123456-7',
          account_owner: 'Rafael Moreira',
          account_status: 'ACTIVE',
          account_type: 'CACC',
          bank_name: 'Banco Ipê',
          end_to_end_id: 'E80111222202401151200a1b2c3d4e5f',
          pix_type: kind,
        };
      },
    }),
    route({
      method: 'POST',
      path: '/api/v3/pix/key-qr-info/',
      needs: 'session',
      body: { code: filledText },
      answer({ body }) {
        const [, length = '', rest = ''] = /br\.gov\.bcb\.pix01(\d\d)(.*)$/i.exec(body.code) ?? [];
        if (!body.code.startsWith('000201') || !length) throw new Refusal(400, 'The code cannot be read.');
        return { pix_key: rest.slice(0, Number(length)) };
      },
    }),
  ],
};
