import { normalizeHorizontal, normalizeVertical } from './scaling';

const steps = [2, 4, 8, 12, 16, 20, 22, 24, 26, 28, 32, 36, 38, 40, 42, 44, 48, 52] as const;
type Step = (typeof steps)[number];

/**
 * `space16V` for vertical distances, `space16H` for horizontal ones. It has steps that the design system's
 * own `Spacing` lacks.
 */
export const Spacing = Object.fromEntries(
  steps.flatMap((step) => [
    [`space${step}V`, normalizeVertical(step)],
    [`space${step}H`, normalizeHorizontal(step)],
  ]),
) as Record<`space${Step}${'V' | 'H'}`, number>;
