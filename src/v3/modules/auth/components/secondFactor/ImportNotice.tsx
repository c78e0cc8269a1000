import { Alert, NorvelaButton } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { navigationService } from '@/app/shared/navigation';
import type { TwoFactorMethod } from '@/store/slices/login';

interface ImportNoticeProps {
  method: TwoFactorMethod;
  buttonText?: string;
  onPress?: () => void;
  testID?: string;
}

/** Tells the customer that their code generator is on another device, with a button to import it. */
export function ImportNotice({
  method,
  buttonText,
  onPress,
  testID = 'btn-import-generator',
}: ImportNoticeProps) {
  const { t } = useTranslation();

  const handlePress = () => {
    onPress?.();
    navigationService.navigate('ImportZeltoGenerator', { method });
  };

  return (
    <>
      <Alert
        alertType="Warning"
        titleText={t('import_zelto_generator_notify')}
        numberOfLinesForTitle={3}
        hideClose
        widthAlert="100%"
      />
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={buttonText ?? t('import_zelto_generator_act_import')}
        onPress={handlePress}
        testID={testID}
      />
    </>
  );
}
