import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SelectableTile } from '@/ui/controls/choices/selectable-tile';
import { IconEdit } from '@/ui/icons/common-icons';
import { EditCorner } from './edit-corner';

/** The first of the tiles: what the customer has made, or the invitation to make something. */
@Component({
  selector: 'lv-own-design-tile',
  imports: [EditCorner, IconEdit, SelectableTile, TranslatePipe],
  template: `
    @if (isMade()) {
      <lv-edit-corner [label]="'COMMON.EDIT' | translate" (edit)="edit.emit(); chosen.emit()">
        <lv-selectable-tile
          [selected]="selected()"
          [noPadding]="noPadding()"
          (clicked)="chosen.emit()"
        >
          <ng-content />
        </lv-selectable-tile>
      </lv-edit-corner>
    } @else {
      <lv-selectable-tile (clicked)="edit.emit()">
        <span class="invitation"><icon-edit />{{ invitation() }}</span>
      </lv-selectable-tile>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    lv-selectable-tile,
    lv-edit-corner {
      height: 100%;
    }

    .invitation {
      --icon-width: 28px;
      --icon-height: 28px;

      display: grid;
      gap: var(--space-3);
      justify-items: center;
      color: var(--color-primary);
      font-weight: 600;
      text-align: center;
    }
  `,
})
export class OwnDesignTile {
  readonly isMade = input.required<boolean>();
  readonly selected = input(false);
  readonly noPadding = input(false);
  readonly invitation = input.required<string>();
  readonly chosen = output();
  /** What is edited is chosen as well. */
  readonly edit = output();
}
