import {
  afterNextRender,
  computed,
  createEnvironmentInjector,
  DestroyRef,
  EnvironmentInjector,
  inject,
  type Signal,
  signal,
} from '@angular/core';
import { Konva } from 'konva/lib/Global';
import { Stage } from 'konva/lib/Stage';
import { debounce } from '@/core/async/timing';
import { followPixelRatio } from '@/core/dom/pixel-ratio';
import type { Size } from '@/core/geometry/geometry';
import { NodeLayer } from './node-layer';
import type { AnyNode, NodeComponent, SceneNode } from './scene-node';
import { showNodes } from './show-nodes';

/**
 * Lets the customer do something with what a scene shows. Called once for each scene, where
 * `inject`, `effect` and `DestroyRef` work; they end with the scene.
 */
export type SceneTool = (scene: Scene) => NodeTool | undefined;

/** What a tool does with single nodes. */
export interface NodeTool {
  readonly kinds: readonly string[] | 'all';
  /** Called once for each node, after its component and in the same context. */
  join(sceneNode: SceneNode): void;
}

export interface SceneConfig {
  readonly nodes: Signal<ReadonlyMap<string, AnyNode>>;
  /** The id of the node that is shown, with all that lies on it. */
  readonly shownNode: Signal<string | undefined>;
  /** By the kinds of nodes. Other kinds are not shown. */
  readonly components: Readonly<Partial<Record<string, NodeComponent>>>;
  readonly tools: readonly SceneTool[];
  /** Where the scene is seen, as large as this. Without one it stays off screen. */
  readonly container?: HTMLDivElement;
}

const VIEW_RESTS_AFTER = 250;

/**
 * Shows a part of a document and follows its changes. Made in an injection context, it ends with
 * that.
 */
export class Scene {
  readonly stage: Stage;
  /** Holds the nodes. Tools that show something above all of them add layers of their own. */
  readonly layer = new NodeLayer();
  readonly nodes: SceneConfig['nodes'];
  readonly shownNode: Signal<AnyNode | undefined>;
  readonly components: SceneConfig['components'];
  readonly nodeTools: readonly NodeTool[];

  private readonly injector = createEnvironmentInjector([], inject(EnvironmentInjector));
  private readonly shown = signal<ReadonlyMap<string, SceneNode>>(new Map());
  /** All that are shown now, by their ids. */
  readonly sceneNodes = this.shown.asReadonly();
  private readonly stageSize = signal<Size>(
    { width: 0, height: 0 },
    { equal: (before, { width, height }) => before.width === width && before.height === height },
  );
  readonly size = this.stageSize.asReadonly();
  private readonly restingView = signal({});
  /** Changes when a zoom or scroll has come to rest. */
  readonly view = this.restingView.asReadonly();
  /** To be called with every step of a zoom or scroll. */
  readonly viewMoves = debounce(() => this.viewRests(), VIEW_RESTS_AFTER);
  private readonly loads = new Set<Promise<unknown>>();
  private hasGaps = false;

  constructor({ nodes, shownNode, components, tools, container }: SceneConfig) {
    this.nodes = nodes;
    this.shownNode = computed(() => nodes().get(shownNode() ?? ''));
    this.components = components;
    this.stage = new Stage({ container: container ?? document.createElement('div') });
    this.stage.add(this.layer);
    inject(DestroyRef).onDestroy(() => {
      this.injector.destroy();
      this.stage.destroy();
    });
    this.nodeTools = this.injector.runInContext(() => {
      if (container) this.fill(container);
      return tools.flatMap((tool) => tool(this) ?? []);
    });
    this.injector.runInContext(() =>
      showNodes(this, this.layer, () => [this.shownNode() ?? []].flat()),
    );
  }

  /** Those that the document has. */
  nodesWithIds(ids: readonly string[]): AnyNode[] {
    return ids.flatMap((id) => this.nodes().get(id) ?? []);
  }

  resize(size: Size): void {
    for (const layer of this.stage.getLayers()) {
      const canvas = layer.getCanvas();
      if (canvas.pixelRatio !== Konva.pixelRatio) canvas.setPixelRatio(Konva.pixelRatio);
    }
    this.stage.size(size);
    this.stageSize.set(size);
    this.stage.batchDraw();
  }

  viewRests(): void {
    this.restingView.set({});
  }

  /** Says what has to be there before a picture of the scene is complete. It answers false if it failed. */
  awaitLoad(load: Promise<boolean>): void {
    this.loads.add(load);
    void load.then((isThere) => (this.hasGaps ||= !isThere)).finally(() => this.loads.delete(load));
  }

  /**
   * Resolves when every change is drawn and nothing is being loaded any more. Answers whether all
   * could be loaded that was ever shown.
   */
  async whenComplete(): Promise<boolean> {
    do {
      await Promise.all(this.loads);
      await new Promise<void>((read) => afterNextRender({ read }, { injector: this.injector }));
    } while (this.loads.size > 0);
    return !this.hasGaps;
  }

  /** For `showNodes`, which attaches and removes them. */
  exchange(gone: readonly SceneNode[], come: readonly SceneNode[]): void {
    const shown = new Map(this.shown());
    for (const sceneNode of gone) {
      if (shown.get(sceneNode.id) === sceneNode) shown.delete(sceneNode.id);
    }
    for (const sceneNode of come) shown.set(sceneNode.id, sceneNode);
    this.shown.set(shown);
  }

  private fill(container: HTMLDivElement): void {
    const fill = () =>
      this.resize({ width: container.clientWidth, height: container.clientHeight });
    const observer = new ResizeObserver(fill);
    observer.observe(container);
    const stopFollowing = followPixelRatio(fill);
    inject(DestroyRef).onDestroy(() => {
      observer.disconnect();
      stopFollowing();
    });
    fill();
  }
}
