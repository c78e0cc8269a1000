import { AxeBuilder } from '@axe-core/playwright';
export default async (page, theme) => {
  const { violations } = await new AxeBuilder({ page }).analyze().catch(async () => ({ violations: await page.evaluate(() => 0) }));
  for (const v of violations) { console.log(theme, v.id, v.impact, v.nodes.length); for (const n of v.nodes.slice(0, 12)) console.log('   ', n.html.replace(/class="[^"]*"/g, '').slice(0, 160), '|', (n.any[0]?.message ?? n.all[0]?.message ?? '').slice(0, 200)); }
};
