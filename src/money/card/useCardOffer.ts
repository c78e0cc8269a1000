import { FeatureProduct, useFeatures } from '@/app/shared/useFeatures';
import { readings } from '../readings/readings';
import { useReadings } from '../readings/useReadings';

/** Whether a card is offered to customers without one. Customers who have a card keep it in any case. */
export function useCardOffer() {
  const { isProductEnabled } = useFeatures();
  return {
    isCardOffered: isProductEnabled(FeatureProduct.ZELTO_CARD),
    ...useReadings(readings.features),
  };
}
