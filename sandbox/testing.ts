import { type RunningSandbox, startSandbox } from './server.ts';
import { createTestClient } from './testClient.ts';

/** Starts one sandbox for a test file and resets it before each test. Call this at the top of the file. */
export function testServer() {
  let running: RunningSandbox;
  beforeAll(async () => {
    running = await startSandbox();
  });
  afterAll(() => running.close());
  beforeEach(() => running.control.reset());
  return {
    get url() {
      return running.url;
    },
    get control() {
      return running.control;
    },
    get caller() {
      return createTestClient(running.url);
    },
  };
}
