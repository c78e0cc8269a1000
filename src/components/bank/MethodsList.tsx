import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { FeatureUnavailable } from '../FeatureUnavailable';
import { LoadingOrError, type LoadingOrErrorProps } from '../LoadingOrError';
import { Page } from '../Page';
import { ButtonMethod } from './ButtonMethod';

interface Method {
  gateway: string;
  name: string;
  /** The method's fee, formatted for display. */
  detail?: string;
}

interface MethodsListProps extends Pick<LoadingOrErrorProps, 'state' | 'retry'> {
  methods: readonly Method[];
  onPress: (gateway: string) => void;
  /** Shown instead of the list while the exchange has closed all methods. */
  unavailableText: string;
  /** After the methods. */
  children?: ReactNode;
}

/** Screen for choosing the method of a deposit, a withdrawal or a purchase. */
export function MethodsList({ state, retry, methods, onPress, unavailableText, children }: MethodsListProps) {
  const { t } = useTranslation();
  useScreenTitle(t('how_do_you_like_to_do_it_question'));
  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  if (methods.length === 0) return <FeatureUnavailable text={unavailableText} />;
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.list} showsVerticalScrollIndicator={false}>
        {methods.map(({ gateway, name, detail }) => (
          <ButtonMethod
            key={gateway}
            item={{ gateway }}
            text={name}
            text2={detail}
            onPress={() => onPress(gateway)}
          />
        ))}
        {children}
      </ScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({
  list: { gap: 12, paddingVertical: 8 },
});
