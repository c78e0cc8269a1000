import { readMetaMapToken } from './providerToken';

const flow = { clientId: 'a1', flowId: 'b2', metadata: {} };
const address = 'https://identity.example/?merchantToken=a1&flowId=b2';

test.each([
  ['a JSON token', JSON.stringify({ ...flow, metadata: { id: 7 } }), { ...flow, metadata: { id: 7 } }],
  ['a URL', address, flow],
  ['a URL with metadata', `${address}&metadata={"id":7}#top`, { ...flow, metadata: { id: 7 } }],
  ['a URL, but not its encoded metadata', `${address}&metadata=%7B%22id%22%3A7%7D`, flow],
  ['a URL without a flow id: none', 'https://identity.example/?merchantToken=a1', undefined],
  ['plain text: none', 'a1', undefined],
  ['a missing token: none', undefined, undefined],
])("reads the provider's parameters from %s", (_what, token, parameters) => {
  expect(readMetaMapToken(token)).toEqual(parameters);
});
