import {
  Card,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { setTimeOfCompleted } from '@/api/actions/validationActions';
import { openRoute } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { Layout } from '@/components/Layout';
import { LoadingOrError } from '@/components/LoadingOrError';
import { type AccountStateRow, getUserAccountState } from '@/lib/core/accountStateRows';
import { useIdentityReview } from '@/money/resources/useIdentityReview';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';

const ICON_COLORS = { Success: 'success', Error: 'error', Clock: 'neutralDark' } as const;
const SECOND_MS = 1000;

/** Screen with the steps towards a usable account, the status of each, and a link to the next one. */
export default function AccountState() {
  const { t } = useTranslation();
  useScreenTitle(t('account_verify_title'));
  const dispatch = useAppDispatch();
  const { state, retry } = useIdentityReview();
  const validation = useSelector((state: RootState) => state.validation);
  const account = useSelector((state: RootState) => state.account);
  const balance = useSelector((state: RootState) => state.balance);
  const now = useNow(validation.timeOfCompleted > 0);
  const translate = (key: string, values?: Record<string, unknown>) => t(key, { ...values });
  const { rows, outdated } = getUserAccountState(validation, translate, account, balance, now);

  const isGracePeriodOver = outdated.timeOfCompleted !== undefined;
  useEffect(() => {
    if (isGracePeriodOver) dispatch(setTimeOfCompleted(0));
  }, [isGracePeriodOver, dispatch]);

  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;

  return (
    <Layout showBack={false} mainContainerStyle={styles.page}>
      {rows && (
        <Card style={styles.card}>
          {rows.map((row, index) => (
            <StateRow key={row.title ?? index} row={row} isFirst={index === 0} />
          ))}
        </Card>
      )}
    </Layout>
  );
}

/** Returns the current time, updated every second while `isRunning` is true. */
function useNow(isRunning: boolean): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    if (!isRunning) return;
    const timer = setInterval(() => setNow(Date.now()), SECOND_MS);
    return () => clearInterval(timer);
  }, [isRunning]);
  return now;
}

interface StateRowProps {
  row: AccountStateRow;
  isFirst: boolean;
}

function StateRow({ row: { title, subtitle, info, link, redirect, state }, isFirst }: StateRowProps) {
  const { theme } = useTheme();
  const themed = useThemeAwareObject(createStyles);
  if (!title) return null;
  return (
    <View style={[styles.row, !isFirst && themed.lower]}>
      {state && (
        <NorvelaSvg
          name={state}
          width={18}
          height={18}
          color={{ fill: theme.textColor[ICON_COLORS[state]] }}
        />
      )}
      <View style={styles.texts}>
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
          {title}
        </TextView>
        {subtitle ? (
          <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
            {subtitle}
          </TextView>
        ) : null}
      </View>
      <View style={styles.status}>
        {info ? (
          <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Right">
            {info}
          </TextView>
        ) : null}
        {link && redirect ? (
          <Pressable
            role="link"
            hitSlop={12}
            onPress={() => openRoute({ name: redirect })}
            style={({ pressed }) => pressed && styles.pressed}
          >
            <TextView fontSize="BodyM" fontType="Bold" textColor="primary" textAlign="Right">
              {link}
            </TextView>
          </Pressable>
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'stretch', gap: Spacing.space16V, paddingTop: Spacing.space8V },
  card: { paddingVertical: 0 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.space12H,
    minHeight: 76,
    paddingVertical: Spacing.space12V,
  },
  texts: { flex: 1, gap: 2 },
  status: { maxWidth: '45%', gap: Spacing.space4V },
  pressed: { opacity: 0.6 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({ lower: { borderTopWidth: 1, borderTopColor: theme.stroke.neutralLighter } });
