import { TextView, type TextViewProps } from '@zelto/norvela';
import { formatAsPercentage, getColorPorcentage, getVariationPricePorcent } from '@/money/market/formats';
import { useChangeTones } from '@/styles/useChangeTones';

interface VariationProps extends TextViewProps {
  price: number;
  reference: number;
}

/** Price change in percent: green, or red after a fall. */
export function Variation({ price, reference, ...text }: VariationProps) {
  const tones = useChangeTones();
  const variation = getVariationPricePorcent(price, reference);
  const tone = tones[getColorPorcentage(variation) === 'error' ? 'loss' : 'gain'];
  return (
    <TextView fontType="Bold" textColor={tone} {...text}>
      {formatAsPercentage(variation)}
    </TextView>
  );
}
