import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { useMoney } from '@/money/useMoney';
import type { Holder, ViewText } from './referralsModel';

/** Writes the server's texts, their amounts as this customer reads them. */
export function useViewTexts() {
  const { t } = useCountryTranslation();
  const { amount: writeAmount } = useMoney();
  const write = ({ translateKey, values = {} }: ViewText): string => {
    const { amount, currency = '' } = values;
    // "0" says something, and nothing says nothing.
    const written = amount === undefined ? undefined : writeAmount({ amount, currency, always: true });
    return t(translateKey, { ...values, ...(written !== undefined && { amount: written }) });
  };
  return { write, writeHeld: ({ text }: Holder) => write(text), writeAmount };
}
