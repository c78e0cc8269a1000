import { useNavigation } from '@react-navigation/native';
import { BottomSheet, HeaderButton, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { customHeader } from '@/app/shared/screens/headers';
import { Layout } from '@/components/Layout';
import { Unloaded } from '@/components/Unloaded';
import type { ReferralsInfoData } from './referralsModel';
import { useViewTexts } from './useViewTexts';

/** A view that couldn't be loaded. */
export const ReferralsError = ({ onRetry }: { onRetry: () => void }) => (
  <Layout showBack={false}>
    <View testID="referrals-error-modal-id" style={styles.error}>
      <Unloaded onRetry={onRetry} />
    </View>
  </Layout>
);

/** More about the programme, behind a button in the header. */
export function ReferralsInfo({ data }: { data?: ReferralsInfoData }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const navigation = useNavigation();
  const { writeHeld } = useViewTexts();
  const [isOpen, setOpen] = useState(false);
  const hasData = Boolean(data);
  const label = t('help');
  useEffect(() => {
    const headerRightComponent = () => (
      <HeaderButton
        name="Info"
        fill={theme.textColor.primary}
        aria-label={label}
        testID="btn-referrals-info"
        onPress={() => setOpen(true)}
      />
    );
    if (hasData) navigation.setOptions(customHeader({ headerRightComponent }));
  }, [navigation, hasData, label, theme]);
  if (!data) return null;
  const title = writeHeld(data.title);
  return (
    <BottomSheet show={isOpen} onClose={() => setOpen(false)} title={title}>
      <View style={styles.info}>
        {data.data.map((entry) => (
          <View key={entry.title.text.translateKey} style={styles.entry}>
            <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
              {writeHeld(entry.title)}
            </TextView>
            <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
              {writeHeld(entry.subtitle)}
            </TextView>
          </View>
        ))}
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  error: { flex: 1, width: '100%' },
  info: { gap: Spacing.space20V, paddingBottom: Spacing.space24V },
  entry: { gap: Spacing.space4V },
});
