import { flag, isRecord, nonEmptyText, optional } from '../../http/fields.ts';
import { localize } from '../../http/localize.ts';
import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { milliseconds } from '../../world/clock.ts';
import {
  chooseProvider,
  describeValidation,
  findOwnValidation,
  getPhotoFiles,
  startReview,
  type Validation,
} from '../../world/validations.ts';
import type { World } from '../../world/world.ts';
import { readAnswers, rulesByStep } from './answers.ts';
import { getProviderRedirect } from './providers.ts';
import { getResetSentence } from './resetVideo.ts';

const CODE_LIFETIME_MS = milliseconds({ minutes: 10 });
const MAX_PHOTO_BYTES = 4 * 1024 * 1024;

/** The review time that the application shows. In the sandbox, a review takes one minute. */
const ESTIMATED_REVIEW_TIME = { days: 0, hours: 0, minutes: 1 };

const toResponse = (validation: Validation, origin: string) =>
  describeValidation(validation, origin, getProviderRedirect(validation, origin));

function sendPhoneCode(validation: Validation, world: World): void {
  const code = world.random.digits(6);
  validation.sentCode = { code, until: world.clock.now() + CODE_LIFETIME_MS };
  const { email } = validation.customer;
  world.outbox.deliver({ channel: 'sms', to: email, title: `Your Zelto code is ${code}`, code });
}

/**
 * Throws if the validation is already in review, because its answers can no longer be changed. Otherwise
 * returns the validation.
 */
function requireEditable(validation: Validation): Validation {
  if (validation.status !== 'WTG') throw new Refusal(400, 'The validation is being reviewed already.');
  return validation;
}

const photoFields = [
  'id_photo',
  'id_photo_2',
  'address_photo',
  'life_proof_1',
  'life_proof_2',
  'life_proof_3',
];

/** Saves the photo that the request contains as a data URL, in a field with the photo's name. */
function savePhoto(requestBody: unknown, validation: Validation, world: World, language: string): void {
  const [[field, dataUrl] = [], ...otherFields] = isRecord(requestBody) ? Object.entries(requestBody) : [];
  if (!field || !photoFields.includes(field) || otherFields.length > 0)
    throw new Refusal(400, `One photo is expected, under one of ${photoFields.join(', ')}.`);
  const [, type, base64 = ''] = /^data:(image\/(?:png|jpe?g));base64,([\w+/=]+)$/.exec(String(dataUrl)) ?? [];
  const content = Buffer.from(base64, 'base64');
  if (!type || content.length === 0)
    throw new Refusal(400, {
      detail: localize(language, {
        es: 'No pudimos leer la foto. Toma otra.',
        pt: 'Não conseguimos ler a foto. Tire outra.',
        en: "We couldn't read the photo. Take another one.",
      }),
    });
  if (content.length > MAX_PHOTO_BYTES) throw new Refusal(413, 'The photo is too large.');
  const key = world.random.hex(32);
  getPhotoFiles(world).set(key, { type, content });
  validation.photos[field] = key;
}

/** Creates the route that saves the answers of one step and returns the whole validation. */
const createStepRoute = (
  name: keyof typeof rulesByStep,
  onSaved?: (validation: Validation, world: World) => void,
) =>
  route({
    method: 'PUT',
    path: `/api/v2/validations/:id/${name}/` as const,
    needs: 'session',
    reads: 'any',
    answer({ params, customer, rawBody, language, origin }, world) {
      const validation = requireEditable(findOwnValidation(params.id, customer, world));
      const answers = isRecord(rawBody) ? rawBody : {};
      const rules = rulesByStep[name](customer.account.country, answers);
      Object.assign(validation.answers, readAnswers(rules, rawBody, language));
      validation.updated = world.clock.iso();
      onSaved?.(validation, world);
      return toResponse(validation, origin);
    },
  });

/** Whether all required answers and photos are there. */
function isComplete({ answers, photos, provider, isPhoneValidated, code }: Validation): boolean {
  // The liveness photos (`life_proof_…`) aren't required, because developers also run the application on
  // devices without a camera.
  const hasPhotos = provider !== 'KYC' || Boolean(photos.id_photo && photos.id_photo_2);
  const hasOccupation = code.includes('SHORT') || answers.net_income !== undefined;
  return isPhoneValidated && hasPhotos && hasOccupation;
}

