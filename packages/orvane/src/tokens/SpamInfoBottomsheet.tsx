import { BottomSheet, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

interface SpamInfoBottomsheetProps {
  isOpen: boolean;
  onClose: () => void;
}

/** Bottom sheet that explains what it means if a token may be spam. */
export function SpamInfoBottomsheet({ isOpen, onClose }: SpamInfoBottomsheetProps) {
  const { t } = useTranslation();
  const title = t('orvane_mobile_tokens_possible_spam_title');
  return (
    <BottomSheet show={isOpen} onClose={onClose} title={title} testID="spam-token-info-bottomsheet">
      <View style={styles.content}>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {t('orvane_mobile_tokens_possible_spam_subtitle')}
        </TextView>
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space16V, paddingBottom: Spacing.space40V },
});
