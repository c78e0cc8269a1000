import { Spacing, TextView } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { Page } from '../Page';
import { ButtonMethod } from './ButtonMethod';

interface Method {
  gateway: string;
  name: string;
  /** What it costs, in words. */
  detail?: string;
}

interface MethodsListProps {
  methods: readonly Method[];
  onPress: (gateway: string) => void;
  /** Stands there while no method is open to the customer. */
  emptyText?: string;
  /** After the methods. */
  children?: ReactNode;
}

/** The ways in which an operation can be done. */
export function MethodsList({ methods, onPress, emptyText, children }: MethodsListProps) {
  const { t } = useTranslation();
  useScreenTitle(t('how_do_you_like_to_do_it_question'));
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
        {methods.length === 0 && emptyText ? (
          <TextView fontSize="SubheadlineM" textColor="neutralLight" style={styles.empty}>
            {emptyText}
          </TextView>
        ) : null}
        {children}
      </ScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({
  list: { gap: 12, paddingVertical: 8 },
  title: { marginBottom: Spacing.space8V },
  empty: { marginVertical: Spacing.space24V },
});
