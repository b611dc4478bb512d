import { signal } from '@angular/core';
import { shallowEqual } from '@/core/util/equality';
import type { FontMetadata } from '@/resources/fonts/font-metadata-store';
import { brightnessOfColor } from '../brightness';
import type { DefaultTextSettings } from '../default-text-settings';
import { isRichTextEmpty, LETTER_STYLES, parseRichText } from '../document/rich-text-schema';
import { collectFontsAndSizes } from '../document/rich-text-tree';
import { selectLetters } from '../editor/editor-extensions';
import { type LookChange, restyle } from '../editor/restyle';
import { createRichTextEditor, loadRichText, richTextOf } from '../editor/rich-text-editor';
import { selectedLook } from '../editor/selected-style';

interface EditedTextOptions {
  readonly fonts: readonly FontMetadata[];
  /** For what the text leaves open. */
  readonly settings: DefaultTextSettings;
  /** Selecting is difficult with a finger. */
  readonly isTouch: boolean;
}

/** A text while it is written. Whoever makes it destroys its editor. */
export class EditedText {
  readonly editor;
  readonly smallestLetters: number;
  private readonly before;
  private readonly currentLook;

  constructor(
    private readonly html: string,
    private readonly options: EditedTextOptions,
  ) {
    const { fonts, settings, isTouch } = options;
    const isOffered = (fontFamily: string) => fonts.some(({ id }) => id === fontFamily);
    this.editor = createRichTextEditor(settings, null, isOffered);
    loadRichText(this.editor, html);
    this.before = this.editor.state.doc;
    const { commands, isEmpty } = this.editor;
    commands.setTextSelection(this.before.content.size);
    // A mouse first finds all of it selected, so that a new look is one for the whole text.
    if (!isTouch && !isEmpty) selectLetters(this.editor);
    this.smallestLetters = smallestSizeIn(html) ?? settings.fontSize;
    this.currentLook = signal(selectedLook(this.editor, settings), { equal: shallowEqual });
    // It begins bold where new texts do, though its font may have no such letters.
    this.editor.on('focus', () => this.editor.isEmpty && restyle(this.editor, {}, options.fonts));
    this.editor.on('transaction', () => this.currentLook.set(selectedLook(this.editor, settings)));
  }

  /** Of what is selected, or typed next. */
  get look(): DefaultTextSettings {
    return this.currentLook();
  }

  get hasChanged(): boolean {
    return !this.editor.state.doc.eq(this.before);
  }

  /** Whether something would be lost. A new look alone is nothing where there is no text for it. */
  get hasWork(): boolean {
    return this.hasChanged && !(this.editor.isEmpty && isRichTextEmpty(this.html));
  }

  /** The text as it was given, unless it has become another one. */
  get content(): string {
    return this.hasChanged ? richTextOf(this.editor) : this.html;
  }

  restyle(change: LookChange): void {
    const { editor, options } = this;
    const { from } = editor.state.selection;
    const isAllMeant = this.isAllMeant(change);
    if (isAllMeant) editor.commands.selectAll();
    restyle(editor, change, options.fonts);
    if (isAllMeant) editor.commands.setTextSelection(from);
  }

  /** Where nothing is selected. A new line may look different, and with a mouse so may the next word. */
  private isAllMeant(change: LookChange): boolean {
    const { empty, $from } = this.editor.state.selection;
    const isNextWordMeant = !this.options.isTouch && LETTER_STYLES.some((style) => style in change);
    return empty && $from.parent.childCount > 0 && !isNextWordMeant;
  }
}

function smallestSizeIn(html: string): number | undefined {
  const sizes = [...collectFontsAndSizes(parseRichText(html)).fontSizes];
  return sizes.length > 0 ? Math.min(...sizes) : undefined;
}

/** Whether letters of a colour such as "#ffee00" are hardly seen on white. */
export function isLightColor(color: string): boolean {
  return brightnessOfColor(color) > 200;
}
