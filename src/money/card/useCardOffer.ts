import { FeatureProduct, useFeatures } from '@/app/shared/useFeatures';
import { resources } from '../resources/resources';
import { useResources } from '../resources/useResources';

/** Whether the home screen offers a card to customers without one. The card's own screen always does. */
export function useCardOffer() {
  const { isProductEnabled } = useFeatures();
  return {
    isCardOffered: isProductEnabled(FeatureProduct.ZELTO_CARD),
    ...useResources(resources.features),
  };
}
