import { FontType, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Close } from '@/assets/drawings/controls';
import { useReminders } from './useReminders';

/** Banner on the home screen that reminds the customer of what to do next. */
export function Reminders({ newHome = false }: { newHome?: boolean }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { reminderInfo } = useReminders();
  if (!reminderInfo) return null;

  const { text, LinkText, color, link, borderColor, backgroundColor, Icon, close } = reminderInfo;
  const linkColor = color === 'primary' ? theme.textColor.primary : color;
  return (
    <View
      style={[styles.banner, newHome ? styles.newHome : styles.oldHome, { borderColor, backgroundColor }]}
    >
      <Pressable
        testID="open-reminder"
        role={link && 'button'}
        disabled={!link}
        onPress={link}
        style={({ pressed }) => [styles.content, pressed && styles.pressed]}
      >
        <Icon width={18} height={18} />
        <TextView fontSize="BodyS" textAlign="Left" style={styles.text}>
          {text}
          {link && color ? (
            <Text
              allowFontScaling={false}
              style={{ fontFamily: FontType.Bold, color: linkColor }}
            >{` ${LinkText}`}</Text>
          ) : null}
        </TextView>
      </Pressable>
      {close && (
        <Pressable
          testID="close-reminder"
          role="button"
          aria-label={t('close')}
          hitSlop={4}
          onPress={close}
          style={({ pressed }) => [styles.close, pressed && styles.pressed]}
        >
          <Close stroke={theme.textColor.neutralDarker} width={10} height={10} />
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { flexDirection: 'row', borderWidth: 1, borderRadius: 12 },
  newHome: { width: '100%', marginTop: Spacing.space16H },
  oldHome: { marginHorizontal: Spacing.space24H, marginBottom: 20 },
  content: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 16, padding: 16 },
  text: { flex: 1 },
  close: { alignItems: 'center', justifyContent: 'center', width: 36, height: 36 },
  pressed: { opacity: 0.6 },
});
