import { InfoButton } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ExplanationSheet } from '../ui/ExplanationSheet';

/** Header button that explains what a spending limit is. */
export function AllowanceInfo() {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  const title = t('orvane_mobile_allowance_info_title');
  return (
    <>
      <InfoButton testID="allowance-info" aria-label={title} onPress={() => setOpen(true)} />
      <ExplanationSheet
        testID="allowance-information"
        isOpen={isOpen}
        onClose={() => setOpen(false)}
        title={title}
        text={t('orvane_mobile_allowance_info_subtitle')}
      />
    </>
  );
}
