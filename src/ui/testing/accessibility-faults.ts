import axe from 'axe-core';

/** A piece of a page has no landmarks, and may show the same bar several times. */
const rules = {
  'landmark-no-duplicate-banner': { enabled: false },
  'landmark-unique': { enabled: false },
  region: { enabled: false },
};
/** The calendar's library names this button by what it does, not by the years that it shows. */
const exclude = ['.mat-calendar-period-button'];

/** What would keep people from using an element, as lines to read. */
export async function accessibilityFaultsIn(element: Element): Promise<string[]> {
  finishMovements();
  const { violations } = await axe.run({ include: element, exclude }, { rules });
  return violations.flatMap(({ id, nodes }) =>
    nodes.map(({ html, failureSummary }) => `${id}: ${html}\n${failureSummary ?? ''}`),
  );
}

/** A colour on its way to another one says nothing about contrast. */
function finishMovements(): void {
  for (const animation of document.getAnimations()) {
    if (animation.effect?.getComputedTiming().endTime !== Infinity) animation.finish();
  }
}
