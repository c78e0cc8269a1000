import { NorvelaSvg, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { SettingsAvatar } from '@/components/profile/SettingsAvatar';
import { useProfilePicture } from '../services/useProfilePicture';

/** The customer's picture, which can be pressed to change it. `face` is shown if there is none. */
export function ProfilePicture({ size, face }: { size: number; face?: ReactNode }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { isSending, change } = useProfilePicture();
  return (
    <Pressable
      role="button"
      aria-label={t('profile_picture_change')}
      aria-busy={isSending}
      disabled={isSending}
      testID="btn-settings-picture"
      onPress={change}
      style={({ pressed }) => [styles.picture, (pressed || isSending) && styles.dimmed]}
    >
      <SettingsAvatar size={size} face={face} />
      <View style={styles.badge}>
        <NorvelaSvg name="EditSquare" width={13} height={13} color={{ fill: theme.textColor.primary }} />
      </View>
    </Pressable>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    picture: { borderRadius: 40 },
    dimmed: { opacity: 0.5 },
    badge: {
      position: 'absolute',
      right: -4,
      bottom: -4,
      width: 24,
      height: 24,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 12,
      backgroundColor: theme.bg.neutralLightest,
    },
  });
