import { Loader, Spacing, TextView } from '@zelto/norvela';
import { type ReactNode, useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { viewEvent } from '@/app/shared/analyticsEvents';
import { navigationService } from '@/app/shared/navigation';
import { Layout } from '@/components/Layout';
import { LoadError } from '@/components/LoadError';
import type { TwoFactorMethod } from '@/store/slices/login';
import { ListPressable } from '../../components/secondFactor/ListPressable';
import type { MethodType } from '../../services/secondFactor/methodTypes';
import { getMethodInfo, parseMethods } from '../../services/secondFactor/parseMethods';
import type { AvailableTwoFactorMethod } from '../../services/secondFactor/twoFactorQueries';
import { useMethods } from './useMethods';

const DETAIL_ROUTES = {
  app: 'Detail2faZeltoGenerator',
  generator: 'Detail2faGenerator',
  push: 'Detail2faPush',
  sms: 'Detail2faSms',
} as const satisfies Record<MethodType, string>;

/** Screen that lists the customer's second factors and the kinds that can still be added. */
export default function ListMethods2fa() {
  const { t } = useTranslation();
  const { loading, activeMethods, availableMethods, retry } = useMethods();

  useEffect(() => {
    logEvent(viewEvent('view_2fa'));
  }, []);

  if (loading) return <Loader />;
  return (
    <Layout showBack={false}>
      <TextView fontType="Bold" fontSize="HeadelineM" isHeading>
        {t('list_methods_2fa_title')}
      </TextView>
      <TextView fontSize="SubheadlineM" textColor="neutralDark" style={styles.subtitle}>
        {t('list_methods_2fa_subtitle')}
      </TextView>
      {activeMethods.length > 0 && (
        <Section title={t('active_methods')}>
          {activeMethods.map((method) => (
            <ActiveMethodRow key={method.persistent_id} method={method} />
          ))}
        </Section>
      )}
      {availableMethods.length > 0 && (
        <Section title={t('available_methods')}>
          {availableMethods.map((kind) => (
            <AvailableMethodRow key={kind.name} kind={kind} />
          ))}
        </Section>
      )}
      {retry && <LoadError onRetry={retry} />}
    </Layout>
  );
}

function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.section}>
      <TextView fontType="Bold" fontSize="SubheadlineM" textAlign="Left" isHeading>
        {title}
      </TextView>
      {children}
    </View>
  );
}

function ActiveMethodRow({ method }: { method: TwoFactorMethod }) {
  const { t } = useTranslation();
  // Undefined for a kind that this version of the application doesn't know. Its row can't be pressed.
  const methodInfo = getMethodInfo(method.method);

  const handlePress = () => {
    logEvent(viewEvent('select_2fa', { method: method.method, status: 'active' }));
    const detailRoute = DETAIL_ROUTES[method.method as MethodType];
    navigationService.navigate(detailRoute, { method, canDelete: method.deletable ?? false });
  };

  return (
    <ListPressable
      nameIconLeft={methodInfo?.iconName ?? 'Asterisk'}
      title={t(method.description)}
      iconRight={Boolean(methodInfo)}
      onPress={methodInfo && handlePress}
    />
  );
}

function AvailableMethodRow({ kind }: { kind: AvailableTwoFactorMethod }) {
  const { t } = useTranslation();
  const methodInfo = parseMethods[kind.name];
  // The back end may offer kinds that this version of the application can't add.
  if (!methodInfo) return null;

  const handlePress = () => {
    logEvent(viewEvent('select_2fa', { method: kind.name, status: 'inactive' }));
    navigationService.navigate(methodInfo.goToRoute);
  };

  return (
    <ListPressable
      nameIconLeft={methodInfo.iconName}
      title={t(methodInfo.titleKey)}
      description={kind.description ?? methodInfo.descriptionKey}
      securityLevel={kind.security_level}
      speedLevel={kind.speed_level}
      iconRight
      onPress={handlePress}
    />
  );
}

const styles = StyleSheet.create({
  subtitle: { marginTop: Spacing.space8V, marginBottom: Spacing.space12V },
  section: { width: '100%', gap: Spacing.space12V, marginTop: Spacing.space16V },
});
