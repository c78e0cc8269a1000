import { createThrottledLoader } from './createThrottledLoader';

test('loads at the first of several events, and once more a second later for the others', async () => {
  jest.useFakeTimers();
  const reader = createThrottledLoader();
  const read: string[] = [];
  const about = (news: string) => async () => {
    read.push(news);
    if (news === 'first') throw new Error('The market is silent.');
  };
  for (const news of ['first', 'second', 'third']) reader(about(news));
  await jest.advanceTimersByTimeAsync(900);
  expect(read).toEqual(['first']);
  await jest.advanceTimersByTimeAsync(1_200);
  expect(read).toEqual(['first', 'third']);
  reader(about('later'));
  expect(read).toEqual(['first', 'third', 'later']);
});
