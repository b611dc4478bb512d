import type { Node } from 'konva/lib/Node';
import { gestureBegins, gestureEnds } from './open-gestures';
import type { PointerEvent } from './pointer-event';

export interface DragSteps {
  move(event: PointerEvent): void;
  /** Exactly one of these comes last. */
  end(): void;
  giveUp(): void;
}

/** Tells of every drag of a shape. Escape gives one up, and so do a second finger and the system, as for a call. */
export function followDrag(shape: Node, begin: (event: PointerEvent) => DragSteps): void {
  shape.on('dragstart', (event: PointerEvent) => {
    if (event.target !== shape) return;
    event.cancelBubble = true;
    const steps = begin(event);
    const listening = new AbortController();
    let isGivenUp = false;
    const finish = () => shape.stopDrag();
    gestureBegins(finish);
    const giveUp = () => {
      isGivenUp = true;
      shape.stopDrag();
    };
    const options = { capture: true, signal: listening.signal };
    addEventListener('keydown', ({ key }) => key === 'Escape' && giveUp(), options);
    addEventListener('touchstart', ({ touches }) => touches.length > 1 && giveUp(), options);
    addEventListener('touchcancel', giveUp, options);
    shape.on('dragmove.step', (step: PointerEvent) => {
      if (step.target !== shape) return;
      step.cancelBubble = true;
      steps.move(step);
    });
    shape.on('dragend.step', (last: PointerEvent) => {
      if (last.target !== shape) return;
      last.cancelBubble = true;
      gestureEnds(finish);
      listening.abort();
      shape.off('.step');
      if (isGivenUp) steps.giveUp();
      else steps.end();
    });
  });
}
