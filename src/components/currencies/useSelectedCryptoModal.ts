import { useEffect, useState } from 'react';
import { countBuyTooltip } from '@/money/currencies/buyTooltip';

/**
 * Holds whether the bottom sheet for the currency of the totals is open. With `tip`, also counts that the
 * customer has seen the currency selector, see `countBuyTooltip`.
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
