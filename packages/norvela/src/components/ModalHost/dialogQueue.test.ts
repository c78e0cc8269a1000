import { type DialogPriority, DialogQueue, LEAVING_TIME } from './dialogQueue';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** Creates a `DialogQueue` and records which of its dialogs are visible. */
function open() {
  const stage = new DialogQueue();
  const seen = new Set<string>();
  const ask = (name: string, priority: DialogPriority) =>
    stage.request({
      priority,
      onPresenceChange: (presence) => (presence === 'absent' ? seen.delete(name) : seen.add(name)),
    });
  const wait = () => jest.advanceTimersByTime(LEAVING_TIME);
  return { stage, ask, wait, seen: () => [...seen] };
}

it('shows one dialog at a time: an error interrupts the others, notices come last', () => {
  const { ask, wait, seen } = open();
  const closeWelcome = ask('welcome', 'notice');
  ask('terms', 'notice');
  const closeSheet = ask('sheet', 'answer');
  expect(seen()).toEqual(['welcome']);
  closeWelcome();
  wait();
  expect(seen()).toEqual(['sheet']);

  const closeFailure = ask('failure', 'error');
  wait();
  expect(seen()).toEqual(['failure']);
  closeFailure();
  wait();
  expect(seen()).toEqual(['sheet']);
  closeSheet();
  wait();
  expect(seen()).toEqual(['terms']);
});

it('closes a notice for a system alert, but keeps a bottom sheet open under it', () => {
  const { stage, ask, wait, seen } = open();
  ask('welcome', 'notice');
  const alert = jest.fn();
  const closeAlert = stage.hold(alert);
  expect(alert).not.toHaveBeenCalled();
  wait();
  expect([alert.mock.calls.length, seen()]).toEqual([1, []]);
  const closeSheet = ask('sheet', 'answer');
  expect(seen()).toEqual([]);
  closeAlert();
  expect(seen()).toEqual(['sheet']);

  stage.hold(alert);
  expect([alert.mock.calls.length, seen()]).toEqual([2, ['sheet']]);
  closeSheet();
  wait();
  expect(seen()).toEqual([]);
});
