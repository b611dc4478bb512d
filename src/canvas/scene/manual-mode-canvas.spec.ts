import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { manualModeNodeComponents } from '../nodes/manual-mode-node-components';
import { sampleColor, samplePage } from '../testing/sample-page';
import { fitTool } from '../tools/fit-tool';
import { type CanvasConfig, ManualModeCanvasComponent } from './manual-mode-canvas';
import type { Scene } from './scene';

const page = samplePage(sampleColor('red', [0, 0, 80, 60], 'red'));

@Component({
  template: `
    <div [style]="{ width: width() + 'px', height: '800px' }">
      <lv-manual-mode-canvas [nodes]="nodes" [shownNode]="'page'" [config]="config" />
    </div>
  `,
  imports: [ManualModeCanvasComponent],
})
class Host {
  readonly width = signal(500);
  readonly nodes = page;
  scene: Scene | undefined;
  readonly config: CanvasConfig = {
    components: manualModeNodeComponents(),
    tools: () => [
      fitTool({ kind: 'page', margin: 20 }),
      (scene) => {
        this.scene = scene;
        return undefined;
      },
    ],
  };
}

describe('lv-manual-mode-canvas', () => {
  it('keeps the page as large as there is room, until the screen is left', async () => {
    TestBed.configureTestingModule({
      providers: [
        { provide: PlatformInformationService, useValue: { isDesktopNative: () => true } },
      ],
    });
    const fixture = TestBed.createComponent(Host);
    await fixture.whenStable();
    const { scene } = fixture.componentInstance;
    const pageWidth = () => scene?.sceneNodes().get('page')?.group.getClientRect().width ?? 0;
    const room = () => (scene?.stage.container().clientWidth ?? 0) - 40;
    await expect.poll(pageWidth).toBeCloseTo(room());
    const before = room();
    fixture.componentInstance.width.set(300);
    await expect.poll(pageWidth).toBeCloseTo(before - 200);
    fixture.destroy();
    expect(scene?.sceneNodes().size).toBe(0);
    expect(scene?.stage.getLayers()).toEqual([]);
  });
});
