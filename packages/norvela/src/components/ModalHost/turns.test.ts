import { LEAVING_TIME, Stage, type Turn } from './turns';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** A stage whose dialogs write down who can be seen. */
function open() {
  const stage = new Stage();
  const seen = new Set<string>();
  const ask = (name: string, turn: Turn) =>
    stage.request({
      turn,
      tell: (presence) => (presence === 'absent' ? seen.delete(name) : seen.add(name)),
    });
  const wait = () => jest.advanceTimersByTime(LEAVING_TIME);
  return { stage, ask, wait, seen: () => [...seen] };
}

it('shows one dialog at a time: notices after all others, an error before them', () => {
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

it('makes room for a system alert, which a notice follows and a sheet stays under', () => {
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
