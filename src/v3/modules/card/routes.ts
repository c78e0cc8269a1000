import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader, noHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

type Root = { /** Set by the Web3 cashback campaign. */ bannerZur?: boolean | string } | undefined;

declare module '@/app/shared/routes' {
  interface RouteParams {
    Card: Root;
    MenuCard: Root;
    CurrencyOfPaymentCard: undefined;
    SettingsCard: undefined;
    ShowDataCard: undefined;
    PromotionsCard: undefined;
    CashbackMovementsCard: undefined;
    PromotionsCardDetail: { id: number | string } | undefined;
    /**
     * `isCreatePin` sets the first PIN of a new card, whose last digits are `code`. `isRecovery` sets a new
     * PIN after too many wrong ones. Otherwise the customer changes the PIN.
     */
    ChangePinZeltoCard: { isCreatePin?: boolean; code?: string; isRecovery?: boolean } | undefined;
    MainScreenPhysicalCard: undefined;
    FormAddressPhysicalCard: undefined;
    ActivateCard: undefined;
    /** `id` is the transaction whose details are open from the start. */
    ZeltoCardMovements: { id?: number | string } | undefined;
    /** Without `trackingCode`, the screen tracks the plastic card that hasn't been activated yet. */
    ZeltoCardShipmentTracking: { trackingCode: string } | undefined;
    ChangeMotherNameCard: undefined;
    ChangePhoneNumberCard: undefined;
    ModalInvalidDataCard: undefined;
    ChangeBirthdayCard: undefined;
    ChangeFullAddressCard: undefined;
    ZeltoCardActivatedUser: undefined;
  }
}

const root = lazyScreen(() => import('./dashboard/Card'));
const modalHeader = customHeader({ isModal: true, backIcon: 'CloseCross' });

/** Screens of the payment card, including the one that offers it to new customers. */
export const CardScreens = createScreenGroup({
  key: 'CARD_SCREENS_GROUP_KEY',
  screens: [
    // The tab has no header, but customers who open the screen by a link need a back button.
    { name: 'Card', component: root, options: customHeader() },
    { name: 'MenuCard', component: root, options: customHeader() },
    {
      name: 'CurrencyOfPaymentCard',
      component: lazyScreen(() => import('./currency/CurrencyOfPaymentCard')),
      options: customHeader(),
    },
    {
      name: 'SettingsCard',
      component: lazyScreen(() => import('./settings/SettingsCard')),
      options: customHeader(),
    },
    {
      name: 'ShowDataCard',
      component: lazyScreen(() => import('./settings/ShowDataCard')),
      options: customHeader(),
    },
    {
      name: 'PromotionsCard',
      component: lazyScreen(() => import('./promotions/PromotionsCard')),
      options: customHeader(),
    },
    {
      name: 'CashbackMovementsCard',
      component: lazyScreen(() => import('./cashback/CashbackMovementsCard')),
      options: customHeader(),
    },
    {
      name: 'PromotionsCardDetail',
      component: lazyScreen(() => import('./promotions/PromotionsCardDetail')),
      options: customHeader(),
    },
    {
      name: 'ChangePinZeltoCard',
      component: lazyScreen(() => import('./activation/ChangePinZeltoCard')),
      options: customHeader(),
    },
    {
      name: 'MainScreenPhysicalCard',
      component: lazyScreen(() => import('./physicalCard/MainScreenPhysicalCard')),
      options: noHeader,
    },
    {
      name: 'FormAddressPhysicalCard',
      component: lazyScreen(() => import('./physicalCard/FormAddressPhysicalCard')),
      options: customHeader(),
    },
    {
      name: 'ActivateCard',
      component: lazyScreen(() => import('./activation/ActivateCard')),
      options: customHeader({ backIcon: 'CloseCross' }),
    },
    {
      name: 'ZeltoCardMovements',
      component: lazyScreen(() => import('./movements/CardMovementsList')),
      options: customHeader(),
    },
    {
      name: 'ZeltoCardShipmentTracking',
      component: lazyScreen(() => import('./shipment/CardShipmentTracking')),
      options: customHeader(),
    },
    {
      name: 'ChangeMotherNameCard',
      component: lazyScreen(() => import('./personalData/ChangeMotherNameCard')),
      options: modalHeader,
    },
    {
      name: 'ChangePhoneNumberCard',
      component: lazyScreen(() => import('./personalData/ChangePhoneNumberCard')),
      options: modalHeader,
    },
    {
      name: 'ModalInvalidDataCard',
      component: lazyScreen(() => import('./onboarding/ModalInvalidDataCard')),
      options: modalHeader,
    },
    {
      name: 'ChangeBirthdayCard',
      component: lazyScreen(() => import('./personalData/ChangeBirthdayCard')),
      options: modalHeader,
    },
    {
      name: 'ChangeFullAddressCard',
      component: lazyScreen(() => import('./personalData/ChangeFullAddressCard')),
      options: modalHeader,
    },
    {
      name: 'ZeltoCardActivatedUser',
      component: lazyScreen(() => import('./onboarding/ZeltoCardActivatedUser')),
      options: noHeader,
    },
  ],
});
