import { UserSupportFlags } from '@/core/user-support';
import type { SectionsHelp } from '@/photos/structure-editor/structure-editor-user-support';

export const chapterHelp: SectionsHelp = {
  id: 'photobook-structure-editor',
  shownFlag: UserSupportFlags.STRUCTURE_EDITOR_USER_SUPPORT_SHOWN,
  explanations: [
    {
      title: 'STRUCTURE_EDITOR_SUPPORT.GENERAL_TITLE',
      text: 'STRUCTURE_EDITOR_SUPPORT.GENERAL_DESCRIPTION',
      isAboutMoving: true,
    },
    {
      title: 'STRUCTURE_EDITOR_SUPPORT.SIMILAR_TITLE',
      text: 'STRUCTURE_EDITOR_SUPPORT.SIMILAR_DESCRIPTION',
      showsSimilarPhotos: true,
    },
    {
      text: 'STRUCTURE_EDITOR_SUPPORT.CHAPTER_MARKER_DESCRIPTION',
      selector: '[data-ftus-photobook-structure-editor-section-marker=true]',
    },
    {
      text: 'STRUCTURE_EDITOR_SUPPORT.EDIT_DESCRIPTION',
      selector: '[data-ftus-photobook-structure-editor-edit=true]',
    },
  ],
};
