import type { FirstUseStep } from './model.ts';

function bleedStep(
  key: string,
  family: 'PHOTOBOOK' | 'CALENDAR' | 'PRINT',
  bleedImageResource: string,
): FirstUseStep {
  return {
    key,
    type: 'BLEED',
    finishType: 'EXPLICIT',
    screenSize: 'ALL',
    descriptionKey: `FIRST_USE.BLEED.${family}.DESCRIPTION`,
    infoDescriptionKey: `FIRST_USE.BLEED.${family}.MORE`,
    labelDescriptionKey: 'FIRST_USE.BLEED.LABEL',
    bleedImageResource,
  };
}

function tourStep(part: string, marker: string): FirstUseStep {
  const selector = `[data-ftus-manual-mode-${marker}]`;
  return {
    key: `MANUAL_MODE_TOUR_${part}`,
    type: 'GENERIC_MANUAL_MODE',
    finishType: 'IMMEDIATE',
    screenSize: 'DESKTOP',
    descriptionKey: `FIRST_USE.TOUR.${part}`,
    selector,
    highlight: selector,
  };
}

const tour = [
  tourStep('SIDEBAR', 'sidebar'),
  tourStep('PROJECT_NAVIGATION', 'project-navigation'),
  tourStep('TOP_MENU', 'top-menu'),
];

/** Whoever has read it before the pages of an automatic book or calendar need not read it again. */
export const bookSteps: readonly FirstUseStep[] = [
  bleedStep('PHOTOBOOK_OVERVIEW_USER_SUPPORT_BLEED', 'PHOTOBOOK', 'ftus-border-bleed-photobook'),
  ...tour,
  tourStep('SMART_LAYOUT', 'smart-layout'),
];

export const calendarSteps: readonly FirstUseStep[] = [
  bleedStep('CALENDAR_OVERVIEW_USER_SUPPORT_BLEED', 'CALENDAR', 'ftus-border-bleed-calendar'),
  ...tour,
];

export const printSteps: readonly FirstUseStep[] = [
  bleedStep('BLEED_PRINT', 'PRINT', 'ftus-border-bleed-print'),
  ...tour,
];

/** Folded cards add what is special about them: which page ends up inside. */
export const foldedCardSteps: readonly FirstUseStep[] = [
  ...printSteps,
  tourStep('FOLDED_CARD', 'project-navigation'),
];
