import { Component, createComponent, ElementRef, EnvironmentInjector, inject } from '@angular/core';
import type { OnInit, Type } from '@angular/core';
import * as arrows from '../icons/arrow-icons';
import * as common from '../icons/common-icons';
import * as design from '../icons/design-icons';
import * as editor from '../icons/editor-icons';
import * as lists from '../icons/list-icons';
import * as photos from '../icons/photo-icons';
import * as projects from '../icons/project-icons';

type Icons = Readonly<Record<string, Type<unknown>>>;

const allIcons: Icons = {
  ...arrows,
  ...common,
  ...design,
  ...editor,
  ...lists,
  ...photos,
  ...projects,
};

@Component({ selector: 'lv-icon-place', template: '' })
class IconPlace {}

@Component({
  selector: 'lv-icon-samples',
  template: '',
  styles: `
    :host {
      --icon-width: 28px;
      --icon-height: 28px;

      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(92px, 1fr));
      gap: var(--space-4) var(--space-2);
      font-size: var(--text-xs);
      overflow-wrap: anywhere;
    }
  `,
})
export class IconSamples implements OnInit {
  private readonly environmentInjector = inject(EnvironmentInjector);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  ngOnInit(): void {
    for (const [name, icon] of Object.entries(allIcons)) this.host.append(this.sample(name, icon));
  }

  private sample(name: string, icon: Type<unknown>): HTMLElement {
    const hostElement = document.createElement('div');
    const { environmentInjector } = this;
    createComponent(IconPlace, { environmentInjector, hostElement, directives: [icon] });
    const figure = document.createElement('figure');
    figure.append(hostElement, name.replace(/^Icon/, ''));
    return figure;
  }
}
