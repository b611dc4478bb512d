import { TestBed } from '@angular/core/testing';
import { isSimpleTextResource } from '@/core/resource-kinds';
import { ProductAddOnOptionsActions } from '@/products/add-ons/add-on-option-store';
import { newAddOnOption } from '@/products/testing/catalogue-fixture';
import { calendar, createCalendar, newCalendarDevice } from '../testing/calendar-device';
import { CalendarPagesQuery } from './calendar-pages-query';

it('shows a raised title in the colour of its print', async () => {
  const options = [{ productKey: 'GOLD', type: 'RaisedPrintAddOn' }];
  const product = { ...calendar, addOns: [{ type: 'RaisedPrintAddOn', options }] };
  await newCalendarDevice([product]).start();
  const gold = newAddOnOption('GOLD', { color: '#b58d3d' });
  TestBed.inject(ProductAddOnOptionsActions).setup([gold]);
  await createCalendar({ product, addons: [gold] });

  const [cover] = TestBed.inject(CalendarPagesQuery).pages();
  const colors = [...(cover?.designRegions[0]?.resources.values() ?? [])]
    .map(({ resource }) => resource)
    .filter(isSimpleTextResource)
    .map(({ fontColor }) => fontColor);
  expect(colors).toEqual(['#b58d3d']);
});
