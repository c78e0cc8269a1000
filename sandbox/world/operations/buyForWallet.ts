import type { Decimal } from 'decimal.js';
import { Refusal } from '../../http/refusal.ts';
import { checkDestination, findNetwork } from '../addresses.ts';
import { house, roundToCurrency, roundUpToCurrency } from '../books.ts';
import { creditFromExchange } from '../chain/send.ts';
import type { Customer } from '../customers.ts';
import { getGatewayFee } from '../gateways.ts';
import { moveMoney } from '../movement.ts';
import { getPrices, priceDebit } from '../pricing.ts';
import type { Transaction } from '../transactions.ts';
import type { World } from '../world.ts';
import { describeTrade } from './trade.ts';

interface WalletPurchase {
  /** In fiat money. */
  amount: Decimal;
  currency_pair: string;
  gateway: string;
  gateway_data: Record<string, unknown>;
  address: string;
  /** The network's code or name. */
  network: string;
  networkFee: Decimal;
}

/** Buys a coin and sends it to an address outside the exchange, less the network fee. */
export function buyForWallet(order: WalletPurchase, customer: Customer, world: World): Transaction {
  const { amount, gateway, address } = order;
  const [coin = '', fiat = ''] = order.currency_pair.split('_');
  const prices = getPrices(fiat, coin, world.clock.age());
  if (prices.action !== 'BUY') throw new Refusal(400, { currency_pair: ['Only coins are sent on.'] });
  const network = findNetwork(coin, order.network.toLowerCase(), world);
  checkDestination(address, network.code, customer, world);
  const networkFee = roundUpToCurrency(network.fee, coin);
  if (!networkFee.eq(order.networkFee))
    throw new Refusal(400, { network_fee: [`The fee is ${networkFee.toFixed()}.`] });
  const feePercent = getGatewayFee(customer.account.country, gateway, 'BUY', world);
  const purchase = priceDebit(prices, amount, feePercent);
  const sentAmount = purchase.credit.minus(networkFee);
  if (sentAmount.lte(0)) throw new Refusal(400, { amount: ['The fees are more than the amount.'] });

  const networkFeeValue = roundToCurrency(networkFee.times(prices.rate), fiat);
  // The history shows the coins that arrive, and both fees as one.
  const shownPurchase = { ...purchase, credit: sentAmount, fee: purchase.fee.plus(networkFeeValue) };

  const { stock, fees, outside } = house;
  return moveMoney(
    {
      historyEntry: { ...describeTrade(shownPurchase, order), address_to: address, network: network.code },
      limit: { gateway, action: 'BUY', amount },
      duration: { as: 'PRO', minutes: 1 },
      isIrrevocable: true,
      debits: [{ from: customer.uuid, to: stock, currency: fiat, amount }],
      credits: [
        { from: stock, to: fees, currency: fiat, amount: purchase.fee },
        { from: stock, to: fees, currency: coin, amount: networkFee },
        { from: stock, to: outside, currency: coin, amount: sentAmount },
      ],
      whenDone: () =>
        creditFromExchange({ address, network: network.code, currency: coin, amount: sentAmount }, world),
    },
    customer,
    world,
  );
}
