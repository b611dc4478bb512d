import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';
import { WarningType } from '@/model/project-warnings';
import { ImageService } from '@/photos/images/image-service';
import { FileExistsValidator } from '@/projects/warnings/file-exists-validator';
import { FontMetadataStore } from '@/resources/fonts/font-metadata-store';
import { PortalService } from '@/ui/portal/portal-service';
import type { ManualModeData } from '../document/state';
import { newDocument, photoNode, textNode } from '../testing/documents';
import { book, poster } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { ManualModeWarningPersistor } from '../view/warning-settings';
import { ManualModeWarningsSource } from './manual-mode-warnings-source';

const photos = [photoNode('photo', 'lake')];

/** What each warning is about, and what it says. */
async function warningsOf(document: ManualModeData, prepare = () => {}) {
  openDocument(document, [
    { provide: FileExistsValidator, useValue: { checkForFileNotFoundWarnings$: () => of([]) } },
    { provide: ImageService, useValue: {} },
    { provide: PortalService, useValue: {} },
  ]);
  TestBed.inject(FontMetadataStore).update({ fonts: [], loading: false });
  prepare();
  const source = TestBed.inject(ManualModeWarningsSource);
  const warnings = await firstValueFrom(source.warningsForProjectWithId$('project', true));
  // The sample products do not say where things may lie without a warning.
  const unplaced = [WarningType.PLACEMENT_HINDERS_RENDERING];
  const others = warnings.filter(({ warning }) => !unplaced.includes(warning));
  return others.map((warning) => {
    const place = 'pageIndex' in warning ? warning.pageIndex : Object.values(warning)[2];
    return `${WarningType[warning.warning]} ${place}`;
  });
}

it('customers are told of empty pages, but not of those they have just added', async () => {
  const document = newDocument(book, [photos]);
  expect(await warningsOf(document)).toEqual(['EMPTY_PAGE 1', 'EMPTY_PAGE 2']);
  TestBed.resetTestingModule();
  const ignoreLast = () =>
    TestBed.inject(ManualModeWarningPersistor).addEmptyPageIdsToIgnore(['page-2']);
  expect(await warningsOf(document, ignoreLast)).toEqual(['EMPTY_PAGE 1']);
});

it('customers are told of empty frames once they have ordered', async () => {
  const document = newDocument(poster, [[photoNode('frame')]]);
  expect(await warningsOf(document)).toEqual([]);
  TestBed.resetTestingModule();
  const order = () =>
    TestBed.inject(ManualModeWarningPersistor).setCheckForEmptyPlaceholderWarnings(true);
  expect(await warningsOf(document, order)).toEqual(['IMAGE_PLACEHOLDER_EMPTY frame']);
});

it('customers are told of fonts that cannot be printed raised, where there are letters', async () => {
  const raised = (id: string, letters: string) => {
    const text = textNode(id, '', {}, ['RaisedPrintAddOn']);
    const content = `<p style="font-family: serif">${letters}</p>`;
    return { ...text, custom: { ...text.custom, content } };
  };
  expect(
    await warningsOf(newDocument(poster, [[raised('text', 'a'), raised('empty', '')]])),
  ).toEqual(['RAISED_PRINT_UNSUPPORTED_FONT_FAMILY text']);
});
