import assert from 'node:assert/strict';
import { test } from 'node:test';
import { infoOf } from '../tenants.ts';
import { dateTime, longDate } from './layout.ts';
import type { Visit } from './visit.ts';

test('customers read the time of their country, wherever the shop runs', () => {
  process.env['TZ'] = 'America/New_York';
  const visit = { tenant: { info: infoOf('AT') } } as Visit;
  const justAfterMidnight = new Date('2027-06-30T22:05:00Z');
  assert.equal(longDate(visit, justAfterMidnight), '1. Juli 2027');
  assert.match(dateTime(visit, justAfterMidnight), /^1\. Juli 2027 .*00:05$/);
});
