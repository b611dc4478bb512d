import { EnvironmentInjector, runInInjectionContext, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { renderStateToImage } from '@/canvas/scene/scene-picture';
import { fitTool } from '@/canvas/tools/fit-tool';
import { loadImageElement } from '@/core/dom/images';
import type { Size } from '@/core/geometry/geometry';
import { projectNodeComponents } from '../document/node-components';
import { ManualModeQuery } from '../document/query';

/** A page of the open document as the designer shows it. */
export async function seenPage(index: number, size: Size): Promise<HTMLImageElement> {
  const injector = TestBed.inject(EnvironmentInjector);
  const query = TestBed.inject(ManualModeQuery);
  const { dataURL } = await renderStateToImage(
    injector,
    {
      nodes: query.nodes,
      shownNode: signal(query.persistedData().app.pages[index] ?? ''),
      components: runInInjectionContext(injector, () => projectNodeComponents()),
      tools: [fitTool({ kind: 'page' })],
    },
    { size, mimeType: 'image/png' },
  );
  return loadImageElement(dataURL);
}