export const validationRoutes = {
  prefix: '/kyc',
  routes: [
    // Returns the customer's own validation. A second-factor reset has no session, so it sends a `token`
    // instead and gets the sentence for the video.
    route({
      method: 'GET',
      path: '/api/v2/validations/:id/',
      needs: 'device',
      query: { token: optional(nonEmptyText) },
      answer({ params, query, headers, origin, language }, world) {
        if (query.token) return getResetSentence(params.id, query.token, language, world);
        const { customer } = world.sessions.authenticate(String(headers.authorization ?? ''));
        return toResponse(findOwnValidation(params.id, customer, world), origin);
      },
    }),
    route({
      method: 'GET',
      path: '/api/v2/validations/average/:code/',
      needs: 'session',
      answer: () => ESTIMATED_REVIEW_TIME,
    }),
    createStepRoute('personal'),
    createStepRoute('address'),
    createStepRoute('extra'),
    createStepRoute('terms'),
    createStepRoute('phone', (validation, world) => {
      validation.isPhoneValidated = false;
      sendPhoneCode(validation, world);
    }),
    route({
      method: 'PUT',
      path: '/api/v2/validations/:id/photos/',
      needs: 'session',
      reads: 'any',
      answer({ params, customer, rawBody, language, origin }, world) {
        const validation = requireEditable(findOwnValidation(params.id, customer, world));
        savePhoto(rawBody, validation, world, language);
        return toResponse(validation, origin);
      },
    }),
    route({
      method: 'GET',
      path: '/photos/:key',
      needs: 'nothing',
      answer({ params }, world) {
        const photo = getPhotoFiles(world).get(params.key);
        if (!photo) throw new Refusal(404, 'Not found.');
        return new Reply(200, photo.content, { 'Content-Type': photo.type, 'Cache-Control': 'no-store' });
      },
    }),
    route({
      method: 'POST',
      path: '/api/v1/validations/:id/phone/',
      needs: 'session',
      body: { validation_code: nonEmptyText },
      answer({ params, customer, body, language, origin }, world) {
        const validation = findOwnValidation(params.id, customer, world);
        const { sentCode } = validation;
        const isCodeValid = sentCode?.code === body.validation_code && sentCode.until >= world.clock.now();
        if (!isCodeValid)
          throw new Refusal(400, {
            detail: localize(language, {
              es: 'El código no es correcto. Revísalo o pide otro.',
              pt: 'O código não está correto. Confira ou peça outro.',
              en: "That code isn't right. Check it or ask for another one.",
            }),
          });
        validation.isPhoneValidated = true;
        validation.sentCode = undefined;
        return toResponse(validation, origin);
      },
    }),
    route({
      method: 'POST',
      path: '/api/v2/validations/:id/phone/retry/sms/',
      needs: 'session',
      answer({ params, customer, origin }, world) {
        const validation = findOwnValidation(params.id, customer, world);
        if (!validation.answers.phone) throw new Refusal(400, 'There is no phone to send a code to.');
        sendPhoneCode(validation, world);
        return toResponse(validation, origin);
      },
    }),
    route({
      method: 'POST',
      path: '/api/v1/validations/:id/setup_provider/',
      needs: 'session',
      body: { mobile: flag },
      answer({ params, customer, origin }, world) {
        const validation = requireEditable(findOwnValidation(params.id, customer, world));
        const provider = chooseProvider(validation, world);
        return { provider, redirect_url: getProviderRedirect(validation, origin) };
      },
    }),
    route({
      method: 'POST',
      path: '/api/v1/validations/:id/setup_provider_reference/',
      needs: 'session',
      body: { provider_reference: nonEmptyText },
      answer: ({ params, customer, origin }, world) =>
        toResponse(findOwnValidation(params.id, customer, world), origin),
    }),
    route({
      method: 'POST',
      path: '/api/v1/validations/:id/to_review/',
      needs: 'session',
      answer({ params, customer, origin }, world) {
        const validation = findOwnValidation(params.id, customer, world);
        if (!isComplete(validation)) throw new Refusal(400, 'The validation is not complete.');
        startReview(validation, world);
        return { validation: toResponse(validation, origin) };
      },
    }),
  ],
};
