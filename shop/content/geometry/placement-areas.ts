import type { PlacementArea, Rect } from './model.ts';
import { allEdges, inset } from './rect.ts';

const photo = 'photoProjectResource';
const clipart = 'clipartProjectResource';
const richText = 'richTextProjectResource';
const calendariums = ['calendariumProjectResource', 'calendariumV2ProjectResource'];
const raisedPrint = [{ type: 'RaisedPrintAddOn' }];

/** Texts closer to the cut than this may be trimmed by a slightly shifted sheet. */
const textSafety = 3;
/** The raised varnish needs a wider margin to the cut. */
const raisedPrintSafety = 8;

const typesOf = (types: readonly string[]) => types.map((type) => ({ type }));

/** Whatever is placed must stay within reach: at least a corner of it lies on the page. */
function keptOnPage(page: Rect, types: readonly string[], addons = false): PlacementArea {
  return {
    area: page,
    scope: 'Correction',
    resourceTypeFilter: typesOf(types),
    addonFilter: addons ? raisedPrint : [],
    requiredOverlapRatio: 0.2,
    requiredOverlapAbsolute: 10,
    // Nobody reads it. Without a kind of message the element could lie anywhere.
    message: { type: 'WarningMessage', message: '' },
  };
}

function validAnywhere(page: Rect, types: readonly string[]): PlacementArea {
  const message = { type: 'NoneMessage', message: '' } as const;
  return { ...keptOnPage(page, types), scope: 'Validation', message };
}

function validInside(
  area: Rect,
  types: readonly string[],
  message: PlacementArea['message'],
  addons = false,
): PlacementArea {
  return {
    area,
    scope: 'Validation',
    resourceTypeFilter: typesOf(types),
    addonFilter: addons ? raisedPrint : [],
    requiredOverlapRatio: 1,
    message,
  };
}

/** Where each kind of element may lie on a page of the given size whose edges are trimmed by the bleed. */
export function placementAreas(page: Rect, bleed: number): readonly PlacementArea[] {
  const trimmed = inset(page, allEdges(bleed));
  return [
    keptOnPage(page, [photo]),
    keptOnPage(page, [clipart]),
    keptOnPage(page, [richText]),
    keptOnPage(page, [richText], true),
    keptOnPage(page, calendariums),
    validAnywhere(page, [photo, clipart]),
    validInside(inset(trimmed, allEdges(textSafety)), [richText], {
      type: 'WarningMessage',
      message: 'WARNINGS.PLACEMENT.TEXT_NEAR_EDGE',
    }),
    validInside(
      inset(trimmed, allEdges(raisedPrintSafety)),
      [richText],
      { type: 'ErrorMessage', message: 'WARNINGS.PLACEMENT.RAISED_PRINT_NEAR_EDGE' },
      true,
    ),
    validInside(trimmed, calendariums, {
      type: 'ErrorMessage',
      message: 'WARNINGS.PLACEMENT.CALENDARIUM_CUT',
    }),
  ];
}
