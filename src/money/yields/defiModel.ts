import { Decimal, toDecimal } from '@zelto/core-library';
import type { DefiInvestment, DefiProfitMap, DefiProtocolGroup, DefiProvider } from '@/store/slices/defi';
import { worthOf } from '../prices/pricesModel';

/** Seconds of a year of 365 days. */
const TIME_YEAR = 31_536_000;

/** Returns the coin behind a wrapped one: "ETH" for "STETH", "BTC" for "WBTC". */
export function removeFirstWord(currency: string): string {
  if (currency.startsWith('ST')) return currency.slice(2);
  return currency.startsWith('W') ? currency.slice(1) : currency;
}

/** "AAVE" is shown as "Aave". */
export const changeNameForIcons = (name = ''): string =>
  name.charAt(0).toUpperCase() + name.slice(1).toLowerCase();

type Offer = DefiInvestment | DefiProvider;

export const protocolOf = (offer: Offer): string => ('provider' in offer ? offer.provider : offer.name);

/**
 * Finds a protocol's offer, or the customer's investment in it, for a currency. Links and lists may name a
 * coin or its wrapped form, so both match, but an exact name is preferred.
 */
export function findOffer<Kind extends Offer>(
  offers: readonly Kind[],
  currency: string,
  protocol: string,
): Kind | undefined {
  const wanted = currency.toUpperCase();
  const candidates = offers
    .filter((offer) => protocolOf(offer) === protocol.toUpperCase())
    .sort((one, other) => one.id - other.id);
  return (
    candidates.find((offer) => offer.currency === wanted) ??
    candidates.find((offer) => removeFirstWord(offer.currency) === removeFirstWord(wanted))
  );
}

/** A protocol as the back end sends it. */
export interface DefiProtocol {
  name: string;
  url_explorer?: string;
  url_images?: { image_svg?: string };
  assets: Omit<DefiProvider, 'id' | 'name' | 'url' | 'images'>[];
}

const byYield = (one: Pick<DefiProvider, 'apy'>, other: Pick<DefiProvider, 'apy'>) =>
  toDecimal(other.apy).cmp(toDecimal(one.apy));

/**
 * Returns every asset of every protocol, the highest yield first. The ids are numbers in the order of the
 * response.
 */
export const opportunitiesOf = (protocols: readonly DefiProtocol[]): DefiProvider[] =>
  protocols
    .flatMap(({ name, url_explorer: url, url_images: images, assets }) =>
      assets.map((asset) => ({ ...asset, name, url, images })),
    )
    .map((opportunity, index) => ({ ...opportunity, id: index + 1 }))
    .sort(byYield);

/**
 * Groups the opportunities by coin. Leaves out coins whose best opportunity is new or highlighted, because it
 * is shown separately.
 */
export function groupOpportunities(opportunities: readonly DefiProvider[]): DefiProtocolGroup[] {
  const groups = new Map<string, DefiProtocolGroup>();
  for (const opportunity of opportunities) {
    const currency = removeFirstWord(opportunity.currency);
    const { id, apy, highlighted, temporarily_disabled } = opportunity;
    const group = groups.get(currency) ?? {
      id,
      currency,
      apy,
      highlighted,
      new: opportunity.new,
      names: {},
      temporarily_disabled: false,
    };
    groups.set(currency, {
      ...group,
      names: { ...group.names, [opportunity.name]: true },
      temporarily_disabled: group.temporarily_disabled || temporarily_disabled,
    });
  }
  return [...groups.values()].filter((group) => !group.new && !group.highlighted).sort(byYield);
}

const simplify = (text = '') => text.toLowerCase().trim();

export function searchOffers<Kind extends Offer>(offers: readonly Kind[], query: string): Kind[] {
  const wanted = simplify(query);
  return offers.filter((offer) =>
    [offer.currency, protocolOf(offer)].some((text) => simplify(text).includes(wanted)),
  );
}

export function orderBy<Kind extends Offer>(
  offers: readonly Kind[],
  keyOf: (offer: Kind) => string | number,
  isDescending: boolean,
): Kind[] {
  const sign = isDescending ? -1 : 1;
  return [...offers].sort((one, other) => sign * toDecimal(keyOf(one)).cmp(toDecimal(keyOf(other))));
}

const TOP_CURRENCIES = ['ETH', 'USDT', 'USDC'];

/** Returns the best opportunity for each currency that most customers have. Expects the best ones first. */
export const topOpportunities = (opportunities: readonly DefiProvider[]): DefiProvider[] =>
  TOP_CURRENCIES.flatMap(
    (currency) => opportunities.find((opportunity) => opportunity.currency === currency) ?? [],
  );

/** What an investment earns in a second, in its coin. */
export const yieldPerSecond = ({ crypto_amount, apr }: DefiInvestment): Decimal =>
  toDecimal(crypto_amount).times(toDecimal(apr)).dividedBy(TIME_YEAR);

/** The price of a coin in the customer's money. */
type PriceOf = (coin: string) => string | undefined;

/** What amounts of several coins are worth together. A coin without a price adds nothing. */
export const worthOfAll = (
  amounts: readonly { coin: string; amount: Decimal }[],
  priceOf: PriceOf,
): Decimal =>
  amounts.reduce(
    (sum, { coin, amount }) => sum.plus(worthOf(amount.toString(), priceOf(coin)) ?? 0),
    new Decimal(0),
  );

/**
 * Updates the displayed yields after a new list of investments. They never fall: each new list adds the yield
 * of one second to them.
 */
export function accrueProfits(
  previous: DefiProfitMap,
  investments: readonly DefiInvestment[],
  priceOf: PriceOf,
): DefiProfitMap {
  const profits: DefiProfitMap = { ...previous };
  const earned = investments.map((investment) => {
    const { id, provider, currency, profit } = investment;
    const ofProtocol = profits[provider];
    const protocolProfits = typeof ofProtocol === 'object' ? ofProtocol : {};
    const amount = toDecimal(protocolProfits[id] ?? profit).plus(yieldPerSecond(investment));
    profits[provider] = { ...protocolProfits, [id]: amount.toNumber() };
    return { coin: removeFirstWord(currency), amount };
  });
  return { ...profits, total: worthOfAll(earned, priceOf).toNumber() };
}
