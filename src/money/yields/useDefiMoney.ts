import { useMoneyFormat } from '../useMoneyFormat';

const HIDDEN_AMOUNT = '*****';

/** Like `useMoneyFormat`, but hidden amounts all look the same, whatever their length. */
export const useDefiMoney = () => useMoneyFormat({ mask: () => HIDDEN_AMOUNT });
