import { NorvelaSvg, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { Image } from 'expo-image';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { ZeltoQuessaProfile } from '@/assets/drawings/quessa';
import type { RootState } from '@/store/rootReducer';
import { accountDataSelector } from '@/store/selectors';

interface SettingsAvatarProps {
  size: number;
  /** Shown instead of the badge or the icon if there is no picture. */
  face?: ReactNode;
}

/**
 * The customer's picture. If there is none, shows the badge of the premium programme to its members, and an
 * icon of a person to others.
 */
export function SettingsAvatar({ size, face }: SettingsAvatarProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const isPremium = useSelector(accountDataSelector)?.is_otc_account;
  const picture = useSelector((state: RootState) => state.user.avatar.imagePath);
  // The picture that couldn't be loaded, since the device may have deleted its file.
  const [brokenPicture, setBrokenPicture] = useState<string>();
  const sizeStyle = { width: size, height: size, borderRadius: size / 2 };

  if (picture && picture !== brokenPicture) {
    return (
      <Image
        source={picture}
        contentFit="cover"
        accessibilityLabel=""
        style={sizeStyle}
        onError={() => setBrokenPicture(picture)}
      />
    );
  }
  if (face) return face;
  if (isPremium) return <ZeltoQuessaProfile width={size} height={size} />;
  return (
    <View style={[styles.circle, sizeStyle]}>
      <NorvelaSvg
        name="Person"
        width={size * 0.6}
        height={size * 0.6}
        color={{ fill: theme.textColor.primary }}
      />
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    circle: { alignItems: 'center', justifyContent: 'center', backgroundColor: theme.bg.primaryLighter },
  });
