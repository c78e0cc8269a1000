import { since } from '@zelto/core-library';
import { useEffect, useState } from 'react';
import { createLatest } from '@/api/latest';
import { attempt } from '@/api/outcome';
import { tellFailure } from '@/money/market/failures';
import { fetchMarketPrice, type MarketPriceQuestion } from '@/money/market/market';
import type { Fact } from '@/money/readings/facts';

/** Whoever types asks once they pause. */
const PAUSE = 250;
/** The market goes on while somebody thinks about their order. */
const RENEWAL = 10_000;
/** So old an estimate is that nobody has renewed: the device was asleep. */
const OLD = 3 * RENEWAL;

const NONE = { question: '', price: 0, at: 0 };

/**
 * What one unit would cost in a market order of just this amount; 0 while that isn't known. An order goes out at the estimate that
 * its customer has read, though the next one differs, but not at one from before a pause.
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
        setAnswer({ question, price: outcome.data.answer, at: Date.now() });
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
    if (!isWanted || since(answer.at) < OLD) return estimateUnitPrice;
    const price = await fetchMarketPrice({ base, quote, isBuy, value });
    setAnswer({ question, price, at: Date.now() });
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
