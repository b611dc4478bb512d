import {
  afterNextRender,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  Injector,
  input,
  runInInjectionContext,
  signal,
  viewChild,
} from '@angular/core';
import { followPixelRatio } from '@/core/dom/pixel-ratio';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { Scene, type SceneConfig, type SceneTool } from './scene';
import type { AnyNode } from './scene-node';

/** What a tool that zooms scrolls with: the content gives the container its range. */
export interface ScrollSurface {
  readonly scrollContainer: HTMLElement;
  readonly expandableContainer: HTMLElement;
}

export interface CanvasConfig {
  readonly components: SceneConfig['components'];
  /** Called once. */
  readonly tools: (surface: ScrollSurface) => readonly SceneTool[];
}

/** Shows a page designed by hand, as large as there is room. What stands in it lies over the page. */
@Component({
  selector: 'lv-manual-mode-canvas',
  template: `
    <div #scrollContainer class="scroll-container"><div #expandableContainer></div></div>
    <div
      #stageContainer
      class="stage-container"
      [style.--scroll-bar.px]="scrollBar()"
      [class.pixelated]="disableImageSmoothing()"
      [attr.data-cy]="dataCy()"
    ></div>
    <ng-content />
  `,
  styleUrl: './manual-mode-canvas.css',
})
export class ManualModeCanvasComponent {
  readonly nodes = input.required<ReadonlyMap<string, AnyNode>>();
  readonly shownNode = input.required<string | undefined>();
  readonly config = input.required<CanvasConfig>();
  readonly dataCy = input<string>();

  private readonly platform = inject(PlatformInformationService);
  protected readonly disableImageSmoothing = signal(this.shouldDisableImageSmoothing());

  /** Many devices draw theirs over the page, and leave it the whole canvas. */
  protected readonly scrollBar = signal(0);

  private readonly stageContainer =
    viewChild.required<ElementRef<HTMLDivElement>>('stageContainer');
  private readonly scrollContainer = viewChild.required<ElementRef<HTMLElement>>('scrollContainer');
  private readonly expandableContainer =
    viewChild.required<ElementRef<HTMLElement>>('expandableContainer');

  constructor() {
    const injector = inject(Injector);
    const stopFollowing = followPixelRatio(() =>
      this.disableImageSmoothing.set(this.shouldDisableImageSmoothing()),
    );
    inject(DestroyRef).onDestroy(stopFollowing);
    afterNextRender(() => runInInjectionContext(injector, () => this.createScene()));
  }

  /** Where a pixel of the canvas is one of the screen, smoothing would only blur it. */
  private shouldDisableImageSmoothing(): boolean {
    if (!Number.isInteger(devicePixelRatio)) return false;
    const isNative = this.platform.isDesktopNative() || this.platform.isMobileNative();
    return isNative || 'transferControlToOffscreen' in HTMLCanvasElement.prototype;
  }

  private createScene(): Scene {
    const { components, tools } = this.config();
    const { offsetWidth, clientWidth } = this.scrollContainer().nativeElement;
    this.scrollBar.set(offsetWidth - clientWidth);
    return new Scene({
      nodes: this.nodes,
      shownNode: this.shownNode,
      components,
      tools: tools({
        scrollContainer: this.scrollContainer().nativeElement,
        expandableContainer: this.expandableContainer().nativeElement,
      }),
      container: this.stageContainer().nativeElement,
    });
  }
}
