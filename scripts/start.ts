import { printMessage, startSandbox } from '../sandbox/server.ts';
import { run } from './processes.ts';

const sandbox = await startSandbox({
  port: Number(process.env.SANDBOX_PORT ?? 4010),
  // Mails, text messages and pushes end here: their codes and links are needed to log in and to sign up.
  onDelivery: printMessage,
});
console.log(`The sandbox answers at ${sandbox.url}. Its customers stand in the README.`);

// Opens the browser by itself once the first bundle is on its way.
const { ok } = await run('expo', ['start', '--web', ...process.argv.slice(2)], {
  show: true,
  env: { EXPO_PUBLIC_SANDBOX: sandbox.url },
});
process.exit(ok ? 0 : 1);
