import { createDrawingPage, getDrawing, getImgSource, isVector } from './mediaSource';

const gateways = {
  ipfsGateway: 'https://public.example',
  ipfsProviderGateway: 'https://provider.example:2053/ipfs',
};

it.each([
  ['ipfs://Qm1/2.png', 'https://public.example/ipfs/Qm1/2.png'],
  ['Qm1', 'https://public.example/ipfs/Qm1'],
  ['https://provider.example:2053/ipfs/Qm1/2.png', 'https://public.example/ipfs/Qm1/2.png'],
  ['https://art.example/1.png', 'https://art.example/1.png'],
  ['data:image/png;base64,AA/A', 'data:image/png;base64,AA/A'],
  ['javascript:alert(1)//', undefined],
  ['data:text/html,<script>1</script>', undefined],
  ['', undefined],
])('resolves the address %s to %s', (address, found) => expect(getImgSource(address, gateways)).toBe(found));

it('recognises an SVG by its address, or by the symbol of its collection', () => {
  expect([isVector('https://a.example/1.svg'), isVector('https://a.example/1.png', 'aFl')]).toEqual([
    true,
    true,
  ]);
  expect(isVector('https://a.example/1.png', 'ART')).toBe(false);
});

it('embeds an SVG from the web as a picture, without its scripts and forms', () => {
  const picture = getDrawing('<?xml version="1.0"?><svg onload="steal()"><script>steal()</script></svg>');
  const page = createDrawingPage(picture ?? '');
  expect(page).not.toContain('<script');
  expect(page).toContain("default-src 'none'; img-src data:");
  expect(decodeURIComponent(picture ?? '')).toContain('xmlns="http://www.w3.org/2000/svg"');
  expect(createDrawingPage('data:image/svg+xml,"><form action="//x">')).not.toContain('<form');
  expect(getDrawing('<html>Not found</html>')).toBeUndefined();
});
