import { useTranslation } from 'react-i18next';
import { formatSmallCryptoValues } from '@/lib/core/numberFormats';
import type { AmountProblem } from './transferAmount';

/** Returns a function that describes a problem with an amount that is sent or requested over Lightning. */
export function useAmountProblemText(currency: string) {
  const { t } = useTranslation();
  return (problem: AmountProblem): string => {
    if (problem.kind === 'balance') return t('no_enough_balance');
    const params = { amount: formatSmallCryptoValues(problem.bound, currency), currency };
    return t(problem.kind === 'minimum' ? 'the_min_amount_is' : 'the_max_amount_is', params);
  };
}
