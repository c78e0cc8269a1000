import { integer, optional, text } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { type CountryCode, countries } from '../../world/countries.ts';
import { getInvestor } from '../../world/defi/investments.ts';
import { createCustomerState } from '../../world/state.ts';
import { hasUsdAccounts } from '../../world/usdAccounts.ts';

/** The terms of the premium programme. The application refers to them by their id. */
const PREMIUM_TERMS = { code: 'global_quessa_onboarding_tyc', id: 24 };

const DEFI_SUFFIX = '_wallet_defi_vad';

const USD_ACCOUNT_CODE = 'global_bank_account_usd';

const getDocumentId = (code: string, index: number) =>
  code === PREMIUM_TERMS.code ? PREMIUM_TERMS.id : index + 1;

/**
 * Maps the code of each terms document to whether the customer has accepted it. If a test sets an entry to
 * false, the application asks the customer to accept that document.
 */
export const getAcceptedTerms = createCustomerState((customer, world) => {
  const codes = getDocumentCodes(customer.account.country);
  // Customers without investments haven't accepted the DeFi terms yet.
  const hasInvested = getInvestor(customer, world).investments.length > 0;
  return new Map(codes.map((code) => [code, !code.endsWith(DEFI_SUFFIX) || hasInvested]));
});

function getDocumentCodes(country: CountryCode): string[] {
  const prefix = country.toLowerCase();
  return [
    `${prefix}_wallet_fiat_conversion`,
    `${prefix}_wallet_defi_operate`,
    PREMIUM_TERMS.code,
    ...(country === 'AR' ? ['ar_wallet_cvu_account_vad'] : []),
    ...(hasUsdAccounts(country) ? [USD_ACCOUNT_CODE] : []),
    `${prefix}${DEFI_SUFFIX}`,
  ];
}

/** Returns the id of the terms for an account in dollars. */
export function getUsdTermsId(country: CountryCode): string {
  const index = getDocumentCodes(country).indexOf(USD_ACCOUNT_CODE);
  return String(getDocumentId(USD_ACCOUNT_CODE, index));
}

export const terms = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v3/tycs/summary/',
      needs: 'session',
      answer: ({ customer, origin }, world) =>
        summarize(getAcceptedTerms(customer, world), customer.account.country, origin),
    }),
    route({
      method: 'GET',
      path: '/api/v3/tycs/',
      needs: 'session',
      query: { code: text },
      answer({ customer, query, origin }, world) {
        const documents = summarize(getAcceptedTerms(customer, world), customer.account.country, origin).all;
        return documents.filter(({ code, accepted }) => code === query.code && !accepted);
      },
    }),
    route({
      method: 'POST',
      path: '/api/v3/tycs/',
      needs: 'session',
      body: { tyc: integer, deposit_currency: optional(text) },
      answer({ customer, body, origin }, world) {
        const accepted = getAcceptedTerms(customer, world);
        const code = [...accepted.keys()].find(
          (candidate, index) => getDocumentId(candidate, index) === body.tyc,
        );
        if (!code) throw new Refusal(404, 'Not found.');
        accepted.set(code, true);
        if (body.deposit_currency) customer.account.deposit_currency = body.deposit_currency;
        return summarize(accepted, customer.account.country, origin);
      },
    }),
  ],
};

function summarize(accepted: Map<string, boolean>, country: CountryCode, origin: string) {
  return {
    all: [...accepted].map(([code, isAccepted], index) => ({
      id: getDocumentId(code, index),
      code,
      accepted: isAccepted,
      name: code,
      country: countries[country].name,
      expiration_date: '',
      user_date_until: '',
      link: `${origin}/pages/${code.replaceAll('_', '-')}`,
      accept_field: code.endsWith('wallet_fiat_conversion') ? 'deposit_currency' : null,
      extra: { title: null, description: null, cta: null, default_currency: 'ZQD', show_dropdown: true },
    })),
  };
}
