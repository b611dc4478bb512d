/** Which links the desktop's side column shows; routes carry it under the key `sidebarMode`. */
export enum SidebarMode {
  PHOTOBOOK_IMAGE_ANALYSIS = 0,
  PHOTOBOOK_IMAGE_ANALYSIS_FINISHED = 1,
  PHOTOBOOK_OVERVIEW = 2,
  SECTION_DESIGN_SETTINGS = 3,
  CALENDAR_OVERVIEW = 4,
  CALENDAR_IMAGE_ANALYSIS = 5,
  CALENDAR_IMAGE_ANALYSIS_FINISHED = 6,
}
