import { FeatureProduct, useFeatures } from '@/app/shared/useFeatures';
import { resources } from '../resources/resources';
import { useResources } from '../resources/useResources';

/** Whether a card is offered to customers without one. Customers who have a card keep it in any case. */
export function useCardOffer() {
  const { isProductEnabled } = useFeatures();
  return {
    isCardOffered: isProductEnabled(FeatureProduct.ZELTO_CARD),
    ...useResources(resources.features),
  };
}
