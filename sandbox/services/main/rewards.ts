import { Decimal } from 'decimal.js';
import { localize } from '../../http/localize.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import type { CountryCode } from '../../world/countries.ts';
import type { Customer } from '../../world/customers.ts';
import { receiveMoney } from '../../world/operations/receive.ts';
import { createCustomerState } from '../../world/state.ts';
import { getTransactions } from '../../world/transactions.ts';
import type { World } from '../../world/world.ts';

/**
 * Countries with the rewards programme. Other customers have no missions, so their progress is "0 of 0", which
 * switches the programme off in the application.
 */
const programmeCountries: CountryCode[] = ['AR', 'BR', 'MX', 'UY'];
const hasProgramme = ({ account }: Customer) => programmeCountries.includes(account.country);

const AIRDROP_AMOUNT = '25';

interface Mission {
  id: number;
  key: string;
  amount: string;
  isCompleted: (customer: Customer, world: World) => boolean;
}

const hasTraded =
  (type: string) =>
  (customer: Customer, world: World): boolean =>
    getTransactions(customer, world).some(({ txn_type, status }) => txn_type === type && status === 'COM');

const isNeverCompleted = () => false;

const allMissions: Mission[] = [
  { id: 11, key: 'landed', amount: '10', isCompleted: () => true },
  { id: 12, key: 'full_valid', amount: '50', isCompleted: ({ account }) => account.validation_level === 4 },
  { id: 13, key: 'first_buy', amount: '100', isCompleted: hasTraded('BUY') },
  { id: 14, key: 'first_swap', amount: '100', isCompleted: hasTraded('SWAP') },
  { id: 15, key: 'first_sell', amount: '100', isCompleted: hasTraded('SELL') },
  { id: 16, key: 'first_ref', amount: '250', isCompleted: isNeverCompleted },
  { id: 17, key: 'first_earn', amount: '150', isCompleted: isNeverCompleted },
  { id: 18, key: 'first_credit', amount: '150', isCompleted: isNeverCompleted },
  { id: 19, key: '5_samples', amount: '75.5', isCompleted: isNeverCompleted },
];

const getMissions = (customer: Customer) => (hasProgramme(customer) ? allMissions : []);

interface Claims {
  /** Ids of the missions whose reward the customer has claimed. */
  missions: Set<number>;
  airdrop: 'none' | 'waiting' | 'claimed';
}

/** Customers who are validated from the start have already claimed the first two missions. */
const getClaims = createCustomerState((customer): Claims => {
  const { isValidatedFromStart } = customer;
  return {
    missions: new Set(isValidatedFromStart ? [11, 12] : []),
    airdrop: isValidatedFromStart && hasProgramme(customer) ? 'waiting' : 'none',
  };
});

const describeMission = ({ id, key, amount }: Mission) => ({ id, key, amount });

function summarizeRewards(customer: Customer, world: World) {
  const claims = getClaims(customer, world);
  const missions = getMissions(customer);
  const claimedMissions = missions.filter(({ id }) => claims.missions.has(id));
  const claimedAirdrop = claims.airdrop === 'claimed' ? AIRDROP_AMOUNT : '0';
  const amountEarned = Decimal.sum(claimedAirdrop, ...claimedMissions.map(({ amount }) => amount)).toFixed();
  const completedMissions = missions.filter((mission) => mission.isCompleted(customer, world));
  return {
    amount_earned: amountEarned,
    rewards_progress: [completedMissions.length, missions.length],
    rewards_to_claim: completedMissions.filter(({ id }) => !claims.missions.has(id)).map(describeMission),
    airdrop_amount: claims.airdrop === 'waiting' ? AIRDROP_AMOUNT : '0',
  };
}

function payReward(amount: string, customer: Customer, world: World) {
  receiveMoney({ gateway: 'reward', currency: 'ZLT', amount: new Decimal(amount) }, customer, world);
  return summarizeRewards(customer, world);
}

const refuse = (): never => {
  // The error detail is the key of one of the application's texts.
  throw new Refusal(409, 'rewards_claim_error');
};

/** Routes for missions and the airdrop, which are paid in the exchange's own coin. */
export const rewards = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v3/rewards/summary/',
      needs: 'session',
      answer: ({ customer }, world) => summarizeRewards(customer, world),
    }),
    route({
      method: 'GET',
      path: '/api/v3/rewards/',
      needs: 'session',
      answer: ({ customer }, world) => ({
        data: getMissions(customer)
          .filter((mission) => !mission.isCompleted(customer, world))
          .map(describeMission),
      }),
    }),
    route({
      method: 'GET',
      path: '/api/v3/account-rewards/',
      needs: 'session',
      answer: ({ customer }, world) => ({
        data: getMissions(customer)
          .filter(({ id }) => getClaims(customer, world).missions.has(id))
          .map(describeMission),
      }),
    }),
    route({
      method: 'POST',
      path: '/api/v3/account-rewards/:id/claim/',
      needs: 'session',
      answer({ customer, params }, world) {
        const claims = getClaims(customer, world);
        const mission = getMissions(customer).find(({ id }) => String(id) === params.id);
        if (!mission?.isCompleted(customer, world) || claims.missions.has(mission.id)) return refuse();
        claims.missions.add(mission.id);
        return payReward(mission.amount, customer, world);
      },
    }),
    route({
      method: 'POST',
      path: '/api/v3/airdrops/claim/',
      needs: 'session',
      answer({ customer, language }, world) {
        const claims = getClaims(customer, world);
        if (claims.airdrop !== 'waiting')
          throw new Refusal(
            409,
            localize(language, {
              es: 'No hay nada por reclamar.',
              pt: 'Não há nada para resgatar.',
              en: 'There is nothing to claim.',
            }),
          );
        claims.airdrop = 'claimed';
        return payReward(AIRDROP_AMOUNT, customer, world);
      },
    }),
  ],
};
