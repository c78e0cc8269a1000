import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { useFeeFormat } from '@/money/useFeeFormat';
import type { Gateway } from '@/store/slices/gateways';
import { FeatureUnavailable } from '../FeatureUnavailable';
import { LoadingOrError, type LoadingOrErrorProps } from '../LoadingOrError';
import { Page } from '../Page';
import { ButtonMethod } from './ButtonMethod';

interface Method extends Pick<Gateway, 'gateway' | 'name' | 'actions'> {
  /** A fee in addition to the percentage, already formatted. */
  fixedFee?: string;
  /** For example "BTC_ARS", if a coin has been chosen. Some pairs have their own fees. */
  pair?: string;
}

interface MethodsListProps extends Pick<LoadingOrErrorProps, 'state' | 'retry'> {
  /** What the methods are for. Each is shown with its fee for that. */
  action: 'BUY' | 'SELL' | 'DEPOSIT' | 'WITHDRAWAL';
  methods: readonly Method[];
  onPress: (gateway: string) => void;
  /** Shown instead of the list while the exchange has closed all methods. */
  unavailableText: string;
  /** After the methods. */
  children?: ReactNode;
}

const TITLES: Readonly<Record<MethodsListProps['action'], string>> = {
  BUY: 'how_do_you_like_to_do_it_question',
  SELL: 'how_to_withdraw_question',
  DEPOSIT: 'how_to_deposit_question',
  WITHDRAWAL: 'how_to_withdraw_question',
};

/** Screen for choosing the method of a deposit, a withdrawal, a purchase or a sale. */
export function MethodsList({
  state,
  retry,
  action,
  methods,
  onPress,
  unavailableText,
  children,
}: MethodsListProps) {
  const { t } = useTranslation();
  const { formatFeeRate } = useFeeFormat(action);
  useScreenTitle(t(TITLES[action]));
  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  if (methods.length === 0) return <FeatureUnavailable text={unavailableText} />;
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.list} showsVerticalScrollIndicator={false}>
        {methods.map(({ gateway, name, actions, fixedFee, pair = '' }) => {
          const offer = actions.find((entry) => entry.action === action);
          const percentage = (offer?.custom_fee_currencies?.[pair] ?? offer)?.fee;
          const fee = Number(percentage) >= 0 ? formatFeeRate(percentage) : undefined;
          return (
            <ButtonMethod
              key={gateway}
              item={{ gateway }}
              text={name}
              text2={[fee, fixedFee].filter(Boolean).join(' + ')}
              onPress={() => onPress(gateway)}
            />
          );
        })}
        {children}
      </ScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({
  list: { gap: 12, paddingVertical: 8 },
});
