import {
  Loader,
  NorvelaModal,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { ReferralsEvents } from '@/app/shared/referralsEvents';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { Layout } from '@/components/Layout';
import { MenuIcon } from '@/components/MenuIcon';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { cleanName } from '@/lib/core/strings';
import { ReferralsError, ReferralsInfo } from './ReferralsPieces';
import { findModuleByCode, getReminderTexts, type HistoryRow } from './referralsModel';
import { sendNotification } from './referralsService';
import { useReferralsView } from './useReferrals';
import { useViewTexts } from './useViewTexts';

/** Screen with the friends whom the customer has invited, and how far each of them has got. */
export default function ReferralsHistory() {
  const { t } = useCountryTranslation();
  const { layout, isError, load, isRefreshing, refresh } = useReferralsView('history');
  const { translateWrapped } = useViewTexts();
  /**
   * The row whose reminder the dialog asks about. Kept after closing, because the dialog still shows its
   * texts while it animates out.
   */
  const [dialog, setDialog] = useState<{ row: HistoryRow; isOpen: boolean }>();
  const [isSending, setSending] = useState(false);
  const history = layout && findModuleByCode(layout, 'referrals_history')?.data;
  useScreenTitle(history ? translateWrapped(history.title) : '');

  if (isError || (layout && !history)) return <ReferralsError />;
  if (!history) return <Loader />;

  const openReminder = (row: HistoryRow) => {
    logEvent(actionEvent(ReferralsEvents.SELECT_REFERRALS_REMINDER));
    if (getReminderTexts(row)) setDialog({ row, isOpen: true });
  };
  const sendReminder = async ({ action }: HistoryRow) => {
    logEvent(actionEvent(ReferralsEvents.SELECT_REFERRALS_REMINDER_CONTINUE));
    if (!action) return;
    setSending(true);
    await sendNotification(action);
    await load();
    setSending(false);
  };
  const canRemind = ({ action }: HistoryRow) => action?.enabled === true && !isSending;
  const reminder = dialog && getReminderTexts(dialog.row);

  return (
    <>
      <Layout
        showBack={false}
        scrollBounces
        mainContainerStyle={styles.page}
        scrollRefreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={refresh} />}
      >
        {history.sections.length === 0 && (
          <TextView fontSize="SubheadlineM" textColor="neutralLight" textAlign="Left">
            {t('referrals_empty_title')}
          </TextView>
        )}
        {history.sections.map(({ title, props, rows }) => (
          <Accordion
            key={title.text.translateKey}
            title={translateWrapped(title)}
            defaultOpen={props?.collapsed === true}
          >
            {rows.map((row, index) => (
              <HistoryItem
                // biome-ignore lint/suspicious/noArrayIndexKey: rows have no id, and names can repeat.
                key={index}
                row={row}
                onPress={canRemind(row) ? () => openReminder(row) : undefined}
              />
            ))}
          </Accordion>
        ))}
        <ReferralsInfo data={history.info} />
      </Layout>
      {dialog && reminder && (
        <NorvelaModal
          iconClose
          type="TextOnly"
          show={dialog.isOpen}
          onClose={() => setDialog({ ...dialog, isOpen: false })}
          title={reminder.title && translateWrapped(reminder.title)}
          subtitle={reminder.description && translateWrapped(reminder.description)}
          buttonProps={{
            text: reminder.button && translateWrapped(reminder.button.primary),
            buttonOnPress: () => dialog.isOpen && sendReminder(dialog.row),
          }}
          buttonSecondaryProps={{ text: reminder.button && translateWrapped(reminder.button.secondary) }}
        />
      )}
    </>
  );
}

interface AccordionProps {
  title: string;
  defaultOpen: boolean;
  children: ReactNode;
}

function Accordion({ title, defaultOpen, children }: AccordionProps) {
  const { theme } = useTheme();
  const [isOpen, setOpen] = useState(defaultOpen);
  return (
    <View>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        style={({ pressed }) => [styles.header, pressed && styles.pressed]}
      >
        <TextView fontSize="SubheadlineM" fontType="Medium" textColor="neutralLight" textAlign="Left">
          {title}
        </TextView>
        <NorvelaSvg
          name={isOpen ? 'ChevronUp' : 'ChevronDown'}
          width={14}
          height={14}
          color={{ fill: theme.stroke.primary }}
        />
      </Pressable>
      {isOpen && children}
    </View>
  );
}

/** One invited friend. Without `onPress` no reminder can be sent. */
function HistoryItem({ row, onPress }: { row: HistoryRow; onPress?: () => void }) {
  const themedStyles = useThemeAwareObject(createStyles);
  const { translateWrapped } = useViewTexts();
  const { title, subtitle, props, action } = row;
  return (
    <Pressable
      role={onPress && 'button'}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [themedStyles.row, pressed && styles.pressed]}
    >
      <MenuIcon name={props?.icon} size={26} />
      <View style={styles.texts}>
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
          {cleanName(translateWrapped(title))}
        </TextView>
        <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
          {translateWrapped(subtitle)}
        </TextView>
      </View>
      {action && <MenuIcon name={action.top ? 'Top' : action.icon} size={22} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'stretch', gap: Spacing.space16V, paddingTop: 8, paddingBottom: 24 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44 },
  texts: { flex: 1, gap: 2 },
  pressed: { opacity: 0.6 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      minHeight: 64,
      paddingVertical: Spacing.space8V,
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderBottomColor: theme.stroke.neutralLighter,
    },
  });
