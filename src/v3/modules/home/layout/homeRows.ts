import type { ComponentType } from 'react';
import type { HomeModule, HomeRow } from '@/store/slices/homeModules';
import { ModulesSize, type WidgetProps } from './moduleNames';

interface HomeCell extends Pick<HomeModule, 'config' | 'size'> {
  key: string;
  Widget: ComponentType<WidgetProps>;
}

export interface WidgetRow {
  key: string;
  type: 'Single' | 'Double';
  /** Size of the row's last module, even if there is no widget for that module. */
  size: string;
  position: number;
  cells: HomeCell[];
}

interface Widgets {
  /** Whether there is an available widget with this code, in any size. */
  isKnown: (code: string) => boolean;
  find: (code: string, size: string) => ComponentType<WidgetProps> | undefined;
}

/** Returns the layout's rows that have a widget to show. `position` counts all rows with a known code. */
export function getHomeRows(rows: readonly HomeRow[], { isKnown, find }: Widgets): WidgetRow[] {
  const knownRows = rows.filter(({ modules }) => modules.some(({ code }) => isKnown(code)));
  const widgetRows = knownRows.map(({ numberOfColumns, modules }, position): WidgetRow => {
    const moduleKeys = modules.map(({ code, size }) => `${code}/${size}`);
    return {
      key: `${position} ${moduleKeys.join(' ')}`,
      type: numberOfColumns === 1 ? 'Single' : 'Double',
      size: modules.at(-1)?.size ?? ModulesSize.Small,
      position,
      cells: modules.flatMap(({ code, size, config }, index) => {
        const Widget = find(code, size);
        return Widget ? [{ key: `${index} ${code}`, Widget, config, size }] : [];
      }),
    };
  });
  return widgetRows.filter(({ cells }) => cells.length > 0);
}
