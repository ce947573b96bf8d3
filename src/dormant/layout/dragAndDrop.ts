/*
 * Implements dragging with pointer events. A press creates a clone that follows the pointer, each
 * move looks up and highlights the item underneath, and the release hands that item to `drop`. The
 * handlers for moving and releasing exist only during a drag and share its clone and target.
 */
import { fernlight, publish } from '../../runtime/namespace.ts';
import { update } from '../../runtime/update.ts';

type Drop = (dragged: HTMLElement, target: Element) => unknown;

/**
 * Lets an element be dragged onto the items of the lists with the given class. Unless `drop` returns true, the element
 * moves to just before the item.
 */
function setDraggable(elementId: string, listClass: string, drop: Drop): void {
  const element = document.getElementById(elementId);
  if (!element) return;
  // Otherwise the browser could take a touch for scrolling and cancel the drag.
  element.style.touchAction = 'none';
  element.onpointerdown = (start) => {
    start.preventDefault();
    // Capture keeps the events coming to this element after the pointer has left it.
    element.setPointerCapture(start.pointerId);
    const clone = followingClone(element);
    let target: Element | null = null;
    // The old target loses its highlight before the new one gets it, so one item at most is
    // marked; null just clears it.
    const aim = (next: Element | null): void => {
      target?.classList.remove('drophover');
      target = next;
      target?.classList.add('drophover');
    };
    element.onpointermove = ({ clientX, clientY }) => {
      // The clone shifts by the distance from the press: from 100, 200 to 130, 190 is 30px and
      // -10px.
      clone.style.translate = `${clientX - start.clientX}px ${clientY - start.clientY}px`;
      aim(targetAt(clientX, clientY, listClass));
    };
    element.onpointerup = element.onpointercancel = (end) => {
      element.onpointermove = element.onpointerup = element.onpointercancel = null;
      clone.remove();
      // A cancelled drag drops nothing. The target must be read before `aim(null)` clears it.
      const item = end.type === 'pointerup' ? target : null;
      aim(null);
      if (item && item !== element && !drop(element, item)) item.before(element);
    };
  };
}

/** What moves with the finger; the element itself keeps its place until it is dropped. */
function followingClone(element: HTMLElement): HTMLElement {
  const { left, top, width } = element.getBoundingClientRect();
  const clone = element.cloneNode(true) as HTMLElement;
  // Without this, two elements would share an id during the drag.
  clone.removeAttribute('id');
  // Ignoring pointer events lets `elementFromPoint` see the item beneath the clone instead of the
  // clone itself.
  update(clone.style, {
    position: 'fixed',
    left: `${left}px`,
    top: `${top}px`,
    width: `${width}px`,
    margin: '0',
    zIndex: '1000',
    cursor: 'move',
    pointerEvents: 'none',
  });
  document.body.append(clone);
  return clone;
}

/**
 * Finds the list's direct child around the point; a gap between items gives null.
 */
function targetAt(x: number, y: number, listClass: string): Element | null {
  const under = document.elementFromPoint(x, y);
  const list = under?.closest(`.${listClass}`);
  return [...(list?.children ?? [])].find((item) => item.contains(under)) ?? null;
}

publish(fernlight.util, { setDraggable });
declare module '../../runtime/namespace.ts' {
  interface Util {
    setDraggable(elementId: string, listClass: string, drop: Drop): void;
  }
}
