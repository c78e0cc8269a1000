import { createCaller } from './caller.ts';
import { type RunningSandbox, startSandbox } from './server.ts';

/** For the top of a test file: one server for the file, a new world for each test. */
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
      return createCaller(running.url);
    },
  };
}
