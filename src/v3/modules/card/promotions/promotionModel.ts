import type { TFunction } from 'i18next';
import type { CardPromotion } from '@/store/slices/card';

/** Translation keys of the weekdays, Monday first. */
const DAY_KEYS = ['one_day', 'two_day', 'three_day', 'four_day', 'five_day', 'six_day', 'seven_day'] as const;

/** Returns a text such as "Every Friday" or "Every Saturday and Sunday". Weekday 0 is Monday. */
export function formatDaysOfWeek(weekdays: readonly number[], t: TFunction): string {
  const days = weekdays.map((day) => t(DAY_KEYS[day] ?? ''));
  if (days.length === DAY_KEYS.length) return t('zelto_card_module_promotions_all_days');

  const lastDay = days.at(-1) ?? '';
  if (days.length < 2) return t('zelto_card_module_promotions_unique_day', { day: lastDay });
  return t('zelto_card_module_promotions_some_days', { days: days.slice(0, -1).join(', '), lastDay });
}

/** Returns the weekday as promotions count it: 0 is Monday, while JavaScript begins with Sunday. */
const getWeekday = (date: Date): number => (date.getDay() + 6) % 7;

/** Whether the promotion is announced on this date. It is announced only on the first of its weekdays. */
export const isAnnouncedOn = ({ weekdays }: CardPromotion, date: Date): boolean =>
  weekdays[0] === getWeekday(date);
