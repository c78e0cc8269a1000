import { Input, Spacing, useExclusivePress } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { useCloseScreen, useRouteParams } from '@/app/shared/navigation';
import { FormPage } from '../../components/FormPage';
import { OtherGeneratorWarning } from '../../components/secondFactor/OtherGeneratorWarning';
import { importGenerator } from '../../services/secondFactor/importGenerator';

const MAX_LENGTH = 100;

/** Screen that sets up the customer's code generator on this device with its backup key. */
export default function ImportZeltoGenerator() {
  const { t } = useTranslation();
  const { method } = useRouteParams('ImportZeltoGenerator');
  const [backupCode, setBackupCode] = useState('');
  const [isBusy, setBusy] = useState(false);
  const closeScreen = useCloseScreen();

  useEffect(() => {
    logEvent(viewEvent('view_2fa_import_zeltogenerator'));
  }, []);

  const { run: handleImport } = useExclusivePress(async () => {
    if (!backupCode.trim()) return;
    Keyboard.dismiss();
    setBusy(true);
    const outcome = await importGenerator(method, backupCode);
    setBusy(false);
    if (outcome === 'imported') closeScreen();
    else if (outcome === 'refused') setBackupCode('');
    logEvent(actionEvent('select_2fa_import_zeltogenerator_continue'));
  });

  return (
    <FormPage
      title={t('import_zelto_generator_title')}
      subtitle={t('import_zelto_generator_description')}
      buttonText={t('import_zelto_generator_act_import')}
      canContinue={backupCode.trim() !== ''}
      onContinue={handleImport}
      buttonTestId="btn-import"
      isBusy={isBusy}
    >
      <Input
        testID="input-backup-code"
        accessibilityLabel={t('import_zelto_generator_code_input')}
        onChangeText={setBackupCode}
        style={styles.field}
        textInputProps={{
          value: backupCode,
          placeholder: t('import_zelto_generator_code_input'),
          maxLength: MAX_LENGTH,
          autoFocus: true,
          autoCorrect: false,
          autoComplete: 'off',
          returnKeyType: 'done',
          submitBehavior: 'submit',
          onSubmitEditing: handleImport,
        }}
      />
      <OtherGeneratorWarning />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  field: { width: '100%', marginBottom: Spacing.space24V },
});
