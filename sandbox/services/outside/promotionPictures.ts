interface Picture {
  sky: string;
  background: string;
  /** SVG elements in a view box of 100 by 100. */
  shapes: string;
}

const gift: Picture = {
  sky: '#EFE2FF',
  background: '#CDA3FF',
  shapes: `<rect x="26" y="44" width="48" height="34" rx="4" fill="#843AF9"/><rect x="22" y="36" width="56" height="13" rx="4" fill="#690ED8"/><path d="M50 36v42" stroke="#FFE64C" stroke-width="7"/><path d="M50 35C38 35 32 22 41 21s9 14 9 14 0-15 9-14 3 14-9 14Z" fill="none" stroke="#FFE64C" stroke-width="5"/>`,
};

const pictures: Record<string, Picture> = {
  coffee: {
    sky: '#FFE9CF',
    background: '#F4C48A',
    shapes: `<path d="M68 46h7a9 9 0 0 1 0 18h-8" fill="none" stroke="#fff" stroke-width="6"/><path d="M26 40h44v22a18 18 0 0 1-18 18h-8a18 18 0 0 1-18-18Z" fill="#fff"/><ellipse cx="48" cy="41" rx="22" ry="5" fill="#7A4A21"/><path d="M40 30c-5-6 5-8 0-14M53 30c-5-6 5-8 0-14" fill="none" stroke="#C98E4C" stroke-width="4" stroke-linecap="round"/>`,
  },
  market: {
    sky: '#DDF6E8',
    background: '#8FDDB5',
    shapes: `<circle cx="40" cy="36" r="11" fill="#FE5A45"/><circle cx="59" cy="34" r="12" fill="#FFB300"/><path d="M48 27c1-6 6-9 10-9" stroke="#09654C" stroke-width="4" fill="none" stroke-linecap="round"/><path d="M22 44h56l-7 34a5 5 0 0 1-5 4H34a5 5 0 0 1-5-4Z" fill="#fff"/><path d="M38 54l3 18M50 54v18M62 54l-3 18" stroke="#02995F" stroke-width="4" stroke-linecap="round"/>`,
  },
  cinema: {
    sky: '#D9E4FF',
    background: '#93AEF5',
    shapes: `<path d="M32 40h36l-5 42H37Z" fill="#fff"/><path d="M39 40l2 42M50 40v42M61 40l-2 42" stroke="#FE5A45" stroke-width="5"/><g fill="#FFE9A8"><circle cx="37" cy="35" r="8"/><circle cx="50" cy="29" r="9"/><circle cx="63" cy="35" r="8"/><circle cx="44" cy="37" r="7"/><circle cx="57" cy="37" r="7"/></g>`,
  },
  books: {
    sky: '#FCE3F0',
    background: '#EFA6CB',
    shapes: `<rect x="24" y="66" width="52" height="12" rx="3" fill="#4F06A7"/><rect x="29" y="53" width="46" height="12" rx="3" fill="#fff"/><rect x="26" y="40" width="44" height="12" rx="3" fill="#FFB300"/><path d="M34 46h14M38 59h16M34 72h22" stroke="#1F1D4C" stroke-opacity=".35" stroke-width="3" stroke-linecap="round"/><path d="M60 40V25l6 5 6-5v15" fill="#D21A30"/>`,
  },
  food: {
    sky: '#FFE0D6',
    background: '#F2A083',
    shapes: `<circle cx="50" cy="53" r="25" fill="#fff"/><circle cx="50" cy="53" r="17" fill="#FBEBE3"/><path d="M41 57c-3-11 20-17 20-5 0 8-17 14-20 5Z" fill="#8D3A1C"/><circle cx="44" cy="47" r="3" fill="#02995F"/><path d="M16 34v12m5-12v12m5-12v12M21 46v30M82 34c-6 4-6 16 0 18v24" stroke="#fff" stroke-width="4" stroke-linecap="round" fill="none"/>`,
  },
  health: {
    sky: '#D8F5F2',
    background: '#84D3CC',
    shapes: `<rect x="32" y="36" width="36" height="46" rx="7" fill="#fff"/><rect x="37" y="24" width="26" height="13" rx="3" fill="#0B8A80"/><path d="M50 49v20M40 59h20" stroke="#0B8A80" stroke-width="7" stroke-linecap="round"/>`,
  },
};

/** Returns the SVG picture of a promotion. If the name is unknown, the picture is a gift. */
export function drawPromotion(name: string): string {
  const { sky, background, shapes } = pictures[name] ?? gift;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="480" height="480" viewBox="0 0 100 100"><rect width="100" height="100" fill="${sky}"/><path d="M0 70Q50 58 100 70V100H0Z" fill="${background}"/>${shapes}</svg>`;
}
