import { pick } from 'es-toolkit';
import { HEX_COLOR } from '@/core/util/texts';
import { DEFAULT_DESIGN_COLORS } from '@/model/design-settings';
import { isTempCloudProject, markAsTempCloudProject } from '@/model/project/cloud-marks';
import { isCalendarProjectModel } from '@/model/project/project-guards';
import type {
  BookProjectModel,
  CalendarProjectModel,
  PageBasedProjectModel,
  StoredTextFeature,
} from '@/model/project/stored-project';
import {
  ADD_REMOVE_PAGE,
  BACKGROUND,
  BORDERS,
  CALENDARIUM,
  MOVE_PAGE,
  PROJECT_NAVIGATION,
  RAISED_PRINT_TEXT,
  TEXT,
} from '@/products/features/feature-names';

const FEATURES = [TEXT, BORDERS, PROJECT_NAVIGATION, ADD_REMOVE_PAGE, MOVE_PAGE, BACKGROUND];

type OwnField = 'type' | 'designerMode' | 'enabledFeatures' | 'featureData' | 'statistics';

/** What both kinds of projects have. The compiler asks for an entry for each new field. */
const SHARED: Readonly<Record<Exclude<keyof PageBasedProjectModel, OwnField>, true>> = {
  id: true,
  name: true,
  productKey: true,
  productVariantKey: true,
  contentVersion: true,
  productDataVersion: true,
  lastModifiedDate: true,
  resources: true,
  modelVersion: true,
  clientVersion: true,
  selectedAddOns: true,
  warnings: true,
  pageResources: true,
  pages: true,
  fileVersions: true,
  customColors: true,
};

/** The same project, without what only the automatic mode needs. */
export function toPageBasedModel(
  stored: BookProjectModel | CalendarProjectModel,
  hasRaisedPrint: boolean,
  allowedFeatures: readonly string[],
): PageBasedProjectModel {
  const isCalendar = isCalendarProjectModel(stored);
  const project: PageBasedProjectModel = {
    ...pick(stored, Object.keys(SHARED) as (keyof typeof SHARED)[]),
    type: 'page-based',
    designerMode: 'MANUAL',
    statistics: isCalendar ? undefined : stored.statistics,
    // Others would be taken away at once, and the customer told of a loss that is none.
    enabledFeatures: [
      ...(isCalendar ? [CALENDARIUM] : []),
      ...FEATURES,
      ...(hasRaisedPrint ? [RAISED_PRINT_TEXT] : []),
    ].filter((feature) => allowedFeatures.includes(feature)),
    featureData: {
      ...(isCalendar && { calendarium: pick(stored, ['holidays', 'personalDays', 'startDate']) }),
      text: textFeatureOf(stored),
      raisedPrint: { raisedPrintDefault: hasRaisedPrint },
    },
  };
  return isTempCloudProject(stored) ? markAsTempCloudProject(project) : project;
}

function textFeatureOf({
  layoutSettings: { fontName, textColor },
}: BookProjectModel | CalendarProjectModel): StoredTextFeature {
  // The usual colour was not chosen, so texts may have others where it could not be read.
  const isChosen = textColor !== DEFAULT_DESIGN_COLORS.fontColor;
  return {
    textAlign: 'CENTER',
    fontFamily: fontName,
    textColor: isChosen && HEX_COLOR.test(textColor) ? textColor : undefined,
    modifiers: [],
  };
}
