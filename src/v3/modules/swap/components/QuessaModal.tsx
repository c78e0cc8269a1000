import { CheckBox, NorvelaModal } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { openURL } from '@/platform/openURL';
import { plainStorage } from '@/platform/plainStorage';
import { accountDataSelector, quessaSelector } from '@/store/selectors';

/** "true" if the notice must not be shown again. */
const SKIPPED_KEY = 'quessaModalSkipped';

/** Tells members of the premium programme that they can trade large amounts through their executive. */
export function QuessaModal() {
  const { t } = useTranslation();
  const isMember = useSelector(accountDataSelector)?.is_otc_account ?? false;
  const whatsappUrl = useSelector(quessaSelector).executive?.data?.whatsapp_url;
  const [isVisible, setVisible] = useState(false);

  useEffect(() => {
    if (!isMember) return;
    plainStorage.getItem(SKIPPED_KEY).then(
      (value) => setVisible(!value || value === 'false'),
      // If storage can't be read, the notice stays hidden.
      () => undefined,
    );
  }, [isMember]);

  // Called when the box is ticked and also when it is unticked, so unticking it doesn't bring the notice
  // back.
  const handleSkip = () => plainStorage.setItem(SKIPPED_KEY, 'true').catch(() => undefined);

  return (
    <NorvelaModal
      type="News"
      show={isVisible}
      onClose={() => setVisible(false)}
      iconClose
      title={t('zelto_quessa_inside_modal_title')}
      subtitle={t('zelto_quessa_inside_modal_subtitle')}
      buttonProps={{ text: t('continue') }}
      buttonSecondaryProps={{
        text: t('zelto_quessa_inside_modal_button_whatsapp'),
        // `onPress` replaces the handler that closes the notice, so the notice stays open.
        onPress: () => whatsappUrl && openURL(whatsappUrl).catch(() => undefined),
      }}
    >
      <View style={styles.line}>
        <CheckBox type="Large" onPress={handleSkip} text={t('modal_deposit_checkbox_tex')} />
      </View>
    </NorvelaModal>
  );
}

const styles = StyleSheet.create({
  line: { marginBottom: 24 },
});
