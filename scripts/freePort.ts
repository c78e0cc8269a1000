import { createServer } from 'node:net';

/** Returns the wanted port if it is free, otherwise the next free one. */
export async function freePort(wanted: number): Promise<number> {
  const isFree = await new Promise<boolean>((resolve) => {
    const server = createServer();
    server.once('error', () => resolve(false));
    server.listen(wanted, () => server.close(() => resolve(true)));
  });
  if (isFree) return wanted;
  console.log(`Port ${wanted} is taken, trying ${wanted + 1}.`);
  return freePort(wanted + 1);
}
