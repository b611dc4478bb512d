import { Component, signal } from '@angular/core';
import { CarouselV2 } from '../controls/carousel/carousel';
import { ColorSelector, ColorSelectorGridSize } from '../controls/colors/color-selector';
import { InputColorWithPopup } from '../controls/colors/input-color-with-popup';
import { DatePicker } from '../controls/dates/date-picker';

const picture = (hue: number): string =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 3 2"><path fill="hsl(${hue} 40% 70%)" d="M0 0h3v2H0z"/><circle cx="1" cy="1" r=".4" fill="#fff8"/></svg>`,
  )}`;

@Component({
  selector: 'lv-picture-and-color-samples',
  imports: [CarouselV2, ColorSelector, DatePicker, InputColorWithPopup],
  templateUrl: './picture-and-color-samples.html',
  styleUrl: './samples.css',
})
export class PictureAndColorSamples {
  protected readonly gridSizes = ColorSelectorGridSize;
  protected readonly pictures = [20, 90, 160, 230, 300].map(picture);
  protected readonly colors = [20, 60, 100, 140, 180, 220, 240].flatMap((hue) =>
    ['9', 'c', '6'].map((digit) => `#${hue.toString(16).padStart(2, '0')}${digit.repeat(4)}`),
  );
  protected readonly color = signal('#149999');
  protected readonly date = signal<Date | undefined>(new Date(2027, 2, 1));
  protected readonly earliest = new Date(2026, 0, 1);
  protected readonly latest = new Date(2028, 11, 31);
}
