import type { XywhRect } from '@/core/geometry/geometry';
import { type PhotoAnalysisData, showsFaces } from '@/model/project/photo';

/** Hair, ears and a little air, in widths of the face. */
const BESIDE_FACE = 0.25;

/** Photos that were analysed earlier do not tell where their faces lie. */
export function hasFaceAtFold(analysis: PhotoAnalysisData | undefined): boolean {
  if (!showsFaces(analysis)) return false;
  const areas = analysis?.face?.['areas'] as readonly XywhRect[] | undefined;
  return areas?.some(reachesMiddle) ?? true;
}

function reachesMiddle({ x, width }: XywhRect): boolean {
  return Math.abs(x + width / 2 - 0.5) < width * (0.5 + BESIDE_FACE);
}
