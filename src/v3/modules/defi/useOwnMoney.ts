import { useMoneyFormat } from '@/money/useMoneyFormat';

const HIDDEN_AMOUNT = '*****';

/** Like `useMoneyFormat`, but hidden amounts all look the same, whatever their length. */
export const useOwnMoney = () => useMoneyFormat({ mask: () => HIDDEN_AMOUNT });
