import { TestBed } from '@angular/core/testing';
import { isValid } from 'date-fns';
import { EuropeanDateAdapter } from './date-adapter';

const year2027 = { earliest: new Date(2027, 0, 1), latest: new Date(2027, 11, 31) };
const fromMarch = { earliest: new Date(2027, 2, 1), latest: new Date(2028, 1, 29) };

it.each([
  { typed: '24.12.', date: new Date(2026, 11, 24) },
  { typed: '3.1.', date: new Date(2027, 0, 3) },
  { typed: '29.2.', date: new Date(2024, 1, 29) },
  { typed: '24.12.', bounds: year2027, date: new Date(2027, 11, 24) },
  { typed: '29.2.', bounds: year2027, date: undefined },
  { typed: '29.2.', bounds: fromMarch, date: new Date(2028, 1, 29) },
])('on 3 January 2027 "$typed" is $date with bounds $bounds', ({ typed, bounds, date }) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 0, 3, 12) });
  onTestFinished(() => void vi.useRealTimers());
  TestBed.configureTestingModule({ providers: [EuropeanDateAdapter] });
  const read = TestBed.inject(EuropeanDateAdapter).parse(typed, bounds);
  expect(read && isValid(read) ? read : undefined).toEqual(date);
});
