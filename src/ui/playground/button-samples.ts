import { Component } from '@angular/core';
import { ButtonClose, ButtonPrimary, ButtonSecondary } from '../controls/buttons/buttons';
import { IconBasket, IconPlus } from '../icons/common-icons';

@Component({
  selector: 'lv-button-samples',
  imports: [ButtonClose, ButtonPrimary, ButtonSecondary, IconBasket, IconPlus],
  template: `
    <div class="row">
      <button lv-button-primary>Fotobuch gestalten</button>
      <button lv-button-primary><icon-basket />In den Warenkorb</button>
      <button lv-button-primary disabled>Nicht verfügbar</button>
      <button lv-button-secondary>Später</button>
      <button lv-button-secondary disabled>Später</button>
    </div>
    <div class="row">
      <button lv-button-ternary>Überspringen</button>
      <button lv-button-ternary disabled>Überspringen</button>
      <button lv-button-round><icon-plus />Seite hinzufügen</button>
      <button lv-button-round disabled>Seite hinzufügen</button>
      <button lv-button-close></button>
      <button lv-button-close>Schließen</button>
      <button lv-button-unstyled>Ohne eigenes Aussehen</button>
    </div>
    <div class="row on-dark">
      <button lv-button-primary [darkBackground]="true">Ohne Sortieren</button>
      <button lv-button-primary [lightBackground]="true">Mit Sortieren</button>
      <button lv-button-secondary [darkBackground]="true">Abbrechen</button>
    </div>
    <div class="narrow row-block" lv-button-row>
      <button lv-button-secondary>Verwerfen</button>
      <button lv-button-primary>Speichern und weiter</button>
    </div>
    <div class="row narrow">
      <button lv-button-primary>Hochzeitsreisefotobuchgestaltung fortsetzen</button>
      <button lv-button-secondary>Zur Gestaltungsübersicht zurückkehren</button>
    </div>
  `,
  styleUrl: './samples.css',
})
export class ButtonSamples {}
