import { BottomSheet, NorvelaModal, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useCloseScreen } from '@/app/shared/navigation';
import { useInfoHeader } from '@/app/shared/screens/useInfoHeader';
import type { ReferralsInfoData } from './referralsModel';
import { useViewTexts } from './useViewTexts';

/** Dialog for a referral screen that couldn't be loaded. Closing it leaves the screen. */
export function ReferralsError() {
  const { t } = useTranslation();
  const closeScreen = useCloseScreen();
  return (
    <NorvelaModal
      show
      iconClose
      type="FeedBack"
      testID="referrals-error-modal-id"
      iconProps={{ iconName: 'IllustrationError' }}
      title={t('error_handler_title')}
      subtitle={t('error_handler_subtitle')}
      buttonProps={{ text: t('error_handler_action') }}
      onClose={closeScreen}
    />
  );
}

/** Bottom sheet with more about the programme, and the button in the header that opens it. */
export function ReferralsInfo({ data }: { data?: ReferralsInfoData }) {
  const { t } = useTranslation();
  const { translateWrapped } = useViewTexts();
  const [isOpen, setOpen] = useState(false);
  useInfoHeader({ label: t('help'), onPress: () => setOpen(true), isHidden: !data });
  if (!data) return null;
  const title = translateWrapped(data.title);
  return (
    <BottomSheet show={isOpen} onClose={() => setOpen(false)} title={title}>
      <View style={styles.info}>
        {data.data.map((entry) => (
          <View key={entry.title.text.translateKey} style={styles.entry}>
            <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
              {translateWrapped(entry.title)}
            </TextView>
            <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
              {translateWrapped(entry.subtitle)}
            </TextView>
          </View>
        ))}
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  info: { gap: Spacing.space20V, paddingBottom: Spacing.space24V },
  entry: { gap: Spacing.space4V },
});
