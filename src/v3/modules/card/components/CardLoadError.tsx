import {
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

interface CardLoadErrorProps {
  /** Translated. The default says that the information couldn't be loaded. */
  text?: string;
  onRetry?: () => unknown;
  /** Adds a button that freezes the card, for customers who have lost it. */
  onFreeze?: () => unknown;
  /** Adds a button that leads back. */
  onBack?: () => void;
}

/** Error message, shown instead of content that couldn't be loaded. */
export function CardLoadError({ text, onRetry, onFreeze, onBack }: CardLoadErrorProps) {
  const { t } = useTranslation();
  const themedStyles = useThemeAwareObject(createStyles);
  return (
    <View style={themedStyles.page}>
      <NorvelaSvg name="IllustrationError" width={160} height={160} />
      <TextView fontSize="SubheadlineL" fontType="Bold">
        {text ?? t('zelto_card_cashback_list_error_title')}
      </TextView>
      <View style={styles.buttons}>
        {onRetry && (
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={t('retry')}
            onPress={() => onRetry()}
          />
        )}
        {onFreeze && (
          <NorvelaButton
            buttonType="SECONDARY"
            buttonSize="LARGE"
            text={t('zelto_card_dashboard_pause_button_new')}
            onPress={onFreeze}
          />
        )}
        {onBack && (
          <NorvelaButton buttonType="SECONDARY" buttonSize="LARGE" text={t('back')} onPress={onBack} />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { width: '100%', gap: Spacing.space8V, marginTop: Spacing.space8V },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    page: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      gap: Spacing.space16V,
      paddingHorizontal: Spacing.space24H,
      paddingBottom: Spacing.space52V,
      backgroundColor: theme.bg.base,
    },
  });
