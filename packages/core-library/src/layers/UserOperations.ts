interface EnabledAction {
  action: string;
  enabled: boolean;
}

interface CurrencyAction {
  action: string;
  included_gateways: readonly string[];
}

export interface OperableCurrency {
  ticker: string;
  actions: readonly CurrencyAction[];
}

export interface OperableGateway {
  gateway: string;
  actions: readonly EnabledAction[];
}

export interface OperablePair {
  ticker: string;
  base: string;
  quote: string;
  actions: readonly EnabledAction[];
}

function isActionEnabled(gatewayOrPair: OperableGateway | OperablePair, action: string): boolean {
  return gatewayOrPair.actions.some((entry) => entry.action === action && entry.enabled);
}

/** Which operations a user may do with which currency, gateway and pair. */
export class UserOperations {
  static instance: UserOperations | undefined;

  currencies: readonly OperableCurrency[];
  gateways: readonly OperableGateway[];
  pairs: readonly OperablePair[];

  constructor(
    currencies: readonly OperableCurrency[],
    gateways: readonly OperableGateway[],
    pairs: readonly OperablePair[],
  ) {
    this.currencies = currencies;
    this.gateways = gateways;
    this.pairs = pairs;
  }

  /**
   * Returns the shared instance, which keeps the lists of the first call. For newer lists, create an instance
   * with `new`.
   */
  static getInstance(...lists: ConstructorParameters<typeof UserOperations>): UserOperations {
    UserOperations.instance ??= new UserOperations(...lists);
    return UserOperations.instance;
  }

  findCurrency(ticker: string): OperableCurrency | undefined {
    return this.currencies.find((currency) => currency.ticker === ticker);
  }

  getCurrencyActions(ticker: string): readonly CurrencyAction[] | undefined {
    return this.findCurrency(ticker)?.actions;
  }

  findCurrencyAction(ticker: string, action: string): CurrencyAction | undefined {
    return this.getCurrencyActions(ticker)?.find((entry) => entry.action === action);
  }

  getEnabledGateways(action: string): OperableGateway[] {
    return this.gateways.filter((gateway) => isActionEnabled(gateway, action));
  }

  /**
   * Returns undefined if the currency lacks the action, else all gateways that have it enabled, whether the
   * currency includes them or not.
   */
  getEnabledGatewaysForAction(ticker: string, action: string): OperableGateway[] | undefined {
    const currencyAction = this.findCurrencyAction(ticker, action);
    return currencyAction ? this.getEnabledGateways(action) : undefined;
  }

  getAvailableGatewaysForAction(ticker: string, action: string): OperableGateway[] | undefined {
    return this.getEnabledGatewaysForAction(ticker, action);
  }

  getActionsForCurrencyAndGateway(ticker: string, gateway: string): CurrencyAction[] | undefined {
    return this.getCurrencyActions(ticker)?.filter(
      ({ action, included_gateways }) =>
        included_gateways.includes(gateway) &&
        this.getEnabledGateways(action).some((enabledGateway) => enabledGateway.gateway === gateway),
    );
  }

  getBaseCurrencyPairs(ticker: string): OperablePair[] {
    return this.pairs.filter((pair) => pair.base === ticker);
  }

  getQuoteCurrencyPairs(ticker: string): OperablePair[] {
    return this.pairs.filter((pair) => pair.quote === ticker);
  }

  isPairActionEnabled(pairTicker: string, action: string): boolean | undefined {
    const pair = this.pairs.find(({ ticker }) => ticker === pairTicker);
    return pair ? this.isActionEnabledForPair(pair, action) : undefined;
  }

  isActionEnabledForPair(pair: OperablePair, action: string): boolean | undefined {
    return pair.actions.find((entry) => entry.action === action)?.enabled;
  }

  getOperablePairsForCurrency(ticker: string): OperablePair[] {
    return this.pairs.filter(
      ({ base, quote, actions }) => [base, quote].includes(ticker) && actions.some(({ enabled }) => enabled),
    );
  }

  getActivePairs(operation?: string): OperablePair[] {
    return operation ? this.filterPairsByOperation(operation) : this.getAllActivePairs();
  }

  filterPairsByOperation(operation: string): OperablePair[] {
    return this.pairs.filter((pair) => isActionEnabled(pair, operation.toUpperCase()));
  }

  getAllActivePairs(): OperablePair[] {
    return this.pairs.filter((pair) => isActionEnabled(pair, 'BUY') && isActionEnabled(pair, 'SELL'));
  }

  getAllPairs(): readonly OperablePair[] {
    return this.pairs;
  }
}
