import {
  Card,
  NorvelaSkeleton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Linking, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { accountDataSelector, quessaSelector } from '@/store/selectors';

/** Card with the adviser of a customer in the premium programme. A press opens a chat with the adviser. */
export function QuessaRow() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const themedStyles = useThemeAwareObject(createStyles);
  const isPremium = useSelector(accountDataSelector)?.is_otc_account;
  const { executive, isLoading } = useSelector(quessaSelector);
  const adviser = executive?.data;
  const hasNoAdviser = !isLoading && !adviser;
  if (!isPremium || hasNoAdviser) return null;

  const chatUrl = adviser?.whatsapp_url;
  return (
    <Card
      testID="dashboard-component-quessa-row"
      style={styles.card}
      onPress={chatUrl ? () => Linking.openURL(chatUrl).catch(() => undefined) : undefined}
    >
      <View style={styles.row}>
        <View style={themedStyles.icon}>
          <NorvelaSvg name="Whatsapp" width={25} height={25} color={{ fill: theme.textColor.primary }} />
        </View>
        <View style={styles.texts}>
          {adviser ? (
            <TextView fontSize="BodyM" textAlign="Left">
              {`${adviser.first_name ?? ''} ${adviser.last_name ?? ''}`.trim()}
            </TextView>
          ) : (
            <NorvelaSkeleton>
              <View style={styles.skeleton} />
            </NorvelaSkeleton>
          )}
          <TextView fontSize="BodyM" fontType="Bold" textColor="primary" textAlign="Left">
            {t('zelto_quessa_inside_modal_button_whatsapp')}
          </TextView>
        </View>
        <NorvelaSvg name="ChevronRight" width={12} height={12} color={{ fill: theme.textColor.primary }} />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: Spacing.space16V, paddingVertical: Spacing.space12V },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space16H },
  texts: { flex: 1, gap: 2 },
  skeleton: { width: 100, height: 18, borderRadius: 6 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    icon: { padding: 6, borderRadius: 20, backgroundColor: theme.bg.primaryLighter },
  });
