import { netIncomeConstants } from '@/store/constants/netIncomeConstants';
import { endpoints } from '../../endpoints';
import { load } from '../../load';

export const getNetIncome = () =>
  load({
    request: netIncomeConstants.REQUEST_GET_NET_INCOME,
    send: (api) => api.get<unknown[]>(endpoints.netIncomeUrl),
    success: netIncomeConstants.SUCCESS_GET_NET_INCOME,
    failure: netIncomeConstants.FAILURE_GET_NET_INCOME,
  });
