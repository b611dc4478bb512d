import { NgTemplateOutlet } from '@angular/common';
import {
  afterRenderEffect,
  Component,
  computed,
  contentChildren,
  Directive,
  effect,
  type ElementRef,
  inject,
  input,
  output,
  TemplateRef,
  untracked,
  viewChildren,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationEnd, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { SECTION_QUERY_PARAM } from '@/core/routes';
import { PageStickySections } from '@/ui/controls/layouts/page-layouts';
import { TabsV2, TabV2 } from '@/ui/controls/tabs/tabs-v2';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { NavbarTransaction, NavbarTransaction2 } from '@/ui/navigation/navbar-bars';
import { DesignNavigation } from './design-navigation';
import type { SectionSettingKey } from './design-sections';

/** One of the things that make up a design. Stands on the template that shows it. */
@Directive({ selector: 'ng-template[lvDesignSection]' })
export class DesignSection {
  readonly key = input.required<SectionSettingKey>({ alias: 'lvDesignSection' });
  /** A translation key. */
  readonly heading = input.required<string>();
  readonly content = inject<TemplateRef<unknown>>(TemplateRef);
}

/** All of a design: one below the other where there is room, else each on a tab of its own. */
@Component({
  selector: 'lv-design-form',
  imports: [
    NavbarTransaction,
    NavbarTransaction2,
    NgTemplateOutlet,
    PageStickySections,
    TabsV2,
    TabV2,
    TakesLostFocus,
    TranslatePipe,
  ],
  templateUrl: './design-form.html',
  styleUrl: './design-form.css',
  providers: [DesignNavigation],
})
export class DesignForm {
  private readonly route = inject(ActivatedRoute);
  private readonly headings = viewChildren<ElementRef<HTMLElement>>('heading');
  private readonly lastNavigation = toSignal(
    inject(Router).events.pipe(filter((event) => event instanceof NavigationEnd)),
  );
  private isScrolled = false;

  /** A translation key. */
  readonly heading = input.required<string>();
  readonly lvCancel = output();
  readonly confirm = output();

  protected readonly navigation = inject(DesignNavigation);
  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly sections = contentChildren(DesignSection);
  protected readonly activeSection = computed(() => {
    this.lastNavigation();
    const wanted = this.route.snapshot.queryParamMap.get(SECTION_QUERY_PARAM);
    return this.sections().find(({ key }) => key() === wanted);
  });

  constructor() {
    afterRenderEffect(() => {
      // A link may lead to the same section again after the customer has scrolled away.
      this.lastNavigation();
      const section = this.activeSection();
      if (section) this.scrollTo(this.sections().indexOf(section));
    });
    // Before the tabs come, while the sections still lie below each other.
    effect(() => {
      if (!this.isDesktop()) untracked(() => this.keepSectionInSight());
    });
  }

  /** Whoever turns a tablet goes on with the same section. */
  private keepSectionInSight(): void {
    const middle = innerHeight / 2;
    const begun = this.headings().filter(
      ({ nativeElement }) => nativeElement.getBoundingClientRect().top < middle,
    );
    const section = this.sections()[begun.length - 1];
    if (!section) return;
    void this.navigation.showSection(section.key());
    // Turned back, it is shown without a long way down.
    this.isScrolled = false;
  }

  private scrollTo(place: number): void {
    const heading = this.headings()[place]?.nativeElement;
    heading?.scrollIntoView({ behavior: this.isScrolled ? 'auto' : 'instant' });
    heading?.focus({ preventScroll: true });
    this.isScrolled = true;
  }
}
