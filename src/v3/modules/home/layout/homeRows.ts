import type { ComponentType } from 'react';
import type { HomeModule, HomeRow } from '@/store/slices/homeModules';
import { ModulesSize, type WidgetProps } from './moduleNames';

interface HomeCell extends Pick<HomeModule, 'config' | 'size'> {
  key: string;
  Widget: ComponentType<WidgetProps>;
}

export interface DrawnRow {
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
export function homeRows(rows: readonly HomeRow[], { isKnown, find }: Widgets): DrawnRow[] {
  return rows
    .filter(({ modules }) => modules.some(({ code }) => isKnown(code)))
    .map(({ numberOfColumns, modules }, position) => ({
      key: `${position} ${modules.map(({ code, size }) => `${code}/${size}`).join(' ')}`,
      type: numberOfColumns === 1 ? ('Single' as const) : ('Double' as const),
      size: modules.at(-1)?.size ?? ModulesSize.Small,
      position,
      cells: modules.flatMap(({ code, size, config }, index) => {
        const Widget = find(code, size);
        return Widget ? [{ key: `${index} ${code}`, Widget, config, size }] : [];
      }),
    }))
    .filter(({ cells }) => cells.length > 0);
}
