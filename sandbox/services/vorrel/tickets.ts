import { listOf, nonEmptyText, nullable, oneOf, text } from '../../http/fields.ts';
import { localize } from '../../http/localize.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { createCustomerState } from '../../world/state.ts';

interface Reason {
  label: string;
  value: string | null;
  choices?: Reason[];
}

const createReason = (label: string, choices: Reason[] = []): Reason => ({ label, value: null, choices });

/**
 * The topics of a support ticket. "Zelto Card" isn't translated, because the card's screens refer to the
 * topic by this name.
 */
const getReasons = (language: string): Reason[] => [
  createReason(localize(language, { es: 'Mi cuenta', pt: 'Minha conta', en: 'My account' }), [
    createReason(localize(language, { es: 'Mis datos', pt: 'Meus dados', en: 'My details' })),
    createReason(localize(language, { es: 'Acceso', pt: 'Acesso', en: 'Signing in' }), [
      createReason(localize(language, { es: 'Contraseña', pt: 'Senha', en: 'Password' })),
      createReason(localize(language, { es: 'Segundo factor', pt: 'Segundo fator', en: 'Second factor' })),
    ]),
  ]),
  createReason(
    localize(language, {
      es: 'Depósitos y retiros',
      pt: 'Depósitos e saques',
      en: 'Deposits and withdrawals',
    }),
  ),
  createReason(localize(language, { es: 'Límites', pt: 'Limites', en: 'Limits' })),
  createReason('Zelto Card', [
    createReason(localize(language, { es: 'Un pago', pt: 'Um pagamento', en: 'A payment' })),
    createReason(localize(language, { es: 'El envío', pt: 'A entrega', en: 'The delivery' })),
  ]),
];

/** Whether the customer has asked to close the account. */
const getClosingState = createCustomerState(() => ({ isRequested: false }));

export const tickets = {
  prefix: '/vorrel',
  routes: [
    route({
      method: 'GET',
      path: '/api/v1/cx/tickets/reasons-options/',
      needs: 'session',
      query: { product: oneOf('ZELTO_WALLET') },
      answer: ({ language }) => ({ data: getReasons(language) }),
    }),
    route({
      method: 'POST',
      path: '/api/v1/cx/tickets/',
      needs: 'session',
      body: {
        subject: nonEmptyText,
        description: nonEmptyText,
        category: nonEmptyText,
        attach: listOf(nullable(text)),
        product: oneOf('ZELTO_WALLET'),
      },
      answer({ body: { attach, subject }, customer }, world) {
        const [image, ...otherImages] = attach;
        const isSingle = image !== undefined && otherImages.length === 0;
        const isImageUrl = !image || /^data:image\/[\w+.-]+;base64,[\w+/=]+$/.test(image);
        if (!isSingle || !isImageUrl)
          throw new Refusal(400, { attach: ['One image as a data URL is expected, or null.'] });
        world.outbox.deliver({ channel: 'mail', to: customer.email, title: subject });
        return { status: 'success' };
      },
    }),
    route({
      method: 'POST',
      path: '/api/v1/cx/tickets/close-account/',
      needs: 'session',
      answer({ customer, language }, world) {
        const closing = getClosingState(customer, world);
        if (closing.isRequested)
          throw new Refusal(
            403,
            localize(language, {
              es: 'Ya recibimos tu solicitud. Te escribiremos por correo.',
              pt: 'Já recebemos seu pedido. Vamos escrever por e-mail.',
              en: 'We have your request already. We will write to you by email.',
            }),
          );
        closing.isRequested = true;
        world.outbox.deliver({
          channel: 'mail',
          to: customer.email,
          title: localize(language, {
            es: 'Tu solicitud para cerrar la cuenta',
            pt: 'Seu pedido para encerrar a conta',
            en: 'Your request to close the account',
          }),
        });
        return { status: 'success' };
      },
    }),
  ],
};
