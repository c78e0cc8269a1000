import { connectDomain, type DomainHost, type DomainState } from './host';

/** Connects the library to a state given field by field, and to a host that grants everything. */
export function connectTestDomain(state: Partial<DomainState> = {}, host: Partial<DomainHost> = {}): void {
  connectDomain({
    getState: () => ({ account: {}, validation: {}, app: {}, ...state }),
    showToast: () => undefined,
    website: 'https://zelto.test',
    ...host,
  });
}
