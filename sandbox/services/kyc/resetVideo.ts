import { nonEmptyText } from '../../http/fields.ts';
import { localize } from '../../http/localize.ts';
import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { milliseconds } from '../../world/clock.ts';
import type { Customer } from '../../world/customers.ts';
import { createWorldState } from '../../world/state.ts';
import { findUpload, findUploadByKey } from '../../world/uploads.ts';
import type { World } from '../../world/world.ts';

/** A request to remove a lost second factor, which the customer proves with a video. */
interface Reset {
  uuid: string;
  kycId: string;
  /** Gives access to the validation without a session. */
  token: string;
  customer: Customer;
  /** In milliseconds, by `world.clock`. */
  expiresAt: number;
  isInReview: boolean;
}

const getResets = createWorldState((): Reset[] => []);
const RESET_LIFETIME_MS = milliseconds({ days: 1 });
const REVIEW_TIME_MS = milliseconds({ minutes: 1 });

/** Starts a reset and returns the id for the link in the e-mail. */
export function startReset(customer: Customer, world: World): string {
  const { random, clock } = world;
  const reset = {
    uuid: random.uuid(),
    kycId: random.uuid(),
    token: random.hex(32),
    customer,
    expiresAt: clock.now() + RESET_LIFETIME_MS,
    isInReview: false,
  };
  getResets(world).push(reset);
  return reset.uuid;
}

export const findActiveReset = (uuid: string, world: World): Reset | undefined =>
  getResets(world).find(
    (reset) => reset.uuid === uuid && !reset.isInReview && reset.expiresAt > world.clock.now(),
  );

function findReset(kycId: string, token: string, world: World): Reset {
  const reset = getResets(world).find((candidate) => candidate.kycId === kycId && candidate.token === token);
  if (!reset) throw new Refusal(404, 'Not found.');
  return reset;
}

/** Returns the sentence that the customer has to read aloud in the video. */
export function getResetSentence(kycId: string, token: string, language: string, world: World) {
  findReset(kycId, token, world);
  const sentence = localize(language, {
    es: 'Quiero recuperar el acceso a mi cuenta',
    pt: 'Quero recuperar o acesso à minha conta',
    en: 'I want to get back into my account',
  });
  return { id: kycId, sentence };
}

/** Removes the second factor and informs the customer. */
function endReview({ customer }: Reset, world: World): void {
  customer.factors = [];
  world.outbox.deliver({
    channel: 'mail',
    to: customer.email,
    title: 'We removed your 2FA. You can log in with your password',
  });
}

/** Routes for the video with which a customer resets the second factor. */
export const resetVideo = {
  prefix: '/kyc',
  routes: [
    route({
      method: 'POST',
      path: '/api/v2/validations/:id/to-review/',
      needs: 'device',
      query: { token: nonEmptyText },
      answer({ params, query }, world) {
        const reset = findReset(params.id, query.token, world);
        if (!findUpload(`${params.id}/life_proof_video`, world)?.content)
          throw new Refusal(400, 'Nothing has been uploaded.');
        reset.isInReview = true;
        world.scheduler.after(REVIEW_TIME_MS, () => endReview(reset, world));
        return { id: params.id };
      },
    }),
    route({
      method: 'GET',
      path: '/videos/:key',
      needs: 'nothing',
      answer({ params }, world) {
        const upload = findUploadByKey(params.key, world);
        if (!upload?.content) throw new Refusal(404, 'Not found.');
        return new Reply(200, upload.content, { 'Content-Type': 'video/mp4' });
      },
    }),
  ],
};
