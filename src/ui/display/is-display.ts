import { Directive, TemplateRef, ViewContainerRef } from '@angular/core';
import { computed, effect, inject, input, untracked } from '@angular/core';
import { type DisplaySize, IsDisplayService } from './is-display-service';

/** What a template under `lvIsDisplay` may read. One object per directive, kept up to date. */
export interface IsDisplayContext {
  $implicit: boolean;
  isDisplay: DisplaySize;
}

type Template = TemplateRef<IsDisplayContext> | null | undefined;

/** Shows a template while the window has (or, inverted, has not) a display size. */
@Directive({ selector: '[lvIsDisplay], [lvIsNotDisplay]' })
export class IsDisplay {
  private readonly isDisplayService = inject(IsDisplayService);
  private readonly viewContainer = inject(ViewContainerRef);
  private readonly ownTemplate: Template = inject<TemplateRef<IsDisplayContext>>(TemplateRef);
  private readonly context: IsDisplayContext = { $implicit: false, isDisplay: 'desktop' };

  readonly lvIsDisplay = input<DisplaySize>();
  readonly lvIsNotDisplay = input<DisplaySize>();
  readonly lvIsDisplayThen = input(this.ownTemplate, { transform: templateFor('lvIsDisplayThen') });
  readonly lvIsNotDisplayThen = input(this.ownTemplate, {
    transform: templateFor('lvIsDisplayThen'),
  });
  readonly lvIsDisplayElse = input(undefined, { transform: templateFor('lvIsDisplayElse') });
  readonly lvIsNotDisplayElse = input(undefined, { transform: templateFor('lvIsDisplayElse') });

  private readonly isInverted = computed(() => this.lvIsNotDisplay() !== undefined);
  private readonly size = computed(() => this.lvIsNotDisplay() ?? this.lvIsDisplay());
  private readonly isMainShown = computed(() => this.isInverted() !== this.matches());
  private readonly shownTemplate = computed(() =>
    this.isMainShown() ? this.mainTemplate() : this.alternativeTemplate(),
  );

  static ngTemplateContextGuard(_: IsDisplay, _context: unknown): _context is IsDisplayContext {
    return true;
  }

  constructor() {
    effect(() => {
      this.context.$implicit = this.isMainShown();
      this.context.isDisplay = this.size() ?? this.context.isDisplay;
    });
    effect(() => {
      const template = this.shownTemplate();
      untracked(() => this.show(template));
    });
  }

  private show(template: Template): void {
    this.viewContainer.clear();
    if (template) this.viewContainer.createEmbeddedView(template, this.context);
  }

  private matches(): boolean {
    const size = this.size();
    if (size === 'phone') return this.isDisplayService.isPhoneSignal();
    if (size === 'tablet') return this.isDisplayService.isTabletSignal();
    return size === 'desktop' && this.isDisplayService.isDesktopSignal();
  }

  private mainTemplate(): Template {
    return this.isInverted() ? this.lvIsNotDisplayThen() : this.lvIsDisplayThen();
  }

  private alternativeTemplate(): Template {
    return this.isInverted() ? this.lvIsNotDisplayElse() : this.lvIsDisplayElse();
  }
}

function templateFor(inputName: string): (value: Template) => Template {
  return (value) => {
    if (value === null || value === undefined || value instanceof TemplateRef) return value;
    throw new Error(`${inputName} must be a TemplateRef, but received '${String(value)}'.`);
  };
}
