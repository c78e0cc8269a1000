import { runExclusively } from './runExclusively.web';

const refuse = async () => {
  throw new Error('All cookies are blocked');
};
const grant = async (_name: string, task: () => Promise<unknown>) => task();

test.each([
  { what: 'grants the lock', locks: { request: grant } },
  { what: 'refuses the lock', locks: { request: refuse } },
])('runs a task once if the browser $what, also if the task fails', async ({ locks }) => {
  Object.defineProperty(navigator, 'locks', { value: locks, configurable: true });
  const task = jest.fn(async () => 'done');
  expect(await runExclusively('tries', task)).toBe('done');
  expect(task).toHaveBeenCalledTimes(1);
  task.mockRejectedValue(new Error('Storage is full'));
  await expect(runExclusively('tries', task)).rejects.toThrow('Storage is full');
  expect(task).toHaveBeenCalledTimes(2);
});
