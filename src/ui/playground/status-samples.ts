import { Component, signal } from '@angular/core';
import { Chips } from '../controls/choices/chips';
import { LogoWithName } from '../controls/labels/logo-with-name';
import { Tooltip } from '../controls/labels/tooltip';
import { VerticalDivider } from '../controls/layouts/vertical-divider';
import { ListElement } from '../controls/lists/list';
import { ZoomSlider } from '../controls/numbers/zoom-slider';
import { LoadingScreen } from '../controls/status/loading-screen';
import { ProgressBar } from '../controls/status/progress-bar';
import { Spinner } from '../controls/status/spinner';

@Component({
  selector: 'lv-status-samples',
  imports: [
    Chips,
    ListElement,
    LoadingScreen,
    LogoWithName,
    ProgressBar,
    Spinner,
    Tooltip,
    VerticalDivider,
    ZoomSlider,
  ],
  template: `
    <div class="row">
      <lv-logo-with-name />
      <lv-vertical-divider />
      <lv-chips [selected]="true">Alle</lv-chips>
      <lv-chips [selected]="false">2</lv-chips>
      <lv-tooltip text="Richtet die Fotos neu aus"><button lv-button-round>Neu</button></lv-tooltip>
      <lv-zoom-slider [maxZoom]="5" [zoom]="zoom()" (zoomChange)="zoom.set($event)" />
      <lv-spinner />
      <button lv-button-round (click)="load()">Laden zeigen</button>
    </div>
    <lv-progress-bar title="12 von 40 Fotos hochgeladen" [progress]="30" />
    <div class="on-dark row-block">
      <lv-progress-bar mode="light" title="Fotos werden sortiert" [progress]="62.5" />
    </div>
    <lv-list-element title="Mein Profil" />
    <lv-list-element title="Sprache" [textAlignLeft]="true" />
    <lv-list-element title="Nicht verfügbar" [disabled]="true" />
    <lv-loading-screen [isLoading]="isLoading()">Wir öffnen dein Buch …</lv-loading-screen>
  `,
  styleUrl: './samples.css',
})
export class StatusSamples {
  protected readonly zoom = signal(2);
  protected readonly isLoading = signal(false);

  protected load(): void {
    this.isLoading.set(true);
    setTimeout(() => this.isLoading.set(false), 2000);
  }
}
