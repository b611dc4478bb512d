import { type Border, BorderType, noBorder } from '@/model/image-placement';
import { combinedBorder, commonBorder } from './combined-borders';

const plain = (width: number, color: string): Border => ({ type: BorderType.SIMPLE, width, color });
const designed = (borderBundleId: string): Border => ({
  type: BorderType.COMPLEX,
  width: 1,
  color: '',
  borderBundleId,
});
const removed: Border = { type: BorderType.NONE, width: 3, color: 'red' };

it.each<[string, readonly Border[], Border | undefined, Border | undefined]>([
  ['no photos', [], undefined, undefined],
  ['the same border', [plain(3, 'red'), plain(3, 'red')], plain(3, 'red'), plain(3, 'red')],
  ['other widths', [plain(1, 'red'), plain(5, 'red')], plain(3, 'red'), plain(0, 'red')],
  ['other colours', [plain(1, 'red'), plain(1, 'blue')], plain(1, '#000000'), plain(1, '')],
  ['none and a plain one', [noBorder, plain(5, 'red')], plain(5, 'red'), plain(5, 'red')],
  ['none', [removed, noBorder], noBorder, noBorder],
  ['one design', [designed('torn'), designed('torn')], designed('torn'), designed('torn')],
  ['two designs', [designed('torn'), designed('lace')], undefined, undefined],
  ['none and a design', [noBorder, designed('torn')], undefined, undefined],
  ['a plain one and a design', [plain(3, 'red'), designed('torn')], undefined, undefined],
])('photos with %s', (_, borders, combined, common) => {
  expect(combinedBorder(borders)).toEqual(combined);
  expect(commonBorder(borders)).toEqual(common);
});
