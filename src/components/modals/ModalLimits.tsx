import { TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { RefusalModal } from './RefusalModal';

interface ModalLimitsProps {
  isVisible: boolean;
  onPress: () => void;
  /** The server's words. */
  data?: string;
}

/** A limit was exceeded. */
export function ModalLimits({ isVisible, onPress, data }: ModalLimitsProps) {
  const { t } = useTranslation();
  return (
    <RefusalModal isVisible={isVisible} buttonText={t('limits_button_confirm')} onPress={onPress}>
      {data ? (
        <TextView fontSize="SubheadlineM" isHeading>
          {data}
        </TextView>
      ) : null}
    </RefusalModal>
  );
}
