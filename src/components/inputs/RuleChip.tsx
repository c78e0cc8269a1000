import { Chip, type ChipProps } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';

interface RuleChipProps {
  rule: string;
  /** What the customer has typed. Until there is something, an unmet rule isn't shown as broken. */
  text: string;
  isMet: boolean;
  size?: ChipProps['size'];
}

/** A rule for a new password or PIN. Shows whether it is met, and tells screen readers. */
export function RuleChip({ rule, text, isMet, size }: RuleChipProps) {
  const { t } = useTranslation();
  const unmetStatus = text ? 'Error' : 'Info';
  return (
    <Chip
      icon
      title={rule}
      size={size}
      status={isMet ? 'Success' : unmetStatus}
      accessible
      role="img"
      aria-label={`${rule}: ${t(isMet ? 'completed' : 'pending')}`}
    />
  );
}
