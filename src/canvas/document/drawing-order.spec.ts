import { CalendarSettingId } from '@/model/calendar-tables';
import { sampleNode } from '../testing/sample-page';
import { inDrawingOrder } from './drawing-order';

type Box = Parameters<typeof sampleNode>[1];

const sticker = (id: string, box: Box, zIndex: number) =>
  sampleNode(id, box, { type: 'clipart-resource' }, { zIndex });
const month = (zIndex: number, paper = '#ffffff') => {
  const userSpecifiedSettings = [{ id: CalendarSettingId.BackgroundColor, value: paper }];
  const custom = { type: 'calendarium-v2', userSpecifiedSettings };
  return sampleNode('month', [0, 100, 180, 100], custom, { zIndex });
};

const orderOf = (...nodes: Parameters<typeof inDrawingOrder>[0]) =>
  inDrawingOrder(nodes)
    .toSorted((a, b) => a.common.zIndex - b.common.zIndex)
    .map(({ id }) => id);

it('draws things over the month on which they lie, in the order that the customer gave them', () => {
  const birthday = sticker('birthday', [20, 120, 30, 30], 5);
  const heart = sticker('heart', [30, 130, 30, 30], -2);
  const atEdge = sticker('at the edge', [-10, 150, 30, 30], 4);
  const elsewhere = sticker('elsewhere', [0, 0, 30, 30], 9);
  const nodes = [birthday, month(Number.MAX_SAFE_INTEGER), heart, atEdge, elsewhere];
  expect(orderOf(...nodes)).toEqual(['elsewhere', 'month', 'heart', 'at the edge', 'birthday']);
  expect(inDrawingOrder(nodes)[0]).toBe(inDrawingOrder(nodes)[0]);
});

it('lets nothing hide the days that only looks out from behind the month, or frames it', () => {
  const cat = sticker('cat', [20, 60, 30, 60], 1);
  const frame = sticker('frame', [-5, 95, 190, 110], 2);
  const nodes = [cat, frame, month(Number.MAX_SAFE_INTEGER)];
  expect(orderOf(...nodes)).toEqual(['cat', 'frame', 'month']);
});

it('leaves a photo behind the days that is seen through their month', () => {
  const photo = sticker('photo', [5, 105, 170, 90], 1);
  const nodes = [photo, month(Number.MAX_SAFE_INTEGER, '#00000000')];
  expect(orderOf(...nodes)).toEqual(['photo', 'month']);
});
