import { useEffect, useState } from 'react';
import { countBuyTooltip } from '@/money/currencies/buyTooltip';

/** Whether the caller's sheet of reference currencies is open. With `tip` the selector counts as a way to a purchase. */
export function useSelectedCryptoModal({ tip = false } = {}) {
  const [isVisible, setVisible] = useState(false);
  useEffect(() => {
    if (tip) countBuyTooltip().catch(() => undefined);
  }, [tip]);
  return {
    changeSelectedCryptoModalVisible: isVisible,
    toggleModal: () => setVisible((visible) => !visible),
  };
}
