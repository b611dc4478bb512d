import { type Editor, Extension } from '@tiptap/core';
import { history, redo, undo } from '@tiptap/pm/history';
import { type EditorState, Plugin, PluginKey } from '@tiptap/pm/state';
import { Decoration, DecorationSet } from '@tiptap/pm/view';
import { mapValues } from 'es-toolkit';
import { type DefaultTextSettings, defaultParagraphStyles } from '../default-text-settings';
import { LETTER_STYLES } from '../document/rich-text-schema';

/** New paragraphs, and the first letters typed into an empty text, look as the settings say. */
export const defaultLook = (settings: DefaultTextSettings) =>
  Extension.create({
    name: 'defaultLook',
    addGlobalAttributes: () => [
      {
        types: ['paragraph'],
        // They are read and written by the extension of each style.
        attributes: mapValues(defaultParagraphStyles(settings), (value) => ({
          default: value,
          rendered: false,
          parseHTML: () => null,
        })),
      },
    ],
    addStorage: () => ({ firstFocusOccurred: false }),
    onFocus() {
      if (this.storage.firstFocusOccurred || !this.editor.state.selection.empty) return;
      this.storage.firstFocusOccurred = true;
      if (this.editor.getText().trim() !== '') return;
      for (const mark of LETTER_STYLES) {
        if (settings[mark]) this.editor.commands.setMark(mark);
      }
    },
  });

/** What is typed next keeps its look when the cursor is set where it was, as by a click. */
export const lookAtCursor = Extension.create({
  name: 'lookAtCursor',
  addProseMirrorPlugins: () => [
    new Plugin({
      appendTransaction: (_, before, { tr, doc, selection, storedMarks }) =>
        before.storedMarks && !storedMarks && doc === before.doc && selection.eq(before.selection)
          ? tr.setStoredMarks(before.storedMarks)
          : null,
    }),
  ],
});

export const undoHistory = Extension.create({
  name: 'undoHistory',
  addProseMirrorPlugins: () => [history()],
  addKeyboardShortcuts() {
    const run = (command: typeof undo) => () =>
      command(this.editor.state, this.editor.view.dispatch);
    return { 'Mod-z': run(undo), 'Shift-Mod-z': run(redo), 'Mod-y': run(redo) };
  },
});

/** There are no lines but paragraphs, whichever key begins them. */
export const lineBreaks = Extension.create({
  name: 'lineBreaks',
  addKeyboardShortcuts() {
    const split = () => this.editor.commands.splitBlock();
    return { 'Shift-Enter': split, 'Mod-Enter': split };
  },
});

/** From the first letter to the last: what is typed in their place goes on to look as they did. */
export function selectLetters(editor: Editor): boolean {
  return editor.commands.setTextSelection({ from: 0, to: editor.state.doc.content.size });
}

export const selectionOfAll = Extension.create({
  name: 'selectionOfAll',
  addKeyboardShortcuts: () => ({ 'Mod-a': ({ editor }) => selectLetters(editor) }),
  // Else an emptied text would forget its look before the next letter.
  addProseMirrorPlugins: () => [
    new Plugin({ filterTransaction: (tr) => !!tr.setMeta('preventClearDocument', true) }),
  ],
});

/**
 * Keeps the selection visible while a control outside has the focus. Letters that are composed would
 * come twice where an element of ours lies around those they replace.
 */
export const blurSelection = Extension.create({
  name: 'blur-selection',
  addProseMirrorPlugins() {
    const decorate = ({ doc, selection: { from, to } }: EditorState): DecorationSet =>
      DecorationSet.create(doc, [Decoration.inline(from, to, { class: 'blur-selection' })]);
    return [
      new Plugin({
        key: new PluginKey('blur-selection-plugin'),
        props: { decorations: (state) => (this.editor.isFocused ? null : decorate(state)) },
      }),
    ];
  },
});
