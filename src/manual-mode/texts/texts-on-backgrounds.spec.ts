import { TestBed } from '@angular/core/testing';
import { isTextNode } from '@/canvas/document/node-kinds';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { PX } from '@/core/geometry/units';
import { PortalService } from '@/ui/portal/portal-service';
import { ApplyColorPageBackgroundAction } from '../actions/backgrounds/apply-background-actions';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeHistory } from '../document/history';
import type { TextFeature } from '../document/metadata';
import { placedAt } from '../document/node-changes';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';
import { at, backgroundNode, newDocument, newNode } from '../testing/documents';
import { poster } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { colorsOf } from './readable-text';
import { TextsOnBackgrounds } from './texts-on-backgrounds';

/** As the editor writes it, whose paragraphs have a colour of their own. */
const line = (id: string, color: string, centerY: number) => {
  const content = `<p style="color: #000000"><span style="color: ${color}">Sommer</span></p>`;
  const data = { type: 'rich-text-resource', content, addons: [] } as const;
  return newNode(id, data, { position: at(100, centerY, 160, 20) });
};

/** Two lines of different colours on white paper. */
function open(text?: TextFeature): void {
  const lines = [line('plain', text?.textColor ?? '#000000', 40), line('golden', '#8a6d1f', 80)];
  const document = newDocument(poster, [[backgroundNode('paper', '#ffffff'), ...lines]]);
  const metadata = {
    ...document.app.metadata,
    enabledFeatures: ['BACKGROUND'],
    featureData: { text },
  };
  openDocument({ ...document, app: { ...document.app, metadata } }, [
    { provide: PortalService, useValue: { openDialog: () => Promise.resolve() } },
  ]);
}

async function paint(color: string): Promise<void> {
  await TestBed.inject(UserActionRunner).run(
    TestBed.inject(ApplyColorPageBackgroundAction),
    { source: AnalyticsEventSource.SIDEBAR },
    { color, position: 'Full', opacity: 1 },
  );
}

const colors = () =>
  [...TestBed.inject(ManualModeQuery).nodes().values()].filter(isTextNode).flatMap(colorsOf);

it('writes in white once the page is dark, in one step with that, and in black again', async () => {
  open();
  const before = TestBed.inject(ManualModeQuery).persistedData();
  await paint('#22282b');
  expect(colors()).toEqual(['#ffffff', '#8a6d1f']);
  const history = TestBed.inject(ManualModeHistory);
  history.undo();
  expect(TestBed.inject(ManualModeQuery).persistedData()).toEqual(before);
  history.redo();
  expect(colors()).toEqual(['#ffffff', '#8a6d1f']);
  await paint('#e0d0c0');
  expect(colors()).toEqual(['#000000', '#8a6d1f']);
});

it('does not miss what changes while it still looks', async () => {
  open();
  const textsOnBackgrounds = TestBed.inject(TextsOnBackgrounds);
  const show = (color: string) => {
    const paper = placedAt(backgroundNode('paper', color), at(100, 100, 200, 200));
    TestBed.inject(ManualModePersistor).updateNodes([paper]);
  };
  show('#e0d0c0');
  const following = textsOnBackgrounds.follow();
  show('#22282b');
  await following;
  await textsOnBackgrounds.follow();
  expect(colors()).toEqual(['#ffffff', '#8a6d1f']);
});

it('leaves texts in the colour that the customer has chosen for all of them', async () => {
  open({ textColor: '#303060', fontSize: PX(20) });
  await paint('#22282b');
  expect(colors()).toEqual(['#303060', '#8a6d1f']);
});
