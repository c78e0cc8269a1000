import { nonEmptyText } from '../../http/fields.ts';
import { localize, type Texts } from '../../http/localize.ts';
import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { getGatewaysWith } from '../../world/gateways.ts';
import { createCustomerState } from '../../world/state.ts';

interface Reminder {
  id: number;
  /** One text for all languages, or one for each. */
  description: string | Texts;
  deep_link: string;
}

const describeReminder = (reminder: Reminder, language: string) => ({
  ...reminder,
  description: localize(language, reminder.description),
});

/** Reminders on the home screen that the customer hasn't closed. */
export const getOpenReminders = createCustomerState(({ account }, world): Reminder[] => {
  const gateways = getGatewaysWith('DEPOSIT', account.country, world);
  if (!gateways.some((gateway) => gateway.startsWith('bank-transfer'))) return [];
  return [
    {
      id: 1,
      description: {
        es: 'Se puede depositar dinero desde tu banco a cualquier hora.',
        pt: 'Você pode adicionar dinheiro do seu banco a qualquer hora.',
        en: 'You can add money from your bank at any time.',
      },
      deep_link: account.country === 'AR' ? '/deposit/banktransfercvu' : '/deposit/bank-transfer',
    },
  ];
});

export const reminders = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v3/reminders/',
      needs: 'session',
      answer: ({ customer, language }, world) =>
        getOpenReminders(customer, world).map((reminder) => describeReminder(reminder, language)),
    }),
    route({
      method: 'POST',
      path: '/api/v3/reminders/',
      needs: 'session',
      body: { deep_link: nonEmptyText, description: nonEmptyText },
      answer({ customer, body }, world) {
        const customerReminders = getOpenReminders(customer, world);
        const reminder = { id: Math.max(1, ...customerReminders.map(({ id }) => id)) + 1, ...body };
        // The application shows only the first one.
        customerReminders.unshift(reminder);
        return new Reply(201, reminder);
      },
    }),
    route({
      method: 'PUT',
      path: '/api/v3/reminders/:id',
      needs: 'session',
      answer({ customer, params, language }, world) {
        const customerReminders = getOpenReminders(customer, world);
        const index = customerReminders.findIndex(({ id }) => String(id) === params.id);
        if (index < 0) throw new Refusal(404, 'Not found.');
        const [closedReminder] = customerReminders.splice(index, 1);
        return closedReminder && describeReminder(closedReminder, language);
      },
    }),
  ],
};
