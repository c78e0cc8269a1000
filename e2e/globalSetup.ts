import { serve } from '../scripts/serve';

/** Serves the exported build for all journeys. */
export default async function globalSetup() {
  const { url, server } = await serve(process.env.ZELTO_BUILD ?? 'dist/web');
  process.env.ZELTO_URL = url;
  return () => server.close();
}
