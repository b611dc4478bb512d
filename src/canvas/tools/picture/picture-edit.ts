import type { Matrix } from '@/core/geometry/matrix';
import type { MovablePicture } from '../../document/movable-picture';
import type { AnyNode, SceneNode } from '../../scene/scene-node';

export interface PictureEditOptions {
  /** Nothing while the picture is not known. Signals that are read here are followed. */
  readonly pictureOf: (node: AnyNode) => MovablePicture | undefined;
  /** Brings the node into the document. */
  readonly onChange: (node: AnyNode) => Promise<void> | void;
  readonly onPinch?: () => void;
}

/** Shows another part of a picture at once. The document hears of it when the customer is done. */
export class PictureEdit {
  private matrix: Matrix | undefined;
  /** Another picture may take its place before the customer is done. */
  private editedId: string | undefined;

  constructor(
    readonly sceneNode: SceneNode,
    readonly options: PictureEditOptions,
  ) {}

  picture(): MovablePicture | undefined {
    const picture = this.options.pictureOf(this.node());
    const isEdited = picture?.id === this.editedId;
    return picture && { ...picture, matrix: (isEdited && this.matrix) || picture.matrix };
  }

  show(matrix: Matrix): void {
    this.matrix = matrix;
    this.editedId = this.options.pictureOf(this.node())?.id;
    this.sceneNode.renderPreview(this.picture()?.lyingBy(matrix).custom);
  }

  /** Further steps go on from here, also while the document still changes. */
  async keep(): Promise<void> {
    const { matrix } = this;
    const picture = this.picture();
    if (!matrix || !picture) return;
    if (picture.id !== this.editedId) return this.giveUp();
    const changed = picture.lyingBy(matrix);
    try {
      await this.options.onChange(changed);
    } finally {
      if (this.matrix === matrix) this.giveUp();
    }
  }

  giveUp(): void {
    this.matrix = undefined;
    this.sceneNode.renderPreview(this.node().custom);
  }

  private node(): AnyNode {
    const { scene, id, node } = this.sceneNode;
    return scene.nodes().get(id) ?? node();
  }
}
