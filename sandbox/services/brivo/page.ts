import { filledText, oneOf } from '../../http/fields.ts';
import { Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { say } from '../../http/say.ts';
import { countryCodes } from '../../world/countries.ts';
import { handedValidation, review } from '../../world/validations.ts';
import { standInPage } from '../standInPage.ts';

/** Stand-in for the web page that handles a whole identity validation. */
export const webValidation = {
  prefix: '/brivo',
  routes: [
    route({
      method: 'GET',
      path: '/',
      needs: 'nothing',
      query: {
        token: filledText,
        id: filledText,
        country: oneOf(...countryCodes),
        schema: oneOf('FULL', 'SHORT', 'QUESSA'),
        lng: filledText,
        theme: oneOf('light', 'dark'),
      },
      answer({ query }, world) {
        const { id, token } = handedValidation(query.id, query.token, world);
        return standInPage({
          heading: say(query.lng, { es: 'Tu identidad', pt: 'Sua identidade', en: 'Your identity' }),
          explanation: say(query.lng, {
            es: 'Aquí se hacen todos los pasos. En el entorno de pruebas basta un toque.',
            pt: 'Aqui acontecem todas as etapas. No ambiente de testes basta um toque.',
            en: 'All steps happen here. In the sandbox a press is enough.',
          }),
          theme: query.theme,
          finish: `/brivo/finished/${id}/?token=${token}`,
          buttons: [
            {
              text: say(query.lng, { es: 'Terminar', pt: 'Concluir', en: 'Finish' }),
              message: 'exitWebview',
              finishes: true,
            },
            { text: say(query.lng, { es: 'Salir', pt: 'Sair', en: 'Leave' }), message: 'exitAttempWebview' },
          ],
        });
      },
    }),
    route({
      method: 'POST',
      path: '/finished/:id/',
      needs: 'nothing',
      query: { token: filledText },
      answer({ params, query }, world) {
        review(handedValidation(params.id, query.token, world), world);
        return new Reply(204);
      },
    }),
  ],
};
