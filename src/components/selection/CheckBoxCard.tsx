import { Card, NorvelaModal, NorvelaSvg, Switch, TextView, useTheme } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface CheckBoxCardProps {
  text: string;
  active: boolean;
  /**
   * Called with the new value of the switch. With `withAlert`, called without a value when the customer has
   * confirmed the dialog.
   */
  onChange: (active?: boolean) => void;
  loading?: boolean;
  /** Locks the switch. */
  disabled?: boolean;
  /** Replaces the switch with a "Yes" or "No" button, which asks for confirmation in a dialog. */
  withAlert?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function CheckBoxCard({
  text,
  active,
  onChange,
  loading = false,
  disabled = false,
  withAlert = false,
  style,
}: CheckBoxCardProps) {
  const { theme } = useTheme();
  return (
    <Card borderRadius="Medium" style={[styles.card, style]}>
      <TextView fontSize="BodyM" textColor="neutralDark" textAlign="Left" style={styles.text}>
        {text}
      </TextView>
      <NorvelaSvg
        name={active ? 'Success' : 'Error'}
        width={18}
        height={18}
        color={{ fill: theme.textColor[active ? 'success' : 'error'] }}
      />
      {loading && (
        <ActivityIndicator
          size="large"
          color={theme.textColor.primary}
          accessibilityLabel={text}
          style={styles.control}
        />
      )}
      {!loading && withAlert && <Question active={active} onAccept={() => onChange()} />}
      {!loading && !withAlert && (
        <View style={styles.control}>
          <Switch defaultValue={active} disabled={disabled} onValueChange={onChange} aria-label={text} />
        </View>
      )}
    </Card>
  );
}

function Question({ active, onAccept }: { active: boolean; onAccept: () => void }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const [isDialogOpen, setDialogOpen] = useState(false);
  return (
    <>
      <Pressable
        testID="btn-check-box-card"
        role="button"
        hitSlop={12}
        onPress={() => setDialogOpen(true)}
        style={({ pressed }) => [styles.answer, styles.control, pressed && styles.pressed]}
      >
        <TextView fontSize="BodyM" fontType="Bold" textColor="primary">
          {` ${t(active ? 'yes' : 'no')} `}
        </TextView>
        <NorvelaSvg name="ChevronRight" width={13} height={13} color={{ fill: theme.textColor.primary }} />
      </Pressable>
      <NorvelaModal
        type="TextOnly"
        show={isDialogOpen}
        onClose={() => setDialogOpen(false)}
        title={t('investments_alert_question')}
        buttonProps={{ text: t('accept'), buttonOnPress: onAccept }}
        buttonSecondaryProps={{ text: t('cancel') }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 8, width: '100%' },
  text: { flexShrink: 1 },
  control: { marginLeft: 'auto' },
  answer: { flexDirection: 'row', alignItems: 'center' },
  pressed: { opacity: 0.5 },
});
