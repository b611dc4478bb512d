import { Component, computed, inject, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { Icon } from '@/ui/icons/icon';
import { ArrangeCommands } from '../../commands/arrange-commands';
import { type Command, offeredGroups } from '../../commands/command';
import { EditCommands } from '../../commands/edit-commands';
import { SelectionCommands } from '../../commands/selection-commands';
import { type SelectionPanel, SelectionPanels } from '../../selection-panels/selection-panels';

/** All that can be done with what is selected, in one row within reach of the thumb. */
@Component({
  selector: 'lv-selection-strip',
  imports: [Icon, TranslatePipe],
  templateUrl: './selection-strip.html',
  styleUrl: './selection-strip.css',
})
export class SelectionStrip {
  private readonly edit = inject(EditCommands);
  private readonly selection = inject(SelectionCommands);
  private readonly arrange = inject(ArrangeCommands);
  private readonly allPanels = inject(SelectionPanels).all;

  readonly openPanel = model<SelectionPanel>();

  protected readonly source = AnalyticsEventSource.ACTION_MENU;
  protected readonly panels = computed(() => this.allPanels.filter((panel) => panel.isOffered()));
  /** Where nothing of a group can be done, its buttons would only be in the way. */
  protected readonly groups = computed(() =>
    offeredGroups(this.allGroups).filter((group) => group.some(({ canRun }) => canRun())),
  );

  private readonly allGroups: readonly (readonly Command[])[] = [
    [this.edit.editPhoto],
    [this.edit.editText],
    [this.selection.swap],
    [this.selection.remove],
    [this.selection.zoomOut, this.selection.zoomIn],
    [this.selection.applyFrameToAll],
    [this.selection.useAsBackground],
    [this.selection.applyBackgroundToAll, this.selection.removeBackgroundFromAll],
    this.arrange.stacking,
  ];
}
