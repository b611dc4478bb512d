import { inject, Injectable } from '@angular/core';
import { ApplyCalendarProjectLayoutQuery } from '@/calendar/project/calendar-layout';
import { newCalendarProject } from '@/calendar/project/calendar-project';
import { CalendarProjectSetupQuery } from '@/calendar/project/calendar-project-setup';
import { CalendarStartDateFinalizer } from '@/calendar/start-date/calendar-start-date-finalizer';
import { assertDefined } from '@/core/util/assertions';
import { DEFAULT_CALENDAR_COLORS } from '@/model/calendar-tables';
import { DEFAULT_DESIGN_COLORS, DEFAULT_DESIGN_SETTINGS } from '@/model/design-settings';
import { isCalendarProduct } from '@/model/project/product';
import { type AddOnOption, newPhotoBookProject } from '@/model/project/project';
import { toProjectLayout } from '@/photobook/design-settings/book-design-settings';
import { ApplyPhotobookProjectLayoutQuery } from '@/photobook/project/photobook-layout';
import type { ProductData } from '@/products/catalogue/product-data';
import { PublicHolidays } from '@/products/holidays/public-holidays';
import { calendarYearLabel } from '@/projects/calendar-year/calendar-year';
import type { PagedProject } from '@/projects/paged-projects/paged-project-query';

const DESIGN = { style: DEFAULT_DESIGN_SETTINGS, color: DEFAULT_DESIGN_COLORS };

/** Books and calendars as the automatic mode makes them without photos, on white pages. */
@Injectable({ providedIn: 'root' })
export class EmptyAutomaticProject {
  private readonly bookLayoutQuery = inject(ApplyPhotobookProjectLayoutQuery);
  private readonly calendarLayoutQuery = inject(ApplyCalendarProjectLayoutQuery);
  private readonly startDateFinalizer = inject(CalendarStartDateFinalizer);
  private readonly setupQuery = inject(CalendarProjectSetupQuery);
  private readonly publicHolidays = inject(PublicHolidays).days;

  /** Answers nothing when the customer does not choose with which month a calendar begins. */
  async create(
    product: ProductData,
    addOns: readonly AddOnOption[],
  ): Promise<PagedProject | undefined> {
    if (!isCalendarProduct(product)) return this.newBook(product, addOns);
    const hasStart = await this.startDateFinalizer.postProductConfiguration(product);
    return hasStart ? this.newCalendar(product, addOns) : undefined;
  }

  private newBook(product: ProductData, addOns: readonly AddOnOption[]): PagedProject {
    const covers = { frontCoverResourceIds: [], backCoverResourceIds: [] };
    const layoutSettings = toProjectLayout({ ...DESIGN, ...covers, title: '' }, product);
    const book = { ...newPhotoBookProject(product.key, addOns), layoutSettings };
    return this.bookLayoutQuery.calculateLayout(book, product);
  }

  private newCalendar(product: ProductData, addOns: readonly AddOnOption[]): PagedProject {
    const [calendarium] = product.calendariums;
    assertDefined(calendarium, `No calendarium found for ${product.key}`);
    const date = this.setupQuery.startDate();
    const calendar = newCalendarProject(product.key, addOns, {
      ...DESIGN,
      title: calendarYearLabel(date),
      date,
      coverImageId: undefined,
      calendarium,
      calendariumStyle: {
        ...DEFAULT_CALENDAR_COLORS,
        backgroundColor: DESIGN.color.backgroundColor,
      },
      holidays: this.publicHolidays(),
      personalDays: [],
    });
    return this.calendarLayoutQuery.calculateLayout(calendar, product);
  }
}
