import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';

const addressesByPostalCode: Record<string, object> = {
  '01310100': { logradouro: 'Avenida Paulista', bairro: 'Bela Vista', localidade: 'São Paulo', uf: 'SP' },
  '20040002': { logradouro: 'Avenida Rio Branco', bairro: 'Centro', localidade: 'Rio de Janeiro', uf: 'RJ' },
  '40020000': { logradouro: 'Praça da Sé', bairro: 'Centro', localidade: 'Salvador', uf: 'BA' },
};

/** The public lookup of Brazilian postal codes. */
export const postalCodes = {
  prefix: '/postal-codes',
  routes: [
    route({
      method: 'GET',
      path: '/ws/:cep/json/',
      needs: 'nothing',
      answer({ params }) {
        const digits = params.cep.replace('-', '');
        if (!/^\d{8}$/.test(digits)) throw new Refusal(400, 'Bad request.');
        const address = addressesByPostalCode[digits];
        if (!address) return { erro: true };
        return { cep: `${digits.slice(0, 5)}-${digits.slice(5)}`, ...address };
      },
    }),
  ],
};
