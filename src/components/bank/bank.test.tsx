import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import * as logos from '@/assets/bitmaps/paymentMethods';
import { changeLanguage } from '@/i18n/i18n';
import { accountConstants } from '@/store/constants/accountConstants';
import { createAppStore } from '@/store/store';
import { ButtonMethod } from './ButtonMethod';
import { MethodsList } from './MethodsList';
import { ModalTranfer } from './ModalTranfer';
import { getImage } from './paymentMethodLogos';

jest.mock('@/app/shared/screens/useScreenTitle', () => ({ useScreenTitle: jest.fn() }));
jest.mock('@/platform/alert', () => ({ isBlockingAlert: () => false, showNativeAlert: jest.fn() }));

beforeAll(() => changeLanguage('en'));

const storeOf = (account: object) => {
  const store = createAppStore();
  store.dispatch({ type: accountConstants.GET_ACCOUNT_SUCCESS, payload: { data: account } });
  return store;
};

test('finds the logo of a method in any letter case, and shows a bank for an unknown method', () => {
  expect(getImage('PIX')).toBe(logos.transferMethodPIX);
  for (const name of ['bank-transfer-cvu', 'mercadopago-card', undefined]) {
    expect(getImage(name)).toBe(logos.transferMethodBankTransfer);
  }
});

test.each([
  ['an open method selects it', {}, false, 1, false],
  ['a locked method asks for the identity check', { shortValidated: true }, false, 0, true],
  [
    'a locked method does nothing if the customer has passed the check',
    { shortValidated: true },
    true,
    0,
    false,
  ],
  [
    'a locked method does nothing with validationDisabled',
    { shortValidated: true, validationDisabled: true },
    false,
    0,
    false,
  ],
])('a press on %s', async (_, props, isValidated, presses, asksToValidate) => {
  const store = storeOf({ username: 'ana', schemas: isValidated ? [{ schema: 'FULL', status: 'OK' }] : [] });
  const onPress = jest.fn();
  await render(
    <Provider store={store}>
      <ButtonMethod item={{ gateway: 'pix', fee: 0 }} text="Pix" onPress={onPress} {...props} />
    </Provider>,
  );
  expect(screen.getByText('Fee 0%')).toBeOnTheScreen();
  await fireEvent.press(screen.getByTestId('btn-pix'));
  expect(onPress).toHaveBeenCalledTimes(presses);
  expect(store.getState().validation.kycModal.isOpened).toBe(asksToValidate);
});

test('a list of methods shows what each costs for the action', async () => {
  const sharedFields = {
    enabled: true,
    account_enabled: true,
    fixed_fee: '0',
    alt_fee: null,
    alt_fee_currency: null,
  };
  const actions = [
    { ...sharedFields, action: 'DEPOSIT', fee: '0.50', custom_fee_currencies: {} },
    { ...sharedFields, action: 'WITHDRAWAL', fee: '1', custom_fee_currencies: {} },
  ];
  const methods = [
    { gateway: 'pix', name: 'Pix', actions },
    { gateway: 'bridge', name: 'Account in dollars', actions, fixedFee: '0.5 USD flat fee' },
  ];
  const listProps = { state: 'success', retry: jest.fn(), onPress: jest.fn(), unavailableText: '' } as const;
  await render(
    <Provider store={storeOf({})}>
      <MethodsList action="DEPOSIT" methods={methods} {...listProps} />
    </Provider>,
  );
  expect(screen.getByText('Fee 0,5%')).toBeOnTheScreen();
  expect(screen.getByText('Fee 0,5% + 0.5 USD flat fee')).toBeOnTheScreen();
});

describe('deposit conditions', () => {
  test.each([
    ['AR', 'bank-transfer-cvu', /CUIT or CUIL/],
    ['AR', 'bank-transfer', /^Deposit from an account in your name/],
    ['UY', 'mercadopago', /Mercado Pago/],
    ['MX', 'mercadopago', /SPEI/],
  ])('in %s with %s name the right kind of account', async (country, gateway, text) => {
    await render(
      <Provider store={storeOf({ country })}>
        <ModalTranfer isVisible gateway={gateway} />
      </Provider>,
    );
    expect(screen.getByText(text)).toBeOnTheScreen();
  });

  test('are accepted by ticking the box and pressing the button', async () => {
    const onPress = jest.fn();
    await render(
      <Provider store={storeOf({})}>
        <ModalTranfer isVisible onPress={onPress} />
      </Provider>,
    );
    const press = () => fireEvent.press(screen.getByTestId('modal-button-call-to-action'));
    await press();
    expect(onPress).not.toHaveBeenCalled();
    await fireEvent.press(screen.getByRole('checkbox'));
    await press();
    expect(onPress).toHaveBeenCalledTimes(1);
  });
});
