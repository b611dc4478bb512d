import { Component, signal } from '@angular/core';
import { TabLinks } from '../controls/tabs/tab-links';
import { Tab, TabView } from '../controls/tabs/tab-view';
import { TabV2, TabsV2 } from '../controls/tabs/tabs-v2';

@Component({
  selector: 'lv-tab-samples',
  imports: [Tab, TabLinks, TabV2, TabView, TabsV2],
  template: `
    <lv-tab-links activeTab="DESIGN.NAME" [tabs]="links" />
    <div class="row-block" style="height: 180px">
      <lv-tab-view>
        <lv-tab title="Stile"><ng-template>Stile für dein Buch</ng-template></lv-tab>
        <lv-tab title="Farben"><ng-template>Farben für dein Buch</ng-template></lv-tab>
        <lv-tab title="Schriften"><ng-template>Schriften für dein Buch</ng-template></lv-tab>
      </lv-tab-view>
    </div>
    <div class="row-block" style="height: 180px">
      <lv-tab-view [secondary]="true">
        <lv-tab title="Dieses Gerät"><ng-template>Fotos auf diesem Gerät</ng-template></lv-tab>
        <lv-tab title="Cloud"><ng-template>Fotos in der Cloud</ng-template></lv-tab>
      </lv-tab-view>
    </div>
    <div class="row-block" style="height: 180px">
      <lv-tabs-v2 [highlightTabs]="['paper']" [(selectedTab)]="selected">
        <lv-tab-v2 identifier="cover" title="Einband">Ein fester Einband</lv-tab-v2>
        <lv-tab-v2 identifier="paper" title="Papier">Mattes Papier</lv-tab-v2>
        <lv-tab-v2 identifier="text" title="Beschriftung">Datum unter jedem Foto</lv-tab-v2>
      </lv-tabs-v2>
    </div>
  `,
  styleUrl: './samples.css',
})
export class TabSamples {
  protected readonly selected = signal('cover');
  protected readonly links = [
    { title: 'STRUCTURE.NAME', route: '/structure' },
    { title: 'DESIGN.NAME', route: '/design' },
  ];
}
