import { useQuery } from '@tanstack/react-query';
import { useTranslation } from 'react-i18next';
import { CategoryTags } from '@/components/selection/CategoryTags';
import { fetchCategories } from '@/money/market/market';
import { CRIPTOCURRENCY_CODE, FAVORITE_CODE, PROMOTIONAL_CODE } from './pairsModel';

interface OrderCategoriesListProps {
  /** The chosen category. */
  filter: string;
  handleFilter: (code: string) => void;
  /** Whether the categories of the currencies are loaded. Without them, the market's tags would find nothing. */
  hasCategories: boolean;
}

/** Tags that filter the pairs. If the market's categories can't be loaded, the other tags stay. */
export function OrderCategoriesList({ filter, handleFilter, hasCategories }: OrderCategoriesListProps) {
  const { t } = useTranslation();
  const { data = [] } = useQuery({ queryKey: ['tradeCategories'], queryFn: fetchCategories });
  const categories = hasCategories ? data.map(({ code, name }) => ({ code, text: name })) : [];
  return (
    <CategoryTags
      testID="trade-category"
      favorites={FAVORITE_CODE}
      tags={[
        { code: CRIPTOCURRENCY_CODE, text: t('all') },
        ...categories.slice(0, 1),
        { code: PROMOTIONAL_CODE, text: t('zeltotrade_pairs_promotional') },
        ...categories.slice(1),
      ]}
      selected={filter}
      onSelect={handleFilter}
    />
  );
}
