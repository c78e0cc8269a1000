import { BottomSheet, Loader, NorvelaButton, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { showToast } from '@/app/shared/toast';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { BankAccountMain } from '@/assets/drawings/landings';
import { hasRequestedBeta, requestBeta } from '../services/betaRequest';

const IMAGE_SIZE = 138;
const PRODUCT = 'bank_account_bridge';

interface BetaRequestBottomSheetProps {
  show: boolean;
  onClose: () => void;
}

/** Bottom sheet to request the dollar account before it is open to everybody. */
export function BetaRequestBottomSheet({ show, onClose }: BetaRequestBottomSheetProps) {
  const { t } = useCountryTranslation();
  return (
    <BottomSheet show={show} onClose={onClose} accessibilityLabel={t('beta_request_title_create')}>
      <BetaRequestContent onClose={onClose} />
    </BottomSheet>
  );
}

/** Unmounted when the bottom sheet closes, so each opening checks again whether access was requested. */
function BetaRequestContent({ onClose }: { onClose: () => void }) {
  const { t } = useCountryTranslation();
  /** Undefined until it is loaded. */
  const [hasRequested, setHasRequested] = useState<boolean>();
  const [isSending, setSending] = useState(false);
  useEffect(() => {
    hasRequestedBeta(PRODUCT).then(setHasRequested);
  }, []);

  if (hasRequested === undefined)
    return (
      <View style={styles.loading}>
        <Loader />
      </View>
    );
  if (hasRequested)
    return (
      <View style={styles.content}>
        <NorvelaSvg name="IllustrationSuccess" width={IMAGE_SIZE} height={IMAGE_SIZE} />
        <Texts title={t('beta_request_title_ok')} subtitle={t('beta_request_subtitle_ok')} />
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          testID="beta"
          text={t('beta_request_button_title_ok')}
          onPress={onClose}
        />
      </View>
    );

  const handleRequest = async () => {
    setSending(true);
    const isSuccess = await requestBeta(PRODUCT);
    onClose();
    const message = t(isSuccess ? 'beta_request_title_ok' : 'beta_request_error');
    showToast(message);
  };
  return (
    <View style={styles.content}>
      <BankAccountMain width={IMAGE_SIZE} height={IMAGE_SIZE} />
      <Texts title={t('beta_request_title_create')} subtitle={t('beta_request_subtitle_create')} />
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        testID="beta"
        text={t('beta_request_button_title_create')}
        loading={isSending}
        disabled={isSending}
        onPress={handleRequest}
      />
    </View>
  );
}

const Texts = ({ title, subtitle }: { title: string; subtitle: string }) => (
  <>
    <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
      {title}
    </TextView>
    <TextView fontSize="BodyM" textColor="neutralLight">
      {subtitle}
    </TextView>
  </>
);

const styles = StyleSheet.create({
  loading: { height: 350 },
  content: { alignItems: 'center', gap: Spacing.space20V, paddingTop: Spacing.space8V },
});
