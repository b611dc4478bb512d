import { closeSheet } from '../sheet/sheet';
import { sheetRoot } from '../sheet/sheet-host';
import { notePartMissing } from './missing-parts';

const isQuestionOpen = () => sheetRoot().querySelector('dialog')?.open === true;

afterAll(() => document.querySelector('device-sheet')?.remove());

it('offers none when the line is back and the part comes', async () => {
  vi.spyOn(window, 'fetch').mockImplementation(async () => new Response());
  const failure = 'Failed to fetch dynamically imported module: data:text/javascript,';
  await notePartMissing(failure);
  expect(await notePartMissing(failure)).toBe(false);
});

it('offers a new start only when a part fails again although the server is there', async () => {
  const server = vi.spyOn(window, 'fetch').mockImplementation(async () => new Response());
  expect(await notePartMissing('preview')).toBe(false);
  expect(await notePartMissing('designer')).toBe(false);
  server.mockRejectedValueOnce(new TypeError('no line'));
  expect(await notePartMissing('preview')).toBe(false);

  expect(await notePartMissing('preview')).toBe(true);
  await vi.waitFor(() => expect(isQuestionOpen()).toBe(true));
  closeSheet();
});
