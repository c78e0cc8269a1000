import { TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { RefusalModal } from './RefusalModal';

interface ModalLimitsProps {
  isVisible: boolean;
  onPress: () => void;
  /** The message of the back end. */
  data?: string;
}

/** Dialog that says that a limit was exceeded. */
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
