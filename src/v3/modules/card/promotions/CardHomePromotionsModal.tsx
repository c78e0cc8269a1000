import { NorvelaModal, NorvelaSvg, useTheme } from '@zelto/norvela';
import { Image } from 'expo-image';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { formatIsoDate } from '@/lib/core/dates';
import { plainStorage } from '@/platform/plainStorage';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector } from '@/store/selectors';
import { externalLinks, openWebPage } from '../services/pages';
import { formatDaysOfWeek, isAnnouncedOn } from './promotionModel';

/** Storage key for the day on which the dialog was last closed. */
const CLOSED_KEY = '@modalPromotionsDate';

const storeClosedDay = (today: string) => plainStorage.setItem(CLOSED_KEY, today).catch(() => undefined);

/**
 * Dialog that announces the first promotion on its day, if the promotions are already loaded. Once closed, it
 * doesn't open again on that day.
 */
export function CardHomePromotionsModal() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const country = useSelector(accountCountrySelector);
  const promotion = useSelector(({ card }: RootState) => card.promotions.data?.[0]);
  const [isOpen, setOpen] = useState(false);
  const today = formatIsoDate(new Date());

  const openOnItsDay = useEffectEvent(() => {
    if (!promotion || !isAnnouncedOn(promotion, new Date())) return;
    plainStorage
      .getItem(CLOSED_KEY)
      .catch(() => today)
      .then((closed) => setOpen(closed !== today));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each day
  useEffect(() => openOnItsDay(), [today]);

  if (!promotion) return null;

  const { title, cashback_percentage, weekdays, description, image_url } = promotion;
  return (
    <NorvelaModal
      show={isOpen}
      priority="notice"
      type="FeedBack"
      iconClose
      onClose={() => {
        setOpen(false);
        storeClosedDay(today);
      }}
      iconProps={{ iconBackgroundColor: theme.bg.primaryLightest }}
      iconCustom={() => (
        <Image source={image_url} contentFit="contain" accessibilityLabel="" style={styles.picture} />
      )}
      title={t('zelto_card_home_promotions_modal_title', { cashback: cashback_percentage, company: title })}
      subtitle={`${formatDaysOfWeek(weekdays, t)}. ${description}`}
      buttonSecondaryProps={{
        text: t('zelto_card_promotions_detail_screen_footer_button_title'),
        showIcon: true,
        icon: (_size, fill) => <NorvelaSvg name="OpenInNew" width={24} height={24} color={{ fill }} />,
        buttonOnPress: () => openWebPage(externalLinks.promotions_terms(country)),
      }}
    />
  );
}

const styles = StyleSheet.create({ picture: { width: 120, height: 120, borderRadius: 12 } });
