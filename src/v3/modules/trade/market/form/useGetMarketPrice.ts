import { useEffect, useState } from 'react';
import { createLatest } from '@/api/latest';
import { attempt } from '@/api/outcome';
import { tellFailure } from '@/money/market/failures';
import { fetchMarketPrice, type MarketPriceQuestion } from '@/money/market/market';

/** Whoever types asks once they pause. */
const PAUSE = 250;
/** The market goes on while somebody thinks about their order. */
const RENEWAL = 10_000;

/** What one unit would cost in a market order of just this amount; 0 while that isn't known. */
export function useGetMarketPrice({ base, quote, isBuy, value }: MarketPriceQuestion, isWanted: boolean) {
  const [latest] = useState(createLatest);
  const question = [base, quote, isBuy, value].join();
  const [answer, setAnswer] = useState({ question: '', price: 0 });
  useEffect(() => {
    if (!isWanted) return;
    let isFailing = false;
    const ask = async () => {
      const outcome = await attempt(() => latest.ask(() => fetchMarketPrice({ base, quote, isBuy, value })));
      if (outcome.ended === 'skipped') return;
      if (outcome.ended === 'done') {
        if (!outcome.data.isCurrent) return;
        setAnswer({ question, price: outcome.data.answer });
      } else {
        setAnswer({ question, price: 0 });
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
  return { estimateUnitPrice: isAnswered ? answer.price : 0, loadingUnitPrice: isWanted && !isAnswered };
}
