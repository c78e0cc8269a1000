import { matchesSearch } from '@/money/currencies/currenciesModel';
import type { CurrencyInfo } from '@/store/slices/currencies';

/** The tags that come before the server's categories. */
export const SpecialRateTags = { FAVORITES: 'FAVORITES', ALL: 'all' } as const;

interface RateFilters {
  selectedTag: string;
  search: string;
}

type Filtered = Pick<CurrencyInfo, 'ticker' | 'name' | 'categories' | 'is_favorite'>;

/** Whether a currency matches both the selected tag and the search. */
export function currencyAppliedForFilters(currency: Filtered, { selectedTag, search }: RateFilters): boolean {
  const isTagged =
    selectedTag === SpecialRateTags.ALL ||
    (selectedTag === SpecialRateTags.FAVORITES
      ? currency.is_favorite
      : currency.categories.includes(selectedTag));
  return isTagged && matchesSearch(search, currency);
}
