export function swallow(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
}

/**
 * Call when a drag ends: a browser then clicks whatever has moved along with the mouse, right after
 * the button is released.
 */
export function ignoreClick(): void {
  addEventListener('click', swallow, true);
  setTimeout(() => removeEventListener('click', swallow, true));
}
