import { ignoreClick, swallow } from './ignoreClick.web';

/** Horizontal distance in pixels after which a press is a drag. */
const dragStart = 6;
/**
 * A released carousel glides as far as it would travel at its last speed in this many milliseconds.
 */
const glideTime = 200;
/** Milliseconds without movement after which a release causes no glide. */
const restTime = 80;

// Listens in the capture phase, before an enclosing pager can treat the move as its own swipe.
const first = { capture: true };

function carouselAround(target: EventTarget | null): Element | undefined {
  for (let at = target instanceof Element ? target : null; at; at = at.parentElement) {
    if (at.scrollWidth <= at.clientWidth) continue;
    if (['auto', 'scroll'].includes(getComputedStyle(at).overflowX)) return at;
  }
}

/** Scrolls the carousel with the mouse until the button is released. */
function follow(carousel: Element, press: MouseEvent): void {
  const dragging = new AbortController();
  const whileDragging = { ...first, signal: dragging.signal };
  const start = carousel.scrollLeft;
  let last = press;
  let speed = 0;
  let isDrag = false;

  const move = (event: MouseEvent) => {
    // The button was released outside the page, so no mouseup arrived.
    if (event.buttons === 0) return dragging.abort();
    event.stopPropagation();
    const distance = press.clientX - event.clientX;
    isDrag ||= Math.abs(distance) > dragStart;
    if (isDrag) carousel.scrollLeft = start + distance;
    speed = (last.clientX - event.clientX) / Math.max(8, event.timeStamp - last.timeStamp);
    last = event;
  };
  const release = ({ timeStamp }: MouseEvent) => {
    dragging.abort();
    if (!isDrag) return;
    ignoreClick();
    const isMotionReduced = matchMedia('(prefers-reduced-motion: reduce)').matches;
    if (isMotionReduced || timeStamp - last.timeStamp > restTime) return;
    carousel.scrollBy({ left: speed * glideTime, behavior: 'smooth' });
  };

  addEventListener('mousemove', move, whileDragging);
  addEventListener('mouseup', release, whileDragging);
  addEventListener('dragstart', swallow, whileDragging);
  addEventListener('selectstart', swallow, whileDragging);
}

/** Lets the mouse drag horizontal scroll views, and hides drags on them from enclosing views. */
export function watchSidewaysDrags(): () => void {
  const watch = new AbortController();
  const options = { ...first, signal: watch.signal };
  const press = (event: MouseEvent) => {
    const carousel = event.button === 0 && carouselAround(event.target);
    if (carousel) follow(carousel, event);
  };
  const push = (event: TouchEvent) => {
    if (carouselAround(event.target)) event.stopPropagation();
  };
  addEventListener('mousedown', press, options);
  addEventListener('touchmove', push, options);
  return () => watch.abort();
}
