import { FeatureProduct, useFeatures } from '@/app/shared/useFeatures';
import { readings } from '../readings/readings';
import { useReadings } from '../readings/useReadings';

/** Whether customers without a card can have one. Who has one keeps it, whatever is offered now. */
export function useCardOffer() {
  const { isProductEnabled } = useFeatures();
  return {
    isCardOffered: isProductEnabled(FeatureProduct.ZELTO_CARD),
    ...useReadings(readings.features),
  };
}
