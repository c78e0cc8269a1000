import { nonEmptyText, oneOf, optional, text } from '../../http/fields.ts';
import { Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { findValidationByToken, startReview, type Validation } from '../../world/validations.ts';
import { createStandInPage } from '../standInPage.ts';

/** Returns what the application needs to open a provider: JSON for `METAMAP`, a URL for `VERIFF`. */
export function getProviderRedirect({ id, token, provider }: Validation, origin: string): string {
  if (provider === 'METAMAP')
    return JSON.stringify({ clientId: 'zelto', flowId: token, metadata: { validation: id } });
  if (provider === 'VERIFF') return `${origin}/providers/veriff/?session=${token}&validation=${id}`;
  return '';
}

const heading = 'Identity provider';
const explanation = 'Here the customer photographs document and face. In the sandbox a press is enough.';

/**
 * Stand-ins for the external providers that check documents and faces. They tell the exchange when the
 * customer has finished.
 */
export const providers = {
  prefix: '/providers',
  routes: [
    route({
      method: 'GET',
      path: '/veriff/',
      needs: 'nothing',
      query: { session: nonEmptyText, validation: nonEmptyText },
      answer: ({ query }) =>
        createStandInPage({
          heading,
          explanation,
          finishUrl: `/providers/finished/${query.validation}/?token=${query.session}`,
          buttons: [
            { text: 'Verify', message: 'done', isFinish: true },
            { text: 'Cancel', message: 'canceled' },
            { text: 'Fail', message: 'error' },
          ],
        }),
    }),
    route({
      method: 'GET',
      path: '/metamap/',
      needs: 'nothing',
      query: { clientId: oneOf('zelto'), flowId: nonEmptyText, metadata: optional(text) },
      answer({ query }) {
        const { validation: validationId = '' } = JSON.parse(query.metadata || '{}');
        return createStandInPage({
          heading,
          explanation,
          finishUrl: `/providers/finished/${validationId}/?token=${query.flowId}`,
          buttons: [
            { text: 'Verify', message: 'verificationSuccess', isFinish: true },
            { text: 'Cancel', message: 'verificationCanceled' },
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
        startReview(validation, world, 'PRV');
        return new Reply(204);
      },
    }),
  ],
};
