import { type RunningSandbox, startSandbox } from './server.ts';
import { createTestClient } from './testClient.ts';

/** Starts one sandbox for a test file and resets it before each test. Call this at the top of the file. */
export function testServer() {
  let sandbox: RunningSandbox;
  beforeAll(async () => {
    sandbox = await startSandbox();
  });
  afterAll(() => sandbox.close());
  beforeEach(() => sandbox.control.reset());
  return {
    get url() {
      return sandbox.url;
    },
    get control() {
      return sandbox.control;
    },
    get caller() {
      return createTestClient(sandbox.url);
    },
  };
}
