import { Input, Loader, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { Layout } from '@/components/Layout';
import { importGenerator } from '../../services/secondFactor/importGenerator';

const MAX_LENGTH = 100;

/** Brings the user's code generator to this device, out of the key that he kept. */
export default function ImportZeltoGenerator() {
  const { t } = useTranslation();
  const { method } = useRouteParams('ImportZeltoGenerator');
  const [backupCode, setBackupCode] = useState('');
  const [busy, setBusy] = useState(false);
  useEffect(() => {
    logEvent(viewEvent('view_2fa_import_zeltogenerator'));
  }, []);

  const bring = async () => {
    if (!backupCode.trim() || busy) return;
    Keyboard.dismiss();
    setBusy(true);
    const outcome = await importGenerator(method, backupCode);
    setBusy(false);
    if (outcome !== 'no answer') setBackupCode('');
    if (outcome === 'imported') navigationService.goBack();
    logEvent(actionEvent('select_2fa_import_zeltogenerator_continue'));
  };

  if (busy) return <Loader />;
  return (
    <Layout
      showBack={false}
      bottomComponent={
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('import_zelto_generator_act_import')}
          disabled={!backupCode.trim()}
          onPress={bring}
          testID="btn-import"
        />
      }
    >
      <TextView fontType="Bold" fontSize="HeadelineM" nativeProps={{ accessibilityRole: 'header' }}>
        {t('import_zelto_generator_title')}
      </TextView>
      <TextView fontSize="SubheadlineM" textColor="neutralDark" style={styles.description}>
        {t('import_zelto_generator_description')}
      </TextView>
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
          onSubmitEditing: bring,
        }}
      />
    </Layout>
  );
}

const styles = StyleSheet.create({
  description: { marginTop: Spacing.space8V, marginBottom: Spacing.space24V },
  field: { width: '100%' },
});
