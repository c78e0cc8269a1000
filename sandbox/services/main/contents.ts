import { envelope } from '../../http/envelope.ts';
import { oneOf, text } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { say } from '../../http/say.ts';

/** Editorial content: articles of the community and the notices of the home. */
export const contents = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v3/contents/',
      needs: 'session',
      query: { context: oneOf('dashboard', 'community'), tags: text },
      answer: ({ query, origin, language }) => ({
        data:
          query.context === 'community'
            ? [{ title: say(language, firstSteps), link: `${origin}/pages/blog`, tags: query.tags }]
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
            ...notice('learn', 'link', `${origin}/pages/blog`, say(language, firstSteps)),
            url_image: `${origin}/images/coins/btc.png`,
          },
          {
            ...notice('prices', 'screen', 'Rates', say(language, prices)),
            url_image: `${origin}/images/coins/eth.png`,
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
  es: 'Seguí los precios de hoy',
  pt: 'Acompanhe os preços de hoje',
  en: "Follow today's prices",
};

function notice(code: string, type: 'link' | 'screen', link: string, title: string) {
  return { content_uuid: `notice-${code}`, code, name: code, type, link, title, extra: {} };
}
