import { showUnknownOutcome } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { SKIPPED_LOAD } from '@/api/load';
import { EventsManager } from '@/app/shared/analyticsNamedEvents';
import { cardConstants } from '@/store/constants/cardConstants';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector, accountDataSelector } from '@/store/selectors';
import type { AppAction, DataOf } from '@/store/slice';
import type {
  CardBasicInfo,
  CardDashboard,
  CardDetails,
  CardPersonalData,
  CardShipmentAddress,
} from '@/store/slices/card';
import type { AppThunk } from '@/store/store';
import { reloadChanged } from '../resources/refresh';
import { showZeltoCardError } from './cardError';
import { buildJoinRequest, buildShipmentAddress, getPersonalData } from './cardForms';
import { refetchCardUser, storeMembership } from './cardQueries';
import {
  type CardId,
  type CardRequest,
  type CardRequestName,
  type CardThunk,
  getCardBasicInfo,
  getUserDashboard,
  loadCard,
  mainCardIdSelector,
  readBalances,
  sendCardRequest,
  setCashbackPolicy,
} from './cardRequests';
import { cardResources } from './cardResources';
import { hasPhysicalCardSelector, orderedCardSelector } from './cardStates';

type ChangeState = 'pauseCard' | 'activateCard' | 'createUser' | 'createVirtualCard' | 'createPhysicalCard';

/**
 * Changes that must not run twice at once, with the state that shows whether one is running. Otherwise a
 * second card would be ordered, or a late response would undo a newer change.
 */
const CHANGE_STATES: Partial<Record<CardRequestName, ChangeState>> = {
  PAUSE_CARD: 'pauseCard',
  ACTIVATE_CARD: 'activateCard',
  CREATE_USER: 'createUser',
  CREATE_VIRTUAL_CARD: 'createVirtualCard',
  CREATE_PHYSICAL_CARD: 'createPhysicalCard',
};

/** Orders that must not be sent again after the application is reloaded. */
const ORDERS: readonly CardRequestName[] = ['CREATE_VIRTUAL_CARD', 'CREATE_PHYSICAL_CARD'];

/** Sends a change to the card service. If the service refuses it, the text for its error code is shown. */
const sendChange =
  <Name extends CardRequestName, Data extends DataOf<`${Name}_SUCCESS`>>(
    request: CardRequest<Name, Data>,
    onSuccess: (data: Data) => AppThunk<unknown>,
    reload: () => AppThunk<Promise<unknown>> = loadCard,
  ): CardThunk =>
  async (dispatch, getState) => {
    const { name, isMade } = request;
    const changeState: ChangeState | undefined = CHANGE_STATES[name];
    if (changeState && getState().card[changeState].isLoading) return SKIPPED_LOAD;

    const isOrder = ORDERS.includes(name);
    /** Whether a card was ordered; undefined if unknown. */
    const wasOrdered = async () => {
      const isSuccess = await dispatch(reload());
      return isSuccess === false ? undefined : isMade?.(getState());
    };
    const outcome = await dispatch(
      sendCardRequest(request, {
        changes: {
          reload,
          isResponseComplete: true,
          callerShowsOutcome: isMade !== undefined,
          messageKey: request.messageKey,
          ...(isOrder && { movesMoney: true, wasPaid: wasOrdered }),
        },
      }),
    );
    if (outcome.status === 'unknown' && isMade) {
      // Unless the request was an order, the data has been loaded again by now.
      const wasMade = isOrder ? await wasOrdered() : isMade(getState());
      if (wasMade) return { status: 'done', type: outcome.type, payload: { data: undefined } };
      showUnknownOutcome('unknown_outcome_of_change');
    }
    if (outcome.status === 'done') await dispatch(onSuccess(outcome.payload.data));
    if (outcome.status === 'refused') {
      if (!outcome.isShown) dispatch(showZeltoCardError({ data: outcome.payload?.error }));
      // The card may have been replaced on another device. It is loaded again, so that the next press applies
      // to the new card.
      dispatch(loadCard({ isBackground: true }));
    }
    return outcome;
  };

/** Writes the result of a change into the stored dashboard, without loading it again. */
const updateDashboard =
  (changes: Partial<CardDashboard>): AppThunk =>
  (dispatch, getState) => {
    const data = { ...getState().card.userDashboard.data, ...changes };
    dispatch({ type: cardConstants.DASHBOARD_SUCCESS, payload: { data } });
  };

