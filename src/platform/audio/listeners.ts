import type { AudioEvents, RemoteEvent, RemoteHandler } from './types';

type Name = keyof AudioEvents;

const listeners: { [Event in Name]: Set<(value: AudioEvents[Event]) => void> } = {
  state: new Set(),
  progress: new Set(),
  error: new Set(),
  end: new Set(),
  headphonesGone: new Set(),
};

export function on<Event extends Name>(
  event: Event,
  listener: (value: AudioEvents[Event]) => void,
): () => void {
  listeners[event].add(listener);
  return () => listeners[event].delete(listener);
}

export function emit<Event extends Name>(event: Event, value: AudioEvents[Event]): void {
  for (const listener of [...listeners[event]]) listener(value);
}

const remoteHandlers = new Map<RemoteEvent, RemoteHandler>();

export function onRemote(event: RemoteEvent, handler: RemoteHandler): void {
  remoteHandlers.set(event, handler);
}

export function emitRemote(event: RemoteEvent, position?: number): void {
  remoteHandlers.get(event)?.({ position });
}
