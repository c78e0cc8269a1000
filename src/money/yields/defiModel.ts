import { Decimal, toDecimal } from '@zelto/core-library';
import type { DefiInvestment, DefiProfitMap, DefiProtocolGroup, DefiProvider } from '@/store/slices/defi';
import { calculateWorth } from '../prices/pricesModel';

/** Seconds of a year of 365 days. */
const TIME_YEAR = 31_536_000;

/** Returns the coin behind a wrapped one: "ETH" for "STETH", "BTC" for "WBTC". */
export function removeFirstWord(currency: string): string {
  if (currency.startsWith('ST')) return currency.slice(2);
  return currency.startsWith('W') ? currency.slice(1) : currency;
}

/** Formats the name of a protocol: "Aave" for "AAVE". */
export const changeNameForIcons = (name = ''): string =>
  name.charAt(0).toUpperCase() + name.slice(1).toLowerCase();

type Offer = DefiInvestment | DefiProvider;

export const getProtocol = (offer: Offer): string => ('provider' in offer ? offer.provider : offer.name);

/**
 * Finds a protocol's offer, or the customer's investment in it, for a currency. Links and lists may name a
 * coin or its wrapped form, so both match, but an exact name is preferred.
 */
export function findOffer<Kind extends Offer>(
  offers: readonly Kind[],
  currency: string,
  protocol: string,
): Kind | undefined {
  const ticker = currency.toUpperCase();
  const protocolOffers = offers
    .filter((offer) => getProtocol(offer) === protocol.toUpperCase())
    .sort((first, second) => first.id - second.id);
  return (
    protocolOffers.find((offer) => offer.currency === ticker) ??
    protocolOffers.find((offer) => removeFirstWord(offer.currency) === removeFirstWord(ticker))
  );
}

/** A protocol as the back end sends it. */
export interface DefiProtocol {
  name: string;
  url_explorer?: string;
  url_images?: { image_svg?: string };
  assets: Omit<DefiProvider, 'id' | 'name' | 'url' | 'images'>[];
}

/** Compares for `sort`: the highest yield comes first. */
const compareYields = (first: Pick<DefiProvider, 'apy'>, second: Pick<DefiProvider, 'apy'>) =>
  toDecimal(second.apy).cmp(toDecimal(first.apy));

/**
 * Returns every asset of every protocol, the highest yield first. The ids are numbers in the order of the
 * response.
 */
export const getOpportunities = (protocols: readonly DefiProtocol[]): DefiProvider[] =>
  protocols
    .flatMap(({ name, url_explorer: url, url_images: images, assets }) =>
      assets.map((asset) => ({ ...asset, name, url, images })),
    )
    .map((opportunity, index) => ({ ...opportunity, id: index + 1 }))
    .sort(compareYields);

/**
 * Groups the opportunities by coin. Expects the best ones first. Leaves out coins whose best opportunity is
 * new or highlighted. The dashboard shows one of those separately, and the list of all offers has the others.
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
  return [...groups.values()].filter((group) => !group.new && !group.highlighted).sort(compareYields);
}

const normalize = (text = '') => text.toLowerCase().trim();

/** Returns the offers whose currency or protocol contains the search text. */
export function searchOffers<Kind extends Offer>(offers: readonly Kind[], query: string): Kind[] {
  const normalizedQuery = normalize(query);
  return offers.filter((offer) =>
    [offer.currency, getProtocol(offer)].some((text) => normalize(text).includes(normalizedQuery)),
  );
}

export function orderBy<Kind extends Offer>(
  offers: readonly Kind[],
  getSortValue: (offer: Kind) => string | number,
  isDescending: boolean,
): Kind[] {
  const sign = isDescending ? -1 : 1;
  return [...offers].sort(
    (first, second) => sign * toDecimal(getSortValue(first)).cmp(toDecimal(getSortValue(second))),
  );
}

const TOP_CURRENCIES = ['ETH', 'USDT', 'USDC'];

/** Returns the best opportunity for each currency that most customers have. Expects the best ones first. */
export const getTopOpportunities = (opportunities: readonly DefiProvider[]): DefiProvider[] =>
  TOP_CURRENCIES.flatMap(
    (currency) => opportunities.find((opportunity) => opportunity.currency === currency) ?? [],
  );

/** Returns what an investment earns in a second, in its coin. */
const getYieldPerSecond = ({ crypto_amount, apr }: DefiInvestment): Decimal =>
  toDecimal(crypto_amount).times(toDecimal(apr)).dividedBy(TIME_YEAR);

/** Returns the price of a coin in the customer's money. */
type GetPrice = (coin: string) => string | undefined;

/** Returns what amounts of several coins are worth together. A coin without a price adds nothing. */
const calculateTotalWorth = (
  amounts: readonly { coin: string; amount: Decimal }[],
  getPrice: GetPrice,
): Decimal =>
  amounts.reduce(
    (sum, { coin, amount }) => sum.plus(calculateWorth(amount.toString(), getPrice(coin)) ?? 0),
    new Decimal(0),
  );

/**
 * Updates the displayed yields after a new list of investments. They never fall: each new list adds the yield
 * of one second to them, or to what the exchange has credited meanwhile, if that is more.
 */
export function accrueProfits(
  previous: DefiProfitMap,
  investments: readonly DefiInvestment[],
  getPrice: GetPrice,
): DefiProfitMap {
  const profits: DefiProfitMap = { ...previous };
  const amounts = investments.map((investment) => {
    const { id, provider, currency, profit } = investment;
    // Beside the profits by protocol, the map has the total, which is a number.
    const entry = profits[provider];
    const protocolProfits = typeof entry === 'object' ? entry : {};
    const credited = toDecimal(profit);
    const amount = Decimal.max(protocolProfits[id] ?? credited, credited).plus(getYieldPerSecond(investment));
    profits[provider] = { ...protocolProfits, [id]: amount.toNumber() };
    return { coin: removeFirstWord(currency), amount };
  });
  return { ...profits, total: calculateTotalWorth(amounts, getPrice).toNumber() };
}