/**
 * Writes the result of a change into the card's stored basic info. The response contains all other fields
 * too, but they may be older than the result of another change, so the stored values take precedence.
 */
const updateBasicInfo =
  (changes: CardBasicInfo, response: CardBasicInfo = {}): AppThunk =>
  (dispatch, getState) => {
    const data = { ...response, ...getState().card.cardBasicInfo.data, ...changes };
    dispatch({ type: cardConstants.CARD_BASIC_INFO_SUCCESS, payload: { data } });
  };

/** Loads the card again after it was ordered or activated, or got a new PIN. */
const reloadCard = (): AppThunk<Promise<unknown>> => () => reloadChanged(cardResources.card);

/** Loads the card and the membership in the card service, which decides what the card's tab shows. */
const loadMembership = (): AppThunk<Promise<unknown>> => (dispatch) =>
  Promise.all([dispatch(loadCard()), refetchCardUser()]);

const hasMainCard = (state: RootState) => mainCardIdSelector(state) !== undefined;

/**
 * Loads the card after the response to its order was lost. If there is one, the home screen stops offering a
 * card.
 */
const findNewCard = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const isLoaded = await dispatch(loadCard());
  if (hasMainCard(getState())) refetchCardUser();
  return isLoaded;
};

const createUser =
  (body: object = {}): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const outcome = await dispatch(
      sendChange(
        { name: 'CREATE_USER', send: (api, country) => api.post(endpoints.createUserUrl(country), body) },
        () => async (dispatch) => {
          await dispatch(loadMembership());
          storeMembership();
        },
        loadMembership,
      ),
    );
    // The customer may have joined on another device.
    if (outcome.status === 'refused') refetchCardUser();
    return outcome.status === 'done';
  };

/** Counts the customer's choices of a currency, to recognise stale responses. */
let lastChoice = 0;

