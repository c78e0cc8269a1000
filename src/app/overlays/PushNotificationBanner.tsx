import { NorvelaSvg, Spacing, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { parseUrlDeepLinking } from '@/app/links/linkText';
import { setNotification } from '@/store/appActions';
import type { RootState } from '@/store/rootReducer';
import { dispatchDeepLink } from '@/store/slices/deeplinking';
import { useAppDispatch } from '@/store/useAppDispatch';
import { SlidingCard } from './SlidingCard';

const VISIBLE_FOR_MS = 10_000;

/**
 * Banner for a push message. A press opens the message's link. At present it never appears, because nothing
 * puts a message into the store.
 */
export function PushNotificationBanner() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const dispatch = useAppDispatch();
  const notification = useSelector((state: RootState) => state.app.notification);
  if (!notification) return null;

  const { title, body, link } = notification;
  return (
    <SlidingCard
      visibleFor={VISIBLE_FOR_MS}
      onHidden={() => dispatch(setNotification(null))}
      style={styles.card}
    >
      {(dismiss) => (
        <Pressable
          role="button"
          onPress={() => {
            if (link) dispatch(dispatchDeepLink(parseUrlDeepLinking(link)));
            dismiss();
          }}
        >
          <View style={styles.brand}>
            <NorvelaSvg
              name="Notifications"
              width={16}
              height={16}
              color={{ fill: theme.textColor.primary }}
            />
            <TextView fontSize="BodyS" textColor="neutralLight">
              {t('zelto')}
            </TextView>
          </View>
          <TextView
            fontSize="SubheadlineM"
            fontType="Bold"
            nativeProps={{ accessibilityLiveRegion: 'polite' }}
          >
            {title}
          </TextView>
          <TextView
            fontSize="BodyM"
            textColor="neutralLight"
            nativeProps={{ accessibilityLiveRegion: 'polite' }}
          >
            {body}
          </TextView>
        </Pressable>
      )}
    </SlidingCard>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: {
      padding: Spacing.space16H,
      borderRadius: 16,
      backgroundColor: theme.bg.neutralLightest,
      boxShadow: '0 4px 16px rgba(0, 0, 0, 0.2)',
    },
    brand: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space8H,
      marginBottom: Spacing.space8V,
    },
  });
