import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useUser } from '../core/user';
import { NetworkIcon } from '../networks/NetworkIcon';
import { ExplanationSheet } from '../ui/ExplanationSheet';
import { LabelledValue } from '../ui/LabelledValue';
import type { EstimatedTxFee } from './gasModel';

/** Row with the network fee of a transaction. Opens a bottom sheet that explains the fee. */
export function NetworkFee({ fee }: { fee: EstimatedTxFee }) {
  const { t } = useTranslation();
  const { selectedChain } = useUser();
  const [isExplanationOpen, setExplanationOpen] = useState(false);
  return (
    <>
      <LabelledValue
        text={t('network_fee')}
        icon={<NetworkIcon network={selectedChain} size={20} />}
        value={fee.crypto}
        worth={fee.usd}
        onHelp={() => setExplanationOpen(true)}
      />
      <ExplanationSheet
        testID="gas-priority-information"
        isOpen={isExplanationOpen}
        onClose={() => setExplanationOpen(false)}
        title={t('orvane_mobile_commissions_bottomsheet_title')}
        text={t('orvane_mobile_commissions_bottomsheet_subtitle')}
      />
    </>
  );
}
