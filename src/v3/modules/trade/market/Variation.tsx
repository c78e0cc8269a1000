import { TextView, type TextViewProps } from '@zelto/norvela';
import { formatAsPercentage, getColorPorcentage, getVariationPricePorcent } from '@/money/market/formats';
import { useChangeColors } from '@/styles/useChangeColors';

interface VariationProps extends TextViewProps {
  price: number;
  reference: number;
}

/** Price change in percent: green, or red after a fall. */
export function Variation({ price, reference, ...textProps }: VariationProps) {
  const changeColors = useChangeColors();
  const variation = getVariationPricePorcent(price, reference);
  const textColor = changeColors[getColorPorcentage(variation) === 'error' ? 'loss' : 'gain'];
  return (
    <TextView fontType="Bold" textColor={textColor} {...textProps}>
      {formatAsPercentage(variation)}
    </TextView>
  );
}
