import { prepareBrowserTests } from './prepareBrowserTests.ts';
import { run } from './processes.ts';

/**
 * Tests in a real browser how the application handles faulty requests. The argument selects tests by name:
 * "sign-up", "login.*429".
 */
const [pattern = ''] = process.argv.slice(2);

const { ok, output } = await prepareBrowserTests();
if (!ok) {
  console.log(output);
  process.exit(1);
}
const config = ['--config', 'e2e/faults/playwright.config.ts'];
const outcome = await run('playwright', ['test', ...config, '--grep', pattern], { show: true });
process.exit(outcome.ok ? 0 : 1);
