import { Component, signal } from '@angular/core';
import { Checkbox, Checkbox2 } from '../controls/choices/checkbox';
import { InputRadio, RadioButton, RadioButtonGroup } from '../controls/choices/radio-button';
import { Select, SelectOption } from '../controls/choices/select';
import { Switch } from '../controls/choices/switch';

@Component({
  selector: 'lv-choice-samples',
  imports: [
    Checkbox,
    Checkbox2,
    InputRadio,
    RadioButton,
    RadioButtonGroup,
    Select,
    SelectOption,
    Switch,
  ],
  templateUrl: './choice-samples.html',
  styleUrl: './samples.css',
})
export class ChoiceSamples {
  protected readonly papers = ['Matt', 'Glänzend', 'Naturpapier mit fühlbarer Struktur'];
  protected readonly paper = signal('Matt');
  protected readonly isOn = signal(true);
  protected readonly checked = signal<boolean | 'Indeterminate'>('Indeterminate');
}
