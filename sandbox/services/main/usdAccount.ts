import { nonEmptyText } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { formatInCurrency } from '../../world/books.ts';
import type { Customer } from '../../world/customers.ts';
import { getValueIn } from '../../world/pricing.ts';
import {
  getUsdAccount,
  hasUsdAccounts,
  openingCost,
  openingCurrencies,
  openUsdAccount,
  refuseUsdAccount,
  type UsdAccountStatus,
} from '../../world/usdAccounts.ts';
import { getUsdTermsId } from './terms.ts';

/** Accounts in dollars that a partner keeps for the exchange's customers. */
export const usdAccountRoutes = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v4/banking/bridge/info/',
      needs: 'session',
      answer({ customer: { account }, origin }, world) {
        if (!hasUsdAccounts(account.country)) refuseUsdAccount('BANK_USD_0003');
        const localOpeningCost = getValueIn(account.currency, 'USD', openingCost, world.clock.age());
        const benefits = ['own_name', 'transfers', 'wallet'];
        return {
          data: {
            opening_cost_usd: openingCost.toFixed(),
            opening_cost_fiat: formatInCurrency(localOpeningCost, account.currency),
            opening_timeout_ms: '15000',
            available_currencies_opening: openingCurrencies,
            modal: {
              title: '',
              header_img: '',
              check_list: benefits.map((benefit) => ({
                title: `bank_account_usd_benefit_${benefit}`,
                description: `bank_account_usd_benefit_${benefit}_description`,
              })),
            },
            tyc: {
              tyc_id: getUsdTermsId(account.country),
              title: '',
              subtitle: '',
              description: '',
              checkbox_description: '',
              link_bridge_tycs: `${origin}/pages/partner-terms`,
              link_zelto_tycs: `${origin}/pages/terms`,
              link_zelto_privacy: `${origin}/pages/privacy`,
            },
            limits: {
              currency: 'USD',
              fiat_currency: account.currency,
              monthly_limits: 10_000,
              remaining_limits: 10_000,
            },
            session_key: '',
          },
        };
      },
    }),
    route({
      method: 'GET',
      path: '/api/v4/banking/bridge/accounts/',
      needs: 'session',
      answer({ customer }, world) {
        const { status } = getUsdAccount(customer, world);
        if (!status) throw new Refusal(404, { data: { detail: [{ code: 'SAR_0404' }] } });
        return { data: describeAccount(customer, status) };
      },
    }),
    route({
      method: 'POST',
      path: '/api/v4/banking/bridge/accounts/',
      needs: 'session',
      body: { currency: nonEmptyText },
      answer: ({ customer, body }, world) => ({
        data: describeAccount(customer, openUsdAccount(body.currency, customer, world)),
      }),
    }),
    route({
      method: 'GET',
      path: '/api/v4/banking/bridge/accounts/kyc-link/',
      needs: 'session',
      answer: ({ origin }) => ({ data: { kyc_link: `${origin}/pages/partner-identity` } }),
    }),
  ],
};

function describeAccount({ account }: Customer, status: UsdAccountStatus) {
  if (status !== 'OK') return { status, enabled: false };
  return {
    status,
    enabled: true,
    bank_beneficiary: `${account.first_name} ${account.last_name}`,
    bank_name: 'Prairie Savings Bank',
    bank_routing_number: '101019644',
    bank_account_type: 'checking',
    bank_account_number: `21574${String(account.id).padStart(7, '0')}`,
    bank_address: '1801 Main Street, Kansas City, MO 64108',
  };
}
