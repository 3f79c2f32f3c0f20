/** Pixels sideways after which a press is a drag. */
const dragStart = 6;
/** A carousel that is let go glides as far as it would have come in so many milliseconds. */
const glideTime = 200;
/** Milliseconds without a move after which the mouse has come to rest. */
const restTime = 80;

// Ahead of the pages around a carousel, which would take the move for a swipe of their own.
const first = { capture: true };

function carouselAround(target: EventTarget | null): Element | undefined {
  for (let at = target instanceof Element ? target : null; at; at = at.parentElement) {
    if (at.scrollWidth <= at.clientWidth) continue;
    if (['auto', 'scroll'].includes(getComputedStyle(at).overflowX)) return at;
  }
}

function swallow(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
}

/** Has the carousel follow the mouse until its button is let go. */
function follow(carousel: Element, press: MouseEvent): void {
  const held = new AbortController();
  const whileHeld = { ...first, signal: held.signal };
  const start = carousel.scrollLeft;
  let last = press;
  let speed = 0;
  let isDrag = false;

  const move = (event: MouseEvent) => {
    // It was let go where the page couldn't hear of it.
    if (event.buttons === 0) return held.abort();
    event.stopPropagation();
    const way = press.clientX - event.clientX;
    isDrag ||= Math.abs(way) > dragStart;
    if (isDrag) carousel.scrollLeft = start + way;
    speed = (last.clientX - event.clientX) / Math.max(8, event.timeStamp - last.timeStamp);
    last = event;
  };
  const letGo = ({ timeStamp }: MouseEvent) => {
    // The click follows at once.
    setTimeout(() => held.abort());
    if (!isDrag) return;
    addEventListener('click', swallow, whileHeld);
    const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches;
    if (isCalm || timeStamp - last.timeStamp > restTime) return;
    carousel.scrollBy({ left: speed * glideTime, behavior: 'smooth' });
  };

  addEventListener('mousemove', move, whileHeld);
  addEventListener('mouseup', letGo, whileHeld);
  addEventListener('dragstart', swallow, whileHeld);
  addEventListener('selectstart', swallow, whileHeld);
}

/** Whatever scrolls sideways keeps the drags on it, and follows a mouse as it does a finger. */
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
