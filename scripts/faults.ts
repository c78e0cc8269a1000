import { prepareJourneys } from './prepareJourneys.ts';
import { run } from './processes.ts';

/** Requests against faults, in a real browser. A pattern chooses by name: "sign-up", "login.*429". */
const [pattern = ''] = process.argv.slice(2);

const { ok, output } = await prepareJourneys();
if (!ok) {
  console.log(output);
  process.exit(1);
}
const config = ['--config', 'e2e/faults/playwright.config.ts'];
const outcome = await run('playwright', ['test', ...config, '--grep', pattern], { show: true });
process.exit(outcome.ok ? 0 : 1);
