import { createReader } from './readAfterNews';

test('a burst of news is read once, and once more for what came meanwhile', async () => {
  const reader = createReader();
  const read: string[] = [];
  const about = (news: string) => async () => {
    read.push(news);
    if (news === 'first') throw new Error('The market is silent.');
  };
  await Promise.all(['first', 'second', 'third'].map((news) => reader(about(news))));
  expect(read).toEqual(['first', 'third']);
  await reader(about('later'));
  expect(read).toEqual(['first', 'third', 'later']);
});