/** Most requests of the card's screens and the home screen's widgets to the card service. */
export const cardActions = {
  getUserDashboard,
  getCardBasicInfo,
  loadCard,

  /** Loads card number, CVV and expiry date. They stay in memory only, until the next response or logout. */
  getCardDetails: () =>
    sendCardRequest({
      name: 'CARD_DETAILS',
      shape: {},
      needsCard: true,
      send: (api, country, id) => api.get<CardDetails>(endpoints.getCardDetailsUrl(id, country)),
    }),

  readBalances,

  /** Freezes the card, or makes it usable again. */
  pauseCard: (shouldPause: boolean) =>
    sendChange(
      {
        name: 'PAUSE_CARD',
        shape: {},
        needsCard: true,
        send: (api, country, card_id) =>
          api.put<CardBasicInfo>(endpoints.pauseCardUrl(country), { should_pause: shouldPause, card_id }),
        isMade: ({ card }) => card.cardBasicInfo.data.is_paused === shouldPause,
      },
      (info) => (dispatch) => dispatch(updateBasicInfo({ is_paused: info.is_paused ?? shouldPause }, info)),
    ),

  /** Makes the card pay from another balance. */
  selectCurrency: (currency: string, cardId?: CardId) => {
    lastChoice += 1;
    const choice = lastChoice;
    return sendChange(
      {
        name: 'SELECT_CURRENCY',
        shape: {},
        send: (api, country, id) =>
          api.put<CardBasicInfo>(endpoints.cardChangeCurrencyUrl(country), {
            card_id: cardId ?? id,
            currency,
          }),
        isMade: ({ card }) => card.userDashboard.data.main_card?.currency_code === currency,
      },
      (info) => (dispatch, getState) => {
        // The customer has chosen another currency meanwhile, and only the service knows which request
        // arrived last.
        if (choice !== lastChoice) return dispatch(loadCard({ isBackground: true }));
        const { main_card } = getState().card.userDashboard.data;
        const currency_code = info.currency_code ?? currency;
        dispatch(updateDashboard({ main_card: { ...main_card, currency_code } }));
        return dispatch(updateBasicInfo({ currency_code }, info));
      },
    );
  },

  /**
   * Changes the PIN. Set `isRecovery` if the processor has locked the card after wrong PINs. The request
   * shares its loading state with the card details.
   */
  cardChangePin: (pin: string, isRecovery = false) =>
    sendChange(
      {
        name: 'CARD_DETAILS',
        key: cardConstants.CARD_CHANGE_PIN_REQUEST,
        needsCard: true,
        send: (api, country, card_id) =>
          api.put<CardDetails>(endpoints.cardChangePinUrl(country), {
            card_id,
            pin,
            is_recovery: isRecovery,
          }),
        messageKey: 'unknown_outcome_of_pin',
      },
      reloadCard,
    ),

  /** Stores the new cashback currency after the service has accepted it. */
  storeCashbackCurrency:
    (cashback_currency: string): AppThunk =>
    (dispatch, getState) => {
      const { card_request } = getState().card.cardBasicInfo.data;
      const user = { ...card_request?.user, cashback_currency };
      dispatch(updateBasicInfo({ card_request: { ...card_request, user } }));
    },

  /** Sets whether other balances are used if the card's own balance isn't enough. */
  setSecondaryPayment: (secondary_payment: boolean) =>
    sendChange(
      {
        name: 'SELECT_CURRENCY',
        send: (api, country) =>
          api.put(endpoints.userDashboardUpdateSecondaryPayment(country), { secondary_payment }),
      },
      () => (dispatch, getState) => {
        const { user } = getState().card.userDashboard.data;
        return dispatch(updateDashboard({ user: { ...user, secondary_payment } }));
      },
    ),

  activateCard: (body: { card_id?: CardId; last_four_digits: string; new_card_pin: string }) =>
    sendChange(
      {
        name: 'ACTIVATE_CARD',
        send: (api, country) => api.post(endpoints.activatePhysicalCard(country), body),
        isMade: (state) => orderedCardSelector(state) === undefined,
      },
      reloadCard,
    ),

  createVirtualCard: (currencyCode: string) =>
    sendChange(
      {
        name: 'CREATE_VIRTUAL_CARD',
        send: (api, country) =>
          api.post(endpoints.createVirtualCardUrl(country), {
            accepted_tyc: true,
            currency_code: currencyCode,
          }),
        isMade: hasMainCard,
      },
      () => async () => {
        EventsManager.getEvents()?.zeltoCardCreateVirtualCardEvent();
        refetchCardUser();
        await reloadChanged(cardResources.card);
      },
      findNewCard,
    ),

  /** Orders a plastic card, which is sent to the address that the customer chose last. */
  createPhysicalCard: (): CardThunk => (dispatch, getState) => {
    const { userDashboard, physicalCardAddress } = getState().card;
    return dispatch(
      sendChange(
        {
          name: 'CREATE_PHYSICAL_CARD',
          send: (api, country) => {
            const userId = accountDataSelector(getState())?.user_id;
            return api.post(endpoints.createPhysicalCardUrl(country), {
              accepted_tyc: true,
              currency_code: userDashboard.data.main_card?.currency_code,
              shipment_address: buildShipmentAddress(physicalCardAddress, userId, country),
            });
          },
          isMade: hasPhysicalCardSelector,
        },
        reloadCard,
      ),
    );
  },

  /** Joins the card service. Without a body, the account's own data is used. */
  createUser,
  createUserWithUpdatedData: (): AppThunk<Promise<boolean>> => (dispatch, getState) => {
    const body = buildJoinRequest(getState().card.updateDataForm, accountCountrySelector(getState()));
    return dispatch(createUser(body));
  },

  initializeUpdateDataForm: (): AppThunk => (dispatch, getState) => {
    const updateDataForm = getPersonalData(accountDataSelector(getState()) ?? {});
    dispatch({ type: cardConstants.INITIALIZE_UPDATE_DATA_FORM, payload: { updateDataForm } });
  },
  setUpdatedPhone: (phone: string): AppAction => ({
    type: cardConstants.SET_UPDATED_PHONE,
    payload: { phone },
  }),
  setUpdatedMotherName: (motherName: string): AppAction => ({
    type: cardConstants.SET_UPDATED_MOTHER_NAME,
    payload: { motherName },
  }),
  setUpdatedBirthday: (birthday: string): AppAction => ({
    type: cardConstants.SET_UPDATED_BIRTHDAY,
    payload: { birthday },
  }),
  setUpdatedAddress: (address: CardPersonalData['address']): AppAction => ({
    type: cardConstants.SET_UPDATED_ADDRESS,
    payload: { address },
  }),
  setCardPhysicalAddress: (physicalCardAddress: CardShipmentAddress): AppAction => ({
    type: cardConstants.SET_ADDRESS_PHYSICAL_CARD,
    payload: { physicalCardAddress },
  }),
  setCashbackPolicy,
};
