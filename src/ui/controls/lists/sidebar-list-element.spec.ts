import { Component } from '@angular/core';
import { show } from '../../testing/show';
import { SidebarListElement } from './sidebar-list-element';

describe('entry of a menu', () => {
  @Component({
    imports: [SidebarListElement],
    template: `<lv-sidebar-list-element title="Hilfe" (clicked)="heard.push('entry')" />`,
  })
  class Owner {
    readonly heard: string[] = [];
  }

  it('keeps its click to itself', async () => {
    const { owner, element } = await show(Owner);
    element.addEventListener('click', () => owner.heard.push('menu'));
    element.querySelector('button')?.click();
    expect(owner.heard).toEqual(['entry']);
  });
});
