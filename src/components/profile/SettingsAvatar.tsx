import { NorvelaSvg, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { ZeltoQuessaProfile } from '@/assets/drawings/quessa';
import { accountDataSelector } from '@/store/selectors';

/** Shows the badge of the premium programme to its members, and an icon of a person to others. */
export function SettingsAvatar({ size }: { size: number }) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const isPremium = useSelector(accountDataSelector)?.is_otc_account;
  const sizeStyle = { width: size, height: size, borderRadius: size / 2 };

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
