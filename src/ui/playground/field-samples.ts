import { Component, signal } from '@angular/core';
import { InputCount } from '../controls/numbers/input-count';
import { InputNumberV2 } from '../controls/numbers/input-number-v2';
import { InputNumberV3 } from '../controls/numbers/input-number-v3';
import { InputLabel } from '../controls/text-fields/input-label';
import { InputTextComponent } from '../controls/text-fields/input-text';

@Component({
  selector: 'lv-field-samples',
  imports: [InputCount, InputLabel, InputNumberV2, InputNumberV3, InputTextComponent],
  templateUrl: './field-samples.html',
  styleUrl: './samples.css',
})
export class FieldSamples {
  protected readonly text = signal('Sommer am See');
  protected readonly count = signal(3);
  protected readonly size = signal(12);
  protected readonly width = signal(2.5);
}
