import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { getLimits } from '@/api/actions/limitsActions';
import { getZeltoBankAccounts } from '@/api/actions/zeltoBankAccountActions';
import { openRoute, useRouteParams } from '@/app/shared/navigation';
import { showValidationModal } from '@/app/shared/validationPrompt';
import { ButtonMethod } from '@/components/bank/ButtonMethod';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { useMoney } from '@/money/useMoney';
import { accountCurrencySelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';
import { firstBuyScreen, useBuyGateways } from '../buyGateways';

/** The ways to pay for a purchase. */
export default function BuyMethods() {
  const { t } = useTranslation();
  const { feeRate } = useMoney();
  const dispatch = useDispatch<AppDispatch>();
  const currency = useRouteParams('BuyMethods')?.currency;
  const money = useSelector(accountCurrencySelector);
  const { isFullValidated } = useValidationStatus();
  const { buyAvailableGateways } = useBuyGateways();
  useNavigationHeaderTitle('how_do_you_like_to_do_it_question');
  useEffect(() => {
    if (!isFullValidated) dispatch(showValidationModal('global_core'));
    dispatch(getLimits());
    dispatch(getZeltoBankAccounts());
  }, [isFullValidated, dispatch]);

  return (
    <Page>
      <ScrollView contentContainerStyle={styles.list}>
        {buyAvailableGateways.map(({ gateway, name, actions }) => {
          const fee = actions.find(({ action }) => action === 'BUY')?.fee;
          return (
            <ButtonMethod
              key={gateway}
              item={{ gateway }}
              text={name}
              text2={fee && `${t('fee')} ${feeRate(fee)}`}
              onPress={() => {
                const screen = firstBuyScreen(gateway, currency, money);
                if (!isFullValidated) dispatch(showValidationModal('ButtonMethod'));
                else if (screen) openRoute(screen);
              }}
            />
          );
        })}
      </ScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({ list: { gap: 12, paddingVertical: 8 } });
