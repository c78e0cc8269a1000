import { readMetaMapToken } from './providerToken';

const flow = { clientId: 'a1', flowId: 'b2', metadata: {} };
const address = 'https://identity.example/?merchantToken=a1&flowId=b2';

test.each([
  ['a record', JSON.stringify({ ...flow, metadata: { id: 7 } }), { ...flow, metadata: { id: 7 } }],
  ['an address', address, flow],
  ['an address with metadata', `${address}&metadata={"id":7}#top`, { ...flow, metadata: { id: 7 } }],
  ['metadata that nobody has decoded', `${address}&metadata=%7B%22id%22%3A7%7D`, flow],
  ['an address without a flow', 'https://identity.example/?merchantToken=a1', undefined],
  ['a bare text', 'a1', undefined],
  ['nothing', undefined, undefined],
])("reads the provider's parameters from %s", (_what, token, parameters) => {
  expect(readMetaMapToken(token)).toEqual(parameters);
});
