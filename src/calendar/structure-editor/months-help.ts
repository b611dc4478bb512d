import { UserSupportFlags } from '@/core/user-support';
import type { SectionsHelp } from '@/photos/structure-editor/structure-editor-user-support';

export const monthsHelp: SectionsHelp = {
  id: 'calendar-structure-editor',
  shownFlag: UserSupportFlags.CALENDAR_STRUCTURE_EDITOR_USER_SUPPORT_SHOWN,
  explanations: [
    {
      title: 'CALENDAR.STRUCTURE_EDITOR.FTUS.GENERAL_TITLE',
      text: 'CALENDAR.STRUCTURE_EDITOR.FTUS.GENERAL_DESCRIPTION',
      isAboutMoving: true,
    },
    {
      title: 'CALENDAR.STRUCTURE_EDITOR.FTUS.SIMILAR_TITLE',
      text: 'CALENDAR.STRUCTURE_EDITOR.FTUS.SIMILAR_DESCRIPTION',
      showsSimilarPhotos: true,
    },
  ],
};
