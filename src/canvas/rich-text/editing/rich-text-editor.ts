import {
  afterNextRender,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Editor } from '@tiptap/core';
import { ConcurrencyPool, latestCallWins } from '@/core/async/concurrency-pool';
import { elementSize$ } from '@/core/dom/element-size';
import { clamp, scaleSize, type Size } from '@/core/geometry/geometry';
import type { MM } from '@/core/geometry/units';
import { richTextOf } from '../editor/rich-text-editor';
import type { Growth } from '../layout/growing-box';
import { RICH_TEXT_SCALE } from '../rich-text-look';

/** The box of a text on its page. */
export interface TextBox extends Size<MM> {
  /** Its letters lie in the middle of its height. */
  readonly isCentered: boolean;
  /** Without it the box keeps its size. */
  readonly growth?: Growth | undefined;
}

const LARGEST_SCALE = 2;
/** In pixels. Smaller letters can't be read while they are written; a wider text has to be scrolled. */
const READABLE_SIZE = 9;
/** Nobody has to see the whole line there, which is mostly empty. */
const READABLE_SIZE_ON_SPINE = 18;

/**
 * Shows an editor in the box that its text has on the page, as wide as there is room: lines break
 * where they will in print.
 */
@Component({
  selector: 'lv-rich-text-editor',
  template: `
    <div class="box" [style.width.px]="shownSize().width" [style.height.px]="shownSize().height">
      <div
        #place
        class="text"
        [class.centered]="box().isCentered"
        [style.width.px]="layoutSize().width"
        [style.height.px]="layoutSize().height"
        [style.scale]="scale()"
      ></div>
    </div>
  `,
  styleUrl: './rich-text-editor.css',
  host: { '(mousedown)': 'writeOn($event)' },
})
export class RichTextEditor {
  private readonly place = viewChild.required<ElementRef<HTMLElement>>('place');
  private readonly room = toSignal(
    elementSize$(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement),
  );

  readonly label = input.required<string>({ alias: 'aria-label' });
  readonly editor = input.required<Editor>();
  readonly box = input.required<TextBox>();
  readonly smallestLetters = input.required<number>();

  private readonly size = linkedSignal<Size<MM>>(() => this.box());
  private readonly grow = latestCallWins(new ConcurrencyPool(1), async () => {
    const size = await this.box().growth?.(richTextOf(this.editor()));
    if (size) this.size.set(size);
  });

  protected readonly layoutSize = computed(() => scaleSize(this.size(), RICH_TEXT_SCALE));
  protected readonly shownSize = computed(() => scaleSize(this.layoutSize(), this.scale()));
  protected readonly scale = computed(() => {
    const fitting = (this.room()?.width ?? 0) / this.layoutSize().width;
    const readable = this.box().isCentered ? READABLE_SIZE_ON_SPINE : READABLE_SIZE;
    return clamp(fitting, readable / this.smallestLetters(), LARGEST_SCALE);
  });

  constructor() {
    // When the keyboard of a phone opens, there is less room than a moment before.
    effect(() => {
      if (this.room()) untracked(() => this.showCursor());
    });
    afterNextRender(() => {
      const editor = this.editor();
      editor.mount(this.place().nativeElement);
      editor.setEditable(true);
      editor.view.dom.ariaLabel = this.label();
      editor.view.focus();
      editor.on('update', () => void this.grow());
    });
  }

  /** Who presses beside the text wants to write, too. */
  protected writeOn(event: Event): void {
    const { view } = this.editor();
    if (event.target instanceof Node && view.dom.contains(event.target)) return;
    event.preventDefault();
    view.focus();
  }

  private showCursor(): void {
    const { commands, state } = this.editor();
    if (state.selection.empty) commands.scrollIntoView();
  }
}
