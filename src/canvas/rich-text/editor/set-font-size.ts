import type { Editor } from '@tiptap/core';
import type { Mark, Node } from '@tiptap/pm/model';
import type { Transaction } from '@tiptap/pm/state';
import type { PX } from '@/core/geometry/units';
import { isDefined } from '@/core/values';
import { fontSizeOfMark } from '../document/rich-text-tree';

/**
 * Resizes the selected letters, or those typed next. Each paragraph has the size of its largest
 * letters, for its lines are as high as these.
 */
export function setFontSize(editor: Editor, size: PX): void {
  editor.commands.command(({ tr, state }) => {
    const { from, to, empty, $from } = tr.selection;
    const typedNext = state.storedMarks ?? $from.marks();
    state.doc.nodesBetween(from, to, (node, position) => {
      if (node.type.name === 'paragraph') resizeParagraph(tr, node, position, size);
    });
    if (empty) tr.setStoredMarks(withSize(editor, typedNext, size));
    return true;
  });

  function resizeParagraph(tr: Transaction, paragraph: Node, position: number, newSize: PX) {
    const { from, to } = tr.selection;
    const resize = (run: Node, start: number, end: number, runSize: PX | undefined) => {
      if (start >= end || runSize === undefined) return;
      for (const mark of withSize(editor, run.marks, runSize)) tr.addMark(start, end, mark);
    };
    paragraph.forEach((run, offset) => {
      const start = position + 1 + offset;
      const end = start + run.nodeSize;
      // Letters without a size of their own would grow with their paragraph.
      resize(run, start, end, sizeOfRun(run) ?? fontSizeOfMark(paragraph));
      resize(run, Math.max(from, start), Math.min(to, end), newSize);
    });
    const largest = largestSizeOf(tr.doc.nodeAt(position)?.children ?? []) ?? newSize;
    tr.setNodeAttribute(position, 'fontSize', `${largest}px`);
  }
}

export function largestSizeOf(runs: readonly Node[]): number | undefined {
  const sizes = runs.map(sizeOfRun).filter(isDefined);
  return sizes.length > 0 ? Math.max(...sizes) : undefined;
}

function sizeOfRun({ marks }: Node): PX | undefined {
  return marks.map(fontSizeOfMark).find(isDefined);
}

function withSize({ schema }: Editor, marks: readonly Mark[], size: PX): readonly Mark[] {
  const { textStyle } = schema.marks;
  if (!textStyle) return marks;
  const attrs = { ...textStyle.isInSet(marks)?.attrs, fontSize: `${size}px` };
  return textStyle.create(attrs).addToSet(marks);
}
