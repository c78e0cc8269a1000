import { NorvelaSvg, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { WalletToken } from '../core/balances';
import { toCapitalize } from '../ui/formats';

/** The name of a token in a list, with a warning when it may be spam. */
export function TokenName({ token }: { token: Pick<WalletToken, 'name' | 'possibleSpam'> }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <View style={styles.row}>
      <TextView
        fontSize="BodyM"
        fontType="Bold"
        textAlign="Left"
        style={styles.name}
        nativeProps={{ numberOfLines: 1 }}
      >
        {toCapitalize(token.name)}
      </TextView>
      {token.possibleSpam && (
        <View
          role="img"
          aria-label={t('orvane_mobile_tokens_possible_spam_title')}
          style={[styles.badge, { backgroundColor: theme.bg.warningLight }]}
        >
          <NorvelaSvg name="Alert" width={12} height={12} color={{ fill: theme.textColor.warning }} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: { flexShrink: 1 },
  badge: { width: 20, height: 20, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
});
