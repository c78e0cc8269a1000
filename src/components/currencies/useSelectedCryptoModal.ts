import { useEffect, useState } from 'react';
import { countBuyTooltip } from '@/money/currencies/buyTooltip';

/**
 * Holds whether the bottom sheet for the currency of the totals is open. With `tip`, counts that the customer
 * has seen the selector, from which purchases begin.
 */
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
