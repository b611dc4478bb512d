import { TestBed } from '@angular/core/testing';
import { seededRandom } from '@/core/testing/seeded-random';
import type { Day } from '@/core/util/dates';
import { yearMonthDate } from '@/model/calendar-tables';
import type { AddOnOption } from '@/model/project/project';
import { AddOnType } from '@/products/add-ons/add-on-option-store';
import { TemporaryAddOnsActions } from '@/products/add-ons/temporary-add-ons';
import { ProductGroupRepository } from '@/products/catalogue/product-group-repository';
import { ProductOnShow } from '@/products/configuration/product-on-show';
import { ComingProduct } from '@/products/selection/coming-product';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import {
  newAddOnOption,
  newCatalogue,
  newCategory,
  newGroup,
} from '@/products/testing/catalogue-fixture';
import { calendarYearLabel } from '@/projects/calendar-year/calendar-year';
import { newPhotos } from '@/projects/testing/paged-project-device';
import { EditedCalendarDesignActions } from '../design-settings/edited-calendar-design-actions';
import { CalendarProjectSetupQuery } from '../project/calendar-project-setup';
import { CalendarStartDateFinalizer } from '../start-date/calendar-start-date-finalizer';
import { CalendarStartDateDialogComponent } from '../start-date/start-date-dialog';
import { calendar, currentCalendar, newCalendarDevice } from '../testing/calendar-device';
import { CalendarProjectCreator } from './calendar-project-creator';

const gold = newAddOnOption('GOLD');
const type = AddOnType.RaisedPrintAddOn;
const raisedPrint = { type, options: [{ productKey: gold.productKey, type }] };
const papers = ['MATT', 'SILK'].map((key) => ({ ...calendar, key, addOns: [raisedPrint] }));
const device = newCalendarDevice(
  papers,
  newCatalogue({
    products: papers,
    addOnOptions: [gold],
    productGroups: [newGroup('YEAR', ['MATT', 'SILK'])],
    rootCategory: newCategory('Root', ['YEAR']),
  }),
);

/** Goes back and forth between the page of a calendar and its design, until there is one. */
class UndecidedCustomer {
  private readonly random;
  /** The last choice of each kind. */
  private paper = calendar;
  private addOns: readonly AddOnOption[] = [];
  private date: Day = '';
  private title: string | undefined;

  constructor(seed: number) {
    this.random = seededRandom(seed);
  }

  async order(): Promise<void> {
    for (let visits = 1 + this.random.below(4); visits > 0; visits--) {
      this.configure();
      await this.beginAnalysis();
      for (let looks = this.random.below(4); looks > 0; looks--) this.design();
      const monthsForPhotos = TestBed.inject(CalendarProjectSetupQuery).startDate();
      expect(monthsForPhotos).toEqual(this.date);
    }
    const addons = TestBed.inject(SelectedProductQuery).selectedAddOns();
    const request = { product: this.paper, addons, resources: newPhotos(12), withAi: true };
    await TestBed.inject(CalendarProjectCreator).createProject(request);
    const { selectedAddOns, designSettings } = currentCalendar();
    expect(selectedAddOns).toEqual(this.addOns);
    const { date, title = calendarYearLabel(date) } = this;
    expect(designSettings).toMatchObject({ date, title });
  }

  private configure(): void {
    const onShow = TestBed.runInInjectionContext(() => new ProductOnShow());
    const productGroup = TestBed.inject(ProductGroupRepository).getProductGroup('YEAR');
    const show = (product: typeof calendar) => {
      onShow.show({ productGroup, product });
      if (product !== this.paper) this.addOns = [];
      this.paper = product;
    };
    show(this.paper === calendar ? this.random.pick(papers) : this.paper);
    for (let changes = this.random.below(4); changes > 0; changes--) {
      this.random.pick([
        () => show(this.random.pick(papers)),
        () => {
          const [entry] = onShow.addOns();
          if (entry) onShow.chooseAddOnOption(entry.addOnGroup, this.chooseRaisedPrint());
        },
      ])();
    }
    const chosen = onShow.addOns().flatMap(({ selectedAddOnOption }) => selectedAddOnOption ?? []);
    expect(chosen).toEqual(this.addOns);
    TestBed.inject(ComingProduct).design(this.paper, chosen);
  }

  private async beginAnalysis(): Promise<void> {
    device.dialogs.expect(CalendarStartDateDialogComponent, () => this.chooseDate());
    await TestBed.inject(CalendarStartDateFinalizer).postProductConfiguration(this.paper);
    TestBed.inject(CalendarProjectCreator).initializeAnalysisDesignSettings();
  }

  private design(): void {
    const actions = TestBed.inject(EditedCalendarDesignActions);
    const { addOns, date, title } = this;
    actions.loadDataFromStore(true);
    for (let changes = this.random.below(4); changes > 0; changes--) {
      this.random.pick([
        () => actions.setDate(this.chooseDate()),
        () => actions.setTitle((this.title = this.random.pick(['Our year', 'For Granny']))),
        () =>
          TestBed.inject(TemporaryAddOnsActions).setSelectedRaisedPrintOption(
            this.chooseRaisedPrint(),
          ),
      ])();
    }
    if (this.random.below(3) === 0) {
      actions.discardChanges();
      Object.assign(this, { addOns, date, title });
    }
    actions.persistIfNotInAnalysisMode();
  }

  private chooseRaisedPrint(): AddOnOption | undefined {
    this.addOns = this.random.pick([[], [gold]]);
    return this.addOns[0];
  }

  private chooseDate(): Day {
    this.date = yearMonthDate(2027 + this.random.below(3), this.random.below(12));
    return this.date;
  }
}

it.each(Array.from({ length: 12 }, (_, seed) => seed))(
  'a new calendar has the last choice of each kind (seed %i)',
  async (seed) => {
    await device.start();
    await new UndecidedCustomer(seed).order();
  },
);
