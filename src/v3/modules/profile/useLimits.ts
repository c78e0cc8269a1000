import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { filterLimitsSection, type LimitsSection } from '@/api/actions/limitsActions';
import { useRouteParams } from '@/app/shared/navigation';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import type { RootState } from '@/store/rootReducer';
import { currenciesSelector } from '@/store/selectors';
import { getLimitedOperations } from './limitsModel';

/** Returns one section for each operation that the customer can use. At most one section is expanded. */
export function useLimits() {
  const params = useRouteParams('Limits');
  const { state, retry } = useResources(
    resources.account,
    resources.limits,
    resources.currencies,
    resources.pairs,
  );
  const currencies = useSelector(currenciesSelector);
  const pairs = useSelector((root: RootState) => root.pairs.data);
  const limits = useSelector((root: RootState) => root.limits.data);
  const [sections, setSections] = useState<LimitsSection[]>();
  /** Index of the expanded section. */
  const [openIndex, setOpenIndex] = useState<number | undefined>(
    params ? Number(params.item?.id) || 0 : undefined,
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies: the sections are built from the stored limits
  useEffect(() => {
    // With partial data some sections would be missing at first, and move the others when they appear.
    if (state !== 'success') return;
    let isLatest = true;
    filterLimitsSection('global', getLimitedOperations(...currencies, ...pairs)).then(
      (filteredSections) => {
        if (isLatest) setSections(filteredSections);
      },
      () => undefined,
    );
    return () => {
      isLatest = false;
    };
  }, [state, limits, currencies, pairs]);

  return {
    sections,
    state,
    retry,
    openIndex,
    toggle: (index: number) => setOpenIndex(openIndex === index ? undefined : index),
  };
}
