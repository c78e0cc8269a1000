import { since } from '@zelto/core-library';
import { useEffect, useState } from 'react';
import { createLatest } from '@/api/latest';
import { attempt } from '@/api/outcome';
import { tellFailure } from '@/money/market/failures';
import { fetchMarketPrice, type MarketPriceQuestion } from '@/money/market/market';
import type { Fact } from '@/money/readings/facts';
import { store } from '@/store/store';

/** Whoever types asks once they pause. */
const PAUSE = 250;
/** The market goes on while somebody thinks about their order. */
const RENEWAL = 10_000;
/** So old an estimate is that nobody has renewed: the device was asleep. */
const OLD = 3 * RENEWAL;

/** By so large a share the market can't move in ten seconds, unless it crashes. */
const CRASH = 0.05;
const isNear = (one: number, other: number) => Math.abs(one / other - 1) < CRASH;

const NONE = { question: '', price: 0, at: 0, offer: 0 };

/** The best that the live market offers to whoever trades at once; 0 without a book, and not a number where its side is empty. */
function bestOffer(isBuy: boolean): number {
  const { firstBuyPrice, firstSellPrice } = store.getState().zeltoTrade.priceOrders;
  return Number(isBuy ? firstSellPrice : firstBuyPrice);
}

/**
 * What one unit would cost in a market order of just this amount; 0 while that isn't known. An order goes out at the estimate that
 * its customer has read, though the next one differs, but not at one from before a pause or a crash.
 */
export function useGetMarketPrice({ base, quote, isBuy, value }: MarketPriceQuestion, isWanted: boolean) {
  const [latest] = useState(createLatest);
  const question = [base, quote, isBuy, value].join();
  const [answer, setAnswer] = useState(NONE);
  useEffect(() => {
    if (!isWanted) return;
    let isFailing = false;
    const ask = async () => {
      const outcome = await attempt(() => latest.ask(() => fetchMarketPrice({ base, quote, isBuy, value })));
      if (outcome.ended === 'skipped') return;
      if (outcome.ended === 'done') {
        if (!outcome.data.isCurrent) return;
        setAnswer({ question, price: outcome.data.answer, at: Date.now(), offer: bestOffer(isBuy) });
      } else {
        setAnswer({ ...NONE, question });
        // Told once, however long it lasts.
        if (!isFailing) tellFailure(outcome.failure);
      }
      isFailing = outcome.ended !== 'done';
      timer = setTimeout(ask, RENEWAL);
    };
    let timer = setTimeout(ask, PAUSE);
    return () => {
      clearTimeout(timer);
      latest.forget();
    };
  }, [base, quote, isBuy, value, question, isWanted, latest]);
  const isAnswered = answer.question === question;
  const estimateUnitPrice = isAnswered ? answer.price : 0;
  const readNow = async () => {
    const offer = bestOffer(isBuy);
    const isOfNow = since(answer.at) < OLD;
    const isCalm = !answer.offer || isNear(offer, answer.offer);
    if (!isWanted || (isOfNow && isCalm)) return estimateUnitPrice;
    const price = await fetchMarketPrice({ base, quote, isBuy, value });
    // Where few trade, the best offer comes and goes, and this amount costs the same.
    if (isOfNow && isNear(price, estimateUnitPrice)) return estimateUnitPrice;
    setAnswer({ question, price, at: Date.now(), offer });
    return price;
  };
  const fact: Fact<number> = {
    value: estimateUnitPrice,
    reading: { state: 'known', retry: () => undefined },
    readNow,
    isPrice: true,
  };
  return { estimateUnitPrice, loadingUnitPrice: isWanted && !isAnswered, fact };
}
