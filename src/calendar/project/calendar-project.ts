import type { Day } from '@/core/util/dates';
import { monthAfterStart } from '@/model/calendar-tables';
import type { Section } from '@/model/project/layout';
import { LibraryVisibility } from '@/model/project/library';
import { type AddOnOption, type FrontendProject, newProjectBase } from '@/model/project/project';
import { ProjectType } from '@/model/project/project-kinds';
import type { PagedProject } from '@/projects/paged-projects/paged-project-query';
import type { CalendarDesignSettings } from '../design-settings/calendar-design-settings';

/** Each of its twelve sections is a month. */
export interface CalendarProject extends PagedProject {
  readonly projectType: ProjectType.CALENDAR;
  readonly designSettings: CalendarDesignSettings;
}

export function newCalendarProject(
  productKey: string,
  selectedAddOns: readonly AddOnOption[],
  designSettings: CalendarDesignSettings,
): CalendarProject {
  return {
    ...newProjectBase({ projectType: ProjectType.CALENDAR, productKey, selectedAddOns }),
    designSettings,
    library: [],
    sections: [],
    libraryVisibility: LibraryVisibility.SHOW_ALL_IMAGES,
  };
}

export function isCalendarFrontendProject(project: FrontendProject): project is CalendarProject {
  return project.projectType === ProjectType.CALENDAR;
}

/** The sections as the months that follow each other from the start. */
export function withMonthDates(sections: readonly Section[], startDate: Day): readonly Section[] {
  return sections.map((section, index) => {
    const date = monthAfterStart(index, startDate);
    return section.date === date ? section : { ...section, date };
  });
}
