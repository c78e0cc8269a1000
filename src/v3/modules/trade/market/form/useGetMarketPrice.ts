import { elapsedSince } from '@zelto/core-library';
import { useEffect, useState } from 'react';
import { createLatestRequest } from '@/api/latest';
import { attempt } from '@/api/outcome';
import { showTradeFailure } from '@/money/market/failures';
import { fetchMarketPrice, type MarketPriceRequest } from '@/money/market/market';
import type { ConfirmationValue } from '@/money/resources/confirmationValues';
import { store } from '@/store/store';

/** Debounces the request while the customer types. In milliseconds. */
const DEBOUNCE_MS = 250;
/** Milliseconds between requests: the price moves while the customer thinks about the order. */
const REFRESH_INTERVAL_MS = 10_000;
/** An estimate older than this (in milliseconds) wasn't renewed because the device was asleep. */
const MAX_AGE_MS = 3 * REFRESH_INTERVAL_MS;

/** A price that moves by this share within ten seconds means that the market is crashing. */
const CRASH_THRESHOLD = 0.05;
const isNear = (price: number, earlierPrice: number) => Math.abs(price / earlierPrice - 1) < CRASH_THRESHOLD;

/**
 * A price doesn't need to be read again while it is less than this share above or below the last notable one.
 * One estimate can thus differ from the next by up to twice as much.
 */
const NOTABLE_MOVE = 0.001;

/**
 * Returns a price for the `terms` of a button. Estimates change every ten seconds, and the button would lose
 * a press after each of them, so only notable moves count. Small steps add up.
 */
export function useNotablePrice(price: number): number {
  const [notablePrice, setNotablePrice] = useState(price);
  if (Math.abs(price / notablePrice - 1) >= NOTABLE_MOVE) setNotablePrice(price);
  return notablePrice;
}

interface PriceEstimate {
  /** Identifies the order that the price is for. */
  orderKey: string;
  price: number;
  receivedAt: number;
  /** The best offer in the order book at that time. */
  bestOffer: number;
}

const NO_ESTIMATE: PriceEstimate = { orderKey: '', price: 0, receivedAt: 0, bestOffer: 0 };

/** Returns the best price for an immediate trade: 0 without an order book, NaN if there are no offers. */
function getBestOffer(isBuy: boolean): number {
  const { firstBuyPrice, firstSellPrice } = store.getState().zeltoTrade.priceOrders;
  return Number(isBuy ? firstSellPrice : firstBuyPrice);
}

/**
 * Loads the unit price of a market order for exactly this amount; 0 until it is known. An order is placed at
 * the price that the customer has seen, even if a newer estimate differs. A press loads the price again only
 * if the device was asleep or the market has crashed since.
 */
export function useGetMarketPrice({ base, quote, isBuy, value }: MarketPriceRequest, isEnabled: boolean) {
  const [latest] = useState(createLatestRequest);
  const orderKey = [base, quote, isBuy, value].join();
  const [estimate, setEstimate] = useState(NO_ESTIMATE);

  useEffect(() => {
    if (!isEnabled) return;
    let isError = false;
    const requestPrice = async () => {
      const outcome = await attempt(() => latest.send(() => fetchMarketPrice({ base, quote, isBuy, value })));
      if (outcome.status === 'skipped') return;
      if (outcome.status === 'done') {
        if (!outcome.data.isLatest) return;
        const price = outcome.data.response;
        setEstimate({ orderKey, price, receivedAt: Date.now(), bestOffer: getBestOffer(isBuy) });
      } else {
        setEstimate({ ...NO_ESTIMATE, orderKey });
        // Only the first of several failures in a row is reported.
        if (!isError) showTradeFailure(outcome.failure);
      }
      isError = outcome.status !== 'done';
      timer = setTimeout(requestPrice, REFRESH_INTERVAL_MS);
    };
    let timer = setTimeout(requestPrice, DEBOUNCE_MS);
    return () => {
      clearTimeout(timer);
      latest.forget();
    };
  }, [base, quote, isBuy, value, orderKey, isEnabled, latest]);

  const isLoaded = estimate.orderKey === orderKey;
  const estimateUnitPrice = isLoaded ? estimate.price : 0;

  const fetchFresh = async () => {
    const bestOffer = getBestOffer(isBuy);
    const isRecent = elapsedSince(estimate.receivedAt) < MAX_AGE_MS;
    const isMarketStable = !estimate.bestOffer || isNear(bestOffer, estimate.bestOffer);
    if (!isEnabled || (isRecent && isMarketStable)) return estimateUnitPrice;
    const price = await fetchMarketPrice({ base, quote, isBuy, value });
    // In a quiet market the best offer can jump although the price for this amount stays the same.
    if (isRecent && isNear(price, estimateUnitPrice)) return estimateUnitPrice;
    setEstimate({ orderKey, price, receivedAt: Date.now(), bestOffer });
    return price;
  };
  const confirmationValue: ConfirmationValue<number> = {
    value: estimateUnitPrice,
    loadState: { state: 'success', retry: () => undefined },
    fetchFresh,
    isPrice: true,
  };
  return { estimateUnitPrice, loadingUnitPrice: isEnabled && !isLoaded, confirmationValue };
}
