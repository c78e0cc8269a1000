import { NorvelaSvg, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { memo, type ReactNode, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { relativeWidth } from '@/styles/sizes';
import { SELECT_LOGIN_2FA_MORE, viewLogin2fa, viewLogin2faFullOption } from '../identity/identityEvents';

interface Method {
  name: string;
  icon: ReactNode;
}

interface MethodsProps<Item extends Method> {
  data: readonly Item[];
  onPress: (method: Item) => void;
}

/** List of the ways to receive a code. Only the first is shown until the user expands the list. */
export function Methods<Item extends Method>({ data, onPress }: MethodsProps<Item>) {
  const styles = useThemeAwareObject(createStyles);
  const [expanded, setExpanded] = useState(false);
  const visibleCount = expanded ? data.length : 1;

  useEffect(() => {
    const visibleNames = data.slice(0, visibleCount).map(({ name }) => name);
    logEvent(expanded ? viewLogin2faFullOption(visibleNames) : viewLogin2fa(visibleNames));
  }, [data, visibleCount, expanded]);

  const handleToggle = () => {
    logEvent(SELECT_LOGIN_2FA_MORE);
    setExpanded(!expanded);
  };
  return (
    <View style={styles.card}>
      {data.slice(0, visibleCount).map((method) => (
        <Pressable
          key={method.name}
          testID={`btn-method-${method.name}`}
          role="button"
          onPress={() => onPress(method)}
          style={({ pressed }) => [styles.row, pressed && styles.pressed]}
        >
          <View style={styles.circle}>{method.icon}</View>
          <TextView fontSize="BodyM" textAlign="Left" style={styles.name}>
            {method.name}
          </TextView>
        </Pressable>
      ))}
      <Toggle expanded={expanded} onPress={handleToggle} />
    </View>
  );
}

const Toggle = memo(function Toggle({ expanded, onPress }: { expanded: boolean; onPress: () => void }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <Pressable
      testID="btn-toggle-see"
      role="button"
      aria-expanded={expanded}
      onPress={onPress}
      style={({ pressed }) => [styles.toggle, pressed && styles.pressed]}
    >
      <TextView fontSize="SubheadlineM" textColor="primaryDarker">
        {t(expanded ? 'see_less' : 'see_others')}
      </TextView>
      <NorvelaSvg
        name={expanded ? 'ChevronUp' : 'ChevronDown'}
        width={16}
        height={16}
        color={{ fill: theme.textColor.primary }}
      />
    </Pressable>
  );
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: {
      width: '100%',
      borderWidth: 1,
      borderRadius: 8,
      borderColor: theme.stroke.neutralLighter,
      backgroundColor: theme.bg.neutralLightest,
    },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 16,
      minHeight: relativeWidth(23.0399),
      paddingHorizontal: 16,
      borderBottomWidth: 1,
      borderBottomColor: theme.stroke.neutralLighter,
    },
    pressed: { opacity: 0.5 },
    circle: {
      alignItems: 'center',
      justifyContent: 'center',
      width: 40,
      height: 40,
      borderWidth: 1,
      borderRadius: 20,
      borderColor: theme.stroke.neutralLighter,
    },
    name: { flex: 1 },
    toggle: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 12,
      minHeight: relativeWidth(13.3119),
    },
  });
