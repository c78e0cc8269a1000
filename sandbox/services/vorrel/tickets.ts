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

const reason = (label: string, choices: Reason[] = []): Reason => ({ label, value: null, choices });

/**
 * The topics of a support ticket. "Zelto Card" isn't translated, because the card's screens refer to the
 * topic by this name.
 */
const reasonsIn = (language: string): Reason[] => [
  reason(localize(language, { es: 'Mi cuenta', pt: 'Minha conta', en: 'My account' }), [
    reason(localize(language, { es: 'Mis datos', pt: 'Meus dados', en: 'My details' })),
    reason(localize(language, { es: 'Acceso', pt: 'Acesso', en: 'Signing in' }), [
      reason(localize(language, { es: 'Contraseña', pt: 'Senha', en: 'Password' })),
      reason(localize(language, { es: 'Segundo factor', pt: 'Segundo fator', en: 'Second factor' })),
    ]),
  ]),
  reason(
    localize(language, {
      es: 'Depósitos y retiros',
      pt: 'Depósitos e saques',
      en: 'Deposits and withdrawals',
    }),
  ),
  reason(localize(language, { es: 'Límites', pt: 'Limites', en: 'Limits' })),
  reason('Zelto Card', [
    reason(localize(language, { es: 'Un pago', pt: 'Um pagamento', en: 'A payment' })),
    reason(localize(language, { es: 'El envío', pt: 'A entrega', en: 'The delivery' })),
  ]),
];

const closing = createCustomerState(() => ({ isAsked: false }));

export const tickets = {
  prefix: '/vorrel',
  routes: [
    route({
      method: 'GET',
      path: '/api/v1/cx/tickets/reasons-options/',
      needs: 'session',
      query: { product: oneOf('ZELTO_WALLET') },
      answer: ({ language }) => ({ data: reasonsIn(language) }),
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
        const [image, ...others] = attach;
        if (
          image === undefined ||
          others.length > 0 ||
          (image && !/^data:image\/[\w+.-]+;base64,[\w+/=]+$/.test(image))
        )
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
        const state = closing(customer, world);
        if (state.isAsked)
          throw new Refusal(
            403,
            localize(language, {
              es: 'Ya recibimos tu solicitud. Te escribiremos por correo.',
              pt: 'Já recebemos seu pedido. Vamos escrever por e-mail.',
              en: 'We have your request already. We will write to you by email.',
            }),
          );
        state.isAsked = true;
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
