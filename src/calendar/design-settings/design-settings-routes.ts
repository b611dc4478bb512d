import type { Routes } from '@angular/router';
import { ScreensWithWebSidebar } from '@/dashboard/web-sidebar/screens-with-web-sidebar';
import { customDesignRoutes } from '@/projects/design-settings/design-routes';
import { projectDesignRoutes } from '@/projects/design-settings/project-design-routes';
import { CalendarCustomColors } from './calendar-custom-colors';
import { CalendarDesignForm } from './calendar-design-form';
import { EditedCalendarDesignActions } from './edited-calendar-design-actions';
import { EditedCalendarDesignQuery } from './edited-calendar-design-query';

const customDesign = customDesignRoutes({
  styleTexts: {
    title: 'CALENDAR.DESIGN.STYLES.MY_STYLE.TITLE',
    description: 'CALENDAR.DESIGN.STYLES.MY_STYLE.DESCRIPTION',
    headings: {
      font: 'CALENDAR.DESIGN.STYLES.MY_STYLE.SECTION.FONT',
      spaceBetweenImages: 'CALENDAR.DESIGN.STYLES.MY_STYLE.SECTION.SPACE_BETW_IMGS',
      borderThickness: 'CALENDAR.DESIGN.STYLES.MY_STYLE.SECTION.FRAME',
    },
  },
  colors: CalendarCustomColors,
});

export const designSettingsRoutes: Routes = [
  {
    path: '',
    component: ScreensWithWebSidebar,
    children: projectDesignRoutes({
      query: EditedCalendarDesignQuery,
      actions: EditedCalendarDesignActions,
      form: CalendarDesignForm,
      customDesign,
    }),
  },
];
