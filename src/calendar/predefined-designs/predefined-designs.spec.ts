import { TestBed } from '@angular/core/testing';
import { DEFAULT_CALENDAR_COLORS } from '@/model/calendar-tables';
import {
  DEFAULT_DESIGN_COLORS,
  DEFAULT_DESIGN_SETTINGS,
  DesignFont,
} from '@/model/design-settings';
import { PublicHolidays } from '@/products/holidays/public-holidays';
import { newCatalogue } from '@/products/testing/catalogue-fixture';
import { startProducts } from '@/products/testing/start-products';
import { asCalendarStyle } from '../design-settings/calendar-design-settings';
import { CalendarPredefinedDesignSettingsQuery } from './calendar-predefined-design-settings';
import { CalendarPredefinedDesignSettingsActions } from './calendar-predefined-design-settings-actions';

const style = asCalendarStyle({ ...DEFAULT_DESIGN_SETTINGS, font: DesignFont.handwriting });
const previewImageResourceId = 'calm';
const holidays = {
  'holidays.AT.de_AT': { HOLIDAY: { NEW_YEAR: 'Neujahr' } },
  'holidays-AT': [
    { name: 'AT', holidays: { all: { NEW_YEAR: '2027-01-01', SOON: 'to be announced' } } },
  ],
};

it('calendars get what can be read of the shop’s offer, and the rest the next time', async () => {
  const { resources } = await startProducts({
    catalogue: newCatalogue(),
    otherResources: {
      'predefined-calendar-styles': [
        { style: { ...style, font: 'FONTS.NEW' }, previewImageResourceId },
        { style, previewImageResourceId },
      ],
    },
  });
  const query = TestBed.inject(CalendarPredefinedDesignSettingsQuery);
  const actions = TestBed.inject(CalendarPredefinedDesignSettingsActions);
  await actions.loadResources();
  expect(query.getValue()).toEqual({
    styles: [{ style, previewImage: '/calm.svg' }],
    colors: [],
  });
  expect(query.defaultColors()).toEqual({
    project: DEFAULT_DESIGN_COLORS,
    calendarium: DEFAULT_CALENDAR_COLORS,
  });

  for (const [id, content] of Object.entries(holidays)) resources.set(id, content);
  await actions.loadResources();
  expect(TestBed.inject(PublicHolidays).days()).toMatchObject([{ description: 'Neujahr' }]);
});
