import { elapsedSince } from '@zelto/core-library';
import { useEffect, useState } from 'react';
import { createLatestRequest } from '@/api/latest';
import { attempt } from '@/api/outcome';
import { showTradeFailure } from '@/money/market/failures';
import { fetchMarketPrice, type MarketPriceQuestion } from '@/money/market/market';
import type { ConfirmationValue } from '@/money/resources/confirmationValues';
import { store } from '@/store/store';

/** Debounces the request while the customer types. In milliseconds. */
const DEBOUNCE_MS = 250;
/** Milliseconds between requests: the price moves while the customer thinks about the order. */
const REFRESH_INTERVAL_MS = 10_000;
/** An estimate older than this (in milliseconds) wasn't renewed because the device was asleep. */
const MAX_AGE_MS = 3 * REFRESH_INTERVAL_MS;

/** A price that moves by this share within ten seconds means that the market is crashing. */
const CRASH = 0.05;
const isNear = (one: number, other: number) => Math.abs(one / other - 1) < CRASH;

const NONE = { question: '', price: 0, at: 0, offer: 0 };

/** Returns the best price for an immediate trade: 0 without an order book, NaN if there are no offers. */
function bestOffer(isBuy: boolean): number {
  const { firstBuyPrice, firstSellPrice } = store.getState().zeltoTrade.priceOrders;
  return Number(isBuy ? firstSellPrice : firstBuyPrice);
}

/**
 * Loads the unit price of a market order for exactly this amount; 0 until it is known. An order is placed at
 * the price that the customer has seen, even if a newer estimate differs. The price is replaced only if the
 * device was asleep or the market has crashed since.
 */
export function useGetMarketPrice({ base, quote, isBuy, value }: MarketPriceQuestion, isWanted: boolean) {
  const [latest] = useState(createLatestRequest);
  const question = [base, quote, isBuy, value].join();
  const [response, setAnswer] = useState(NONE);
  useEffect(() => {
    if (!isWanted) return;
    let isFailing = false;
    const requestPrice = async () => {
      const outcome = await attempt(() => latest.ask(() => fetchMarketPrice({ base, quote, isBuy, value })));
      if (outcome.status === 'skipped') return;
      if (outcome.status === 'done') {
        if (!outcome.data.isLatest) return;
        setAnswer({ question, price: outcome.data.response, at: Date.now(), offer: bestOffer(isBuy) });
      } else {
        setAnswer({ ...NONE, question });
        // Only the first of several failures in a row is reported.
        if (!isFailing) showTradeFailure(outcome.failure);
      }
      isFailing = outcome.status !== 'done';
      timer = setTimeout(requestPrice, REFRESH_INTERVAL_MS);
    };
    let timer = setTimeout(requestPrice, DEBOUNCE_MS);
    return () => {
      clearTimeout(timer);
      latest.forget();
    };
  }, [base, quote, isBuy, value, question, isWanted, latest]);
  const isAnswered = response.question === question;
  const estimateUnitPrice = isAnswered ? response.price : 0;
  const fetchFresh = async () => {
    const offer = bestOffer(isBuy);
    const isRecent = elapsedSince(response.at) < MAX_AGE_MS;
    const isCalm = !response.offer || isNear(offer, response.offer);
    if (!isWanted || (isRecent && isCalm)) return estimateUnitPrice;
    const price = await fetchMarketPrice({ base, quote, isBuy, value });
    // In a quiet market the best offer can jump although the price for this amount stays the same.
    if (isRecent && isNear(price, estimateUnitPrice)) return estimateUnitPrice;
    setAnswer({ question, price, at: Date.now(), offer });
    return price;
  };
  const fact: ConfirmationValue<number> = {
    value: estimateUnitPrice,
    loadState: { state: 'success', retry: () => undefined },
    fetchFresh,
    isPrice: true,
  };
  return { estimateUnitPrice, loadingUnitPrice: isWanted && !isAnswered, fact };
}
