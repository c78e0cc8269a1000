import { matchesSearch } from '@/money/currencies/currenciesModel';
import type { CurrencyInfo } from '@/store/slices/currencies';

/** The tags that come before the server's categories. */
export const SpecialRateTags = { FAVORITES: 'FAVORITES', ALL: 'all' } as const;

interface RateFilters {
  selectedTag: string;
  search: string;
}

type FilteredCurrency = Pick<CurrencyInfo, 'ticker' | 'name' | 'categories' | 'is_favorite'>;

function hasTag({ categories, is_favorite }: FilteredCurrency, tag: string): boolean {
  if (tag === SpecialRateTags.ALL) return true;
  if (tag === SpecialRateTags.FAVORITES) return is_favorite;
  return categories.includes(tag);
}

/** Whether a currency matches both the selected tag and the search. */
export const currencyAppliedForFilters = (
  currency: FilteredCurrency,
  { selectedTag, search }: RateFilters,
): boolean => hasTag(currency, selectedTag) && matchesSearch(search, currency);
