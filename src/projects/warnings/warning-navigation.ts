import { computed, Directive, effect, input, output } from '@angular/core';
import type { ProjectWarning } from '@/model/project-warnings';

export interface WarningSelectionChange {
  /** Nothing, when there are no warnings left. */
  readonly warning: ProjectWarning | undefined;
  /** Whether the customer has chosen it and wants to be led there. */
  readonly userInput: boolean;
}

/** Steps through warnings. The screen around it keeps the selection, which goes by identity. */
@Directive()
export abstract class WarningNavigation {
  readonly warnings = input.required<readonly ProjectWarning[]>();
  readonly selected = input<ProjectWarning>();
  readonly selectedChange = output<WarningSelectionChange>();
  /** Tells warnings apart that say the same. */
  readonly placeOf = input<(warning: ProjectWarning) => string>(() => '');

  protected readonly currentSelectedIndex = computed(() => {
    const selected = this.selected();
    return selected ? this.warnings().indexOf(selected) : -1;
  });

  constructor() {
    effect(() => {
      const [first] = this.warnings();
      if (this.currentSelectedIndex() >= 0) return;
      this.selectedChange.emit({ warning: first, userInput: false });
    });
  }

  protected previous(): void {
    this.choose(this.warnings()[this.currentSelectedIndex() - 1] ?? this.warnings().at(-1));
  }

  protected next(): void {
    this.choose(this.warnings()[this.currentSelectedIndex() + 1] ?? this.warnings()[0]);
  }

  private choose(warning: ProjectWarning | undefined): void {
    this.selectedChange.emit({ warning, userInput: true });
  }
}
