import { envelope } from '../../http/envelope.ts';
import { oneOf, text } from '../../http/fields.ts';
import { localize } from '../../http/localize.ts';
import { route } from '../../http/router.ts';
import { getSocialNetwork } from '../../world/social.ts';

/** Editorial content: community articles and the notices on the home screen. */
export const contents = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v4/content/lens/profileids/',
      needs: 'nothing',
      answer: (_request, world) => envelope(getSocialNetwork(world).profiles.map(({ id }) => id)),
    }),
    route({
      method: 'GET',
      path: '/api/v3/contents/',
      needs: 'session',
      query: { context: oneOf('dashboard', 'community'), tags: text },
      answer: ({ query, origin, language }) => ({
        data:
          query.context === 'community'
            ? [{ title: localize(language, firstSteps), link: `${origin}/pages/blog`, tags: query.tags }]
            : [],
      }),
    }),
    route({
      method: 'GET',
      path: '/api/v4/content/contents/',
      needs: 'session',
      answer: ({ origin, language }) =>
        envelope([
          {
            ...createNotice('prices', 'screen', 'Rates', localize(language, prices)),
            url_image: `${origin}/images/coins/eth.png`,
          },
          {
            ...createNotice('learn', 'link', `${origin}/pages/blog`, localize(language, firstSteps)),
            url_image: `${origin}/images/coins/btc.png`,
          },
          {
            ...createNotice('terms', 'tyc', `${origin}/pages/terms`, localize(language, terms)),
            url_image: `${origin}/images/coins/zlt.png`,
          },
          {
            ...createNotice('tour', 'slider', '', localize(language, tour)),
            url_image: `${origin}/images/coins/zqd.png`,
            extra: {
              slider: ['btc', 'zqd'].map((coin) => ({
                title: localize(language, tour),
                description: localize(language, coin === 'btc' ? firstSteps : prices),
                button: localize(language, continueButton),
                image: `${origin}/images/coins/${coin}.png`,
              })),
            },
          },
          {
            ...createNotice('move', 'bottomsheet', '', localize(language, bringMoney)),
            url_image: `${origin}/images/coins/usdt.png`,
            extra: {
              title: localize(language, bringMoney),
              action_items: ['Receive', 'CashInMethods'].map((screen) => ({
                image: `${origin}/images/coins/usdc.svg`,
                headline: localize(language, screen === 'Receive' ? receive : deposit),
                action: { type: 'screen', value: screen },
              })),
            },
          },
        ]),
    }),
  ],
};

const firstSteps = {
  es: 'Primeros pasos con cripto',
  pt: 'Primeiros passos com cripto',
  en: 'First steps with crypto',
};
const prices = {
  es: 'Los precios de hoy',
  pt: 'Acompanhe os preços de hoje',
  en: "Follow today's prices",
};

const terms = { es: 'Nuevos términos', pt: 'Novos termos', en: 'New terms' };
const tour = { es: 'Así es Zelto', pt: 'Conheça a Zelto', en: 'Get to know Zelto' };
const bringMoney = { es: 'Tu dinero, en Zelto', pt: 'Traga seu dinheiro', en: 'Bring your money' };
const receive = { es: 'Recibir cripto', pt: 'Receber cripto', en: 'Receive crypto' };
const deposit = { es: 'Ingresar dinero', pt: 'Depositar dinheiro', en: 'Deposit money' };
const continueButton = { es: 'Continuar', pt: 'Continuar', en: 'Continue' };

function createNotice(
  code: string,
  type: 'link' | 'screen' | 'tyc' | 'slider' | 'bottomsheet',
  link: string,
  title: string,
) {
  return { content_uuid: `notice-${code}`, code, name: code, type, link, title, extra: {} };
}
