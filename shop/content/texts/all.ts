import { texts as analysis } from './analysis.ts';
import { texts as appMenu } from './app-menu.ts';
import { texts as calendarDesign } from './calendar-design.ts';
import { texts as calendarOverview } from './calendar-overview.ts';
import { texts as calendarStructureEditor } from './calendar-structure-editor.ts';
import { texts as calendarStyles } from './calendar-styles.ts';
import { texts as catalogueData } from './catalogue-data.ts';
import { texts as changeFormat } from './change-format.ts';
import { texts as checkout } from './checkout.ts';
import { texts as cloud } from './cloud.ts';
import { texts as common } from './common.ts';
import { texts as configuration } from './configuration.ts';
import { texts as controls } from './controls.ts';
import { texts as createMode } from './create-mode.ts';
import { texts as customDesigns } from './custom-designs.ts';
import { texts as dashboard } from './dashboard.ts';
import { texts as dates } from './dates.ts';
import { texts as designChoices } from './design-choices.ts';
import { texts as designDownloads } from './design-downloads.ts';
import { texts as designSettings } from './design-settings.ts';
import { texts as deviceInfo } from './device-info.ts';
import { texts as dialogs } from './dialogs.ts';
import { texts as features } from './features.ts';
import { texts as firstUse } from './first-use.ts';
import { texts as imageDetail } from './image-detail.ts';
import { texts as manualModeCommands } from './manual-mode-commands.ts';
import { texts as manualModeDesigns } from './manual-mode-designs.ts';
import { texts as manualModeDesktop } from './manual-mode-desktop.ts';
import { texts as manualModeEditing } from './manual-mode-editing.ts';
import { texts as manualModeGalleries } from './manual-mode-galleries.ts';
import { texts as manualModeLifecycle } from './manual-mode-lifecycle.ts';
import { texts as manualModeMobile } from './manual-mode-mobile.ts';
import { texts as manualModePages } from './manual-mode-pages.ts';
import { texts as manualModeSettings } from './manual-mode-settings.ts';
import { texts as manualModeTemplates } from './manual-mode-templates.ts';
import { texts as manualModeTexts } from './manual-mode-texts.ts';
import { texts as monthAssignment } from './month-assignment.ts';
import { texts as photoEditor } from './photo-editor.ts';
import { texts as photoFormats } from './photo-formats.ts';
import { texts as photoSelection } from './photo-selection.ts';
import { texts as photobookOverview } from './photobook-overview.ts';
import { texts as photos } from './photos.ts';
import { texts as prices } from './prices.ts';
import { texts as printPreview } from './print-preview.ts';
import { texts as products } from './products.ts';
import { texts as projectLifecycle } from './project-lifecycle.ts';
import { texts as savedProjects } from './saved-projects.ts';
import { texts as session } from './session.ts';
import { texts as settings } from './settings.ts';
import { texts as singlePhotos } from './single-photos.ts';
import { texts as start } from './start.ts';
import { texts as structureEditor } from './structure-editor.ts';
import type { Text, Texts } from './text.ts';
import { texts as uploads } from './uploads.ts';
import { texts as warnings } from './warnings.ts';

const areas: Readonly<Record<string, Texts>> = {
  analysis,
  'app-menu': appMenu,
  'calendar-design': calendarDesign,
  'calendar-overview': calendarOverview,
  'calendar-structure-editor': calendarStructureEditor,
  'calendar-styles': calendarStyles,
  'catalogue-data': catalogueData,
  'change-format': changeFormat,
  checkout,
  cloud,
  common,
  configuration,
  controls,
  'create-mode': createMode,
  'custom-designs': customDesigns,
  dashboard,
  dates,
  'design-choices': designChoices,
  'design-downloads': designDownloads,
  'design-settings': designSettings,
  'device-info': deviceInfo,
  dialogs,
  features,
  'first-use': firstUse,
  'image-detail': imageDetail,
  'manual-mode-commands': manualModeCommands,
  'manual-mode-designs': manualModeDesigns,
  'manual-mode-desktop': manualModeDesktop,
  'manual-mode-editing': manualModeEditing,
  'manual-mode-galleries': manualModeGalleries,
  'manual-mode-lifecycle': manualModeLifecycle,
  'manual-mode-mobile': manualModeMobile,
  'manual-mode-pages': manualModePages,
  'manual-mode-settings': manualModeSettings,
  'manual-mode-templates': manualModeTemplates,
  'manual-mode-texts': manualModeTexts,
  'month-assignment': monthAssignment,
  'photo-editor': photoEditor,
  'photo-formats': photoFormats,
  'photo-selection': photoSelection,
  'photobook-overview': photobookOverview,
  photos,
  prices,
  'print-preview': printPreview,
  products,
  'project-lifecycle': projectLifecycle,
  'saved-projects': savedProjects,
  session,
  settings,
  'single-photos': singlePhotos,
  start,
  'structure-editor': structureEditor,
  uploads,
  warnings,
};

/** Joins the areas; a key that stands in two of them is a mistake. */
export function joinTexts(parts: Readonly<Record<string, Texts>>): Texts {
  const joined: Record<string, Text> = {};
  const home = new Map<string, string>();
  for (const [area, texts] of Object.entries(parts)) {
    for (const [key, text] of Object.entries(texts)) {
      const other = home.get(key);
      if (other) throw new Error(`The text ${key} stands in both ${other} and ${area}.`);
      home.set(key, area);
      joined[key] = text;
    }
  }
  return joined;
}

export const allTexts = joinTexts(areas);
