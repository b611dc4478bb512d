import type { FrontendProject, PhotoBookProject } from './project';
import { ProjectType, type DesignerMode } from './project-kinds';
import type {
  BookProjectModel,
  CalendarProjectModel,
  PageBasedCapableModel,
  PageBasedProjectModel,
  PhotosProjectModel,
  ProjectModel,
  StoredPrint,
} from './stored-project';

export function isBookProjectModel(project: ProjectModel): project is BookProjectModel {
  return project.type === 'book';
}

export function isCalendarProjectModel(project: ProjectModel): project is CalendarProjectModel {
  return project.type === 'calendar';
}

export function isPhotosProjectModel(project: ProjectModel): project is PhotosProjectModel {
  return project.type === 'photos';
}

/** Whether the customer orders it, and not only keeps it in the project. */
export function isPrinted({ isSelected, resource }: StoredPrint): boolean {
  return isSelected && resource.isSelected;
}

export function isPageBasedProjectModel(project: ProjectModel): project is PageBasedProjectModel {
  return project.type === 'page-based';
}

export function isBookOrCalendarModel(
  project: ProjectModel,
): project is BookProjectModel | CalendarProjectModel {
  return isBookProjectModel(project) || isCalendarProjectModel(project);
}

export function isPageBasedCapableModel(project: ProjectModel): project is PageBasedCapableModel {
  return isBookOrCalendarModel(project) || isPageBasedProjectModel(project);
}

interface Designed {
  readonly designerMode: DesignerMode;
}

export function isManualModeProject(project: Designed): boolean {
  return project.designerMode === 'MANUAL';
}

export function isAutomaticModeProject(project: Designed): boolean {
  return project.designerMode === 'AUTOMATIC';
}

export function isPhotoBookProject(project: FrontendProject): project is PhotoBookProject {
  return project.projectType === ProjectType.PHOTOBOOK;
}

export function isBookOrCalendarProject(project: Pick<FrontendProject, 'projectType'>): boolean {
  const { projectType } = project;
  return projectType === ProjectType.PHOTOBOOK || projectType === ProjectType.CALENDAR;
}
