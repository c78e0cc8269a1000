import { nonEmptyText, oneOf, optional, text } from '../../http/fields.ts';
import { Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { findValidationByToken, review, type Validation } from '../../world/validations.ts';
import { standInPage } from '../standInPage.ts';

/** Returns what the application needs to open a provider: JSON for `METAMAP`, a URL for `VERIFF`. */
export function handOffAddress({ id, token, provider }: Validation, origin: string): string {
  if (provider === 'METAMAP')
    return JSON.stringify({ clientId: 'zelto', flowId: token, metadata: { validation: id } });
  return provider === 'VERIFF' ? `${origin}/providers/veriff/?session=${token}&validation=${id}` : '';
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
        standInPage({
          heading,
          explanation,
          finish: `/providers/finished/${query.validation}/?token=${query.session}`,
          buttons: [
            { text: 'Verify', message: 'done', finishes: true },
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
        const { validation = '' } = JSON.parse(query.metadata || '{}');
        return standInPage({
          heading,
          explanation,
          finish: `/providers/finished/${validation}/?token=${query.flowId}`,
          buttons: [
            { text: 'Verify', message: 'verificationSuccess', finishes: true },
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
        review(findValidationByToken(params.id, query.token, world), world, 'PRV');
        return new Reply(204);
      },
    }),
  ],
};
