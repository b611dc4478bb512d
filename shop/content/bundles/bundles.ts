import type { ContentBundle } from '../../content-types.ts';
import { backgroundBundles } from './backgrounds.ts';
import { borderBundles } from './borders.ts';
import { calendarGridBundles } from './calendar-grids.ts';
import { clipartBundles } from './cliparts.ts';
import { layoutBundles } from './layouts.ts';
import { templateBundles } from './templates.ts';

export function bundles(): readonly ContentBundle[] {
  return [
    ...clipartBundles,
    ...backgroundBundles(),
    ...borderBundles,
    ...layoutBundles(),
    ...templateBundles(),
    ...calendarGridBundles,
  ];
}
