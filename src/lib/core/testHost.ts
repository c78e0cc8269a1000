import { connectDomain, type DomainHost, type DomainState } from './host';

/** Connects the domain library to a test host. Tests only give the fields that they need. */
export function connectTestDomain(state: Partial<DomainState> = {}, host: Partial<DomainHost> = {}): void {
  connectDomain({
    getState: () => ({ account: {}, validation: {}, app: {}, ...state }),
    showToast: () => undefined,
    website: 'https://zelto.test',
    ...host,
  });
}
