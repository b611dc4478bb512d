import { Component, computed, inject } from '@angular/core';
import type { ModificationFlags } from '@/canvas/document/manual-mode-node';
import { type CenterRect, roundTo } from '@/core/geometry/geometry';
import { Degree, MM } from '@/core/geometry/units';
import { InputNumberV3 } from '@/ui/controls/numbers/input-number-v3';
import { placedAt } from '../../document/node-changes';
import { GridActions } from '../commands/grid-actions';
import { ComponentGroupEditorQuery } from '../model/component-group-editor-query';
import type { GridNode } from '../model/grid-nodes';

const FARTHEST = 100_000;

interface PositionField {
  readonly label: string;
  readonly value: number;
  readonly min: number;
  readonly max: number;
  readonly change: (node: GridNode, value: number) => GridNode;
}

/** Where the selected nodes lie, as if they were not turned. All of them get what is typed. */
@Component({
  selector: 'lv-component-group-editor-position-settings',
  imports: [InputNumberV3],
  template: `
    @for (field of fields(); track field.label) {
      <div class="row">
        <span>{{ field.label }}</span>
        <lv-input-number-v3
          [aria-label]="field.label"
          [min]="field.min"
          [max]="field.max"
          [allowCommaValues]="field !== degrees()"
          [allowNegativeValues]="field.min < 0"
          [value]="field.value"
          (valueChange)="change(field, $event)"
        />
      </div>
    }
  `,
  styleUrl: './grid-settings.css',
})
export class GridPositionSettings {
  private readonly actions = inject(GridActions);
  private readonly query = inject(ComponentGroupEditorQuery);
  private readonly nodes = this.query.selectedNodes;

  protected readonly fields = computed(() => [
    ...(this.allowAll('movable') ? this.lengths() : []),
    ...(this.allowAll('rotatable') ? [this.degrees()] : []),
  ]);
  protected readonly degrees = computed((): PositionField => {
    const [first, ...others] = this.nodes();
    const value = first && others.length === 0 ? first.common.rotation : 0;
    return { label: 'Degrees', value, min: 0, max: 360, change: turnedTo };
  });
  private readonly lengths = computed((): readonly PositionField[] => {
    const positions = this.nodes().map(({ common }) => common.position);
    const left = Math.min(...positions.map(({ centerX, width }) => centerX - width / 2));
    const top = Math.min(...positions.map(({ centerY, height }) => centerY - height / 2));
    const width = Math.max(...positions.map((position) => position.width));
    const height = Math.max(...positions.map((position) => position.height));
    const place = { min: -FARTHEST, max: FARTHEST };
    const size = { min: this.query.minimumPlacementSize(), max: FARTHEST };
    return [
      { ...place, label: 'x (links oben)', value: left, change: moved(leftAt) },
      { ...place, label: 'y (links oben)', value: top, change: moved(topAt) },
      { ...size, label: 'Width', value: width, change: moved((_, value) => ({ width: value })) },
      { ...size, label: 'Height', value: height, change: moved((_, value) => ({ height: value })) },
    ];
  });

  /** A field that is only left says again what it shows, which is rounded. */
  protected change({ value, change }: PositionField, typed: number): void {
    if (typed === roundTo(value, 2)) return;
    this.actions.write(this.nodes().map((node) => change(node, typed)));
  }

  private allowAll(flag: keyof ModificationFlags): boolean {
    const nodes = this.nodes();
    return nodes.length > 0 && nodes.every(({ common }) => common.modificationFlags[flag]);
  }
}

type Box = CenterRect<MM>;

const leftAt = ({ width }: Box, value: MM) => ({ centerX: MM(value + width / 2) });
const topAt = ({ height }: Box, value: MM) => ({ centerY: MM(value + height / 2) });

function moved(change: (box: Box, value: MM) => Partial<Box>): PositionField['change'] {
  return (node, value) => {
    const { position } = node.common;
    return placedAt(node, { ...position, ...change(position, MM(value)) });
  };
}

function turnedTo(node: GridNode, value: number): GridNode {
  return { ...node, common: { ...node.common, rotation: Degree(value) } };
}
