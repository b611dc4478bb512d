import { TestBed } from '@angular/core/testing';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { ToastService } from '@/ui/toast/toast-service';
import { ManualModeHistory } from '../document/history';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';
import { backgroundNode, posterDocument } from '../testing/documents';
import { openDocument } from '../testing/open-document';
import { ManualModeCustomColorsAction } from './manual-mode-custom-colors-action';

it('keeps the latest 20 colours, each once, also when steps are undone', () => {
  const translateAndDisplayMessage = vi.fn();
  openDocument(posterDocument, [
    { provide: ToastService, useValue: { translateAndDisplayMessage } },
  ]);
  const event = { source: AnalyticsEventSource.COLOR_PICKER };
  const add = (color: string) =>
    TestBed.inject(ManualModeCustomColorsAction).__execute(event, { color });
  const colors = Array.from({ length: 21 }, (_, index) => `#abcd${index + 10}`);
  TestBed.inject(ManualModeHistory).step(() =>
    TestBed.inject(ManualModePersistor).updateNodes([backgroundNode('white', '#111111')]),
  );
  for (const color of colors) add(color.toUpperCase());
  add('#ABCD30');
  expect(translateAndDisplayMessage).toHaveBeenLastCalledWith(
    'COLORS.MY_COLORS.COLOR_ALREADY_EXISTS',
  );
  TestBed.inject(ManualModeHistory).undo();
  const { customColors } = TestBed.inject(ManualModeQuery).metadata();
  expect(customColors).toEqual(colors.slice(1).toReversed());
});
