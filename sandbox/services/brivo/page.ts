import { nonEmptyText, oneOf } from '../../http/fields.ts';
import { localize } from '../../http/localize.ts';
import { Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { countryCodes } from '../../world/countries.ts';
import { findValidationByToken, startReview } from '../../world/validations.ts';
import { applicants } from '../kyc/applicant.ts';
import { createStandInPage } from '../standInPage.ts';

/** Stand-in for the web page that handles a whole identity validation. */
export const webValidation = {
  prefix: '/brivo',
  routes: [
    route({
      method: 'GET',
      path: '/',
      needs: 'nothing',
      query: {
        token: nonEmptyText,
        id: nonEmptyText,
        country: oneOf(...countryCodes),
        schema: oneOf('FULL', 'SHORT', 'QUESSA'),
        lng: nonEmptyText,
        theme: oneOf('light', 'dark'),
      },
      answer({ query }, world) {
        const { id, token } = findValidationByToken(query.id, query.token, world);
        return createStandInPage({
          heading: localize(query.lng, { es: 'Tu identidad', pt: 'Sua identidade', en: 'Your identity' }),
          explanation: localize(query.lng, {
            es: 'Aquí se hacen todos los pasos. En el entorno de pruebas basta un toque.',
            pt: 'Aqui acontecem todas as etapas. No ambiente de testes basta um toque.',
            en: 'All steps happen here. In the sandbox a press is enough.',
          }),
          theme: query.theme,
          finishUrl: `/brivo/finished/${id}/?token=${token}`,
          buttons: [
            {
              text: localize(query.lng, { es: 'Terminar', pt: 'Concluir', en: 'Finish' }),
              message: 'exitWebview',
              isFinish: true,
            },
            {
              text: localize(query.lng, { es: 'Salir', pt: 'Sair', en: 'Leave' }),
              message: 'exitAttempWebview',
            },
          ],
        });
      },
    }),
    route({
      method: 'POST',
      path: '/finished/:id/',
      needs: 'nothing',
      query: { token: nonEmptyText },
      answer({ params, query }, world) {
        const validation = findValidationByToken(params.id, query.token, world);
        const { country, id_number } = validation.customer.account;
        // The page asks nothing. But without a name and a document, no bank account could be added.
        if (!id_number) validation.answers = { ...applicants[country].personal, ...validation.answers };
        startReview(validation, world);
        return new Reply(204);
      },
    }),
  ],
};
