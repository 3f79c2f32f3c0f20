interface View {
  tag: number;
  props: Record<string, unknown>;
  children: View[];
}

interface Field {
  /** What the user sees. */
  text: string;
  /** What React has last rendered into it. */
  rendered: string;
  /** What a keyboard like Samsung's goes on from. Only an emptied field resets it. */
  composed: string;
  /** How often the user or the keyboard has changed it. */
  eventCount: number;
}

const renderedIn = ({ props, children }: View): string =>
  String(props.text ?? '') + children.map(renderedIn).join('');

/** The native text of the fields that were typed into, which can differ from React's. */
export class TextFields {
  #fields = new Map<number, Field>();

  /** Changes a field's text as the keyboard does. Returns the event that reports it. */
  change(view: View, text: string): Pick<Field, 'text' | 'eventCount'> {
    const before = this.#fields.get(view.tag) ?? { rendered: renderedIn(view), eventCount: 0 };
    const eventCount = before.eventCount + 1;
    this.#fields.set(view.tag, { ...before, text, composed: text, eventCount });
    return { text, eventCount };
  }

  /** What the field contains once these letters are typed too. */
  withMore(view: View, letters: string): string {
    return (this.#fields.get(view.tag)?.composed || this.textOf(view)) + letters;
  }

  #set(field: Field, text: string): void {
    field.text = text;
    if (text === '') field.composed = '';
  }

  /**
   * Takes over what React has rendered: only a text that differs from the last one, and only if
   * React knew of the field's last change.
   */
  update(views: View[]): void {
    if (this.#fields.size === 0) return;
    for (const view of views) {
      const field = this.#fields.get(view.tag);
      const rendered = field && renderedIn(view);
      if (field && rendered !== undefined && rendered !== field.rendered) {
        field.rendered = rendered;
        if (view.props.mostRecentEventCount === field.eventCount) this.#set(field, rendered);
      }
      this.update(view.children);
    }
  }

  /** A component with a `value` also sets it by a command. */
  setText(view: View, eventCount: number, text: string | null): void {
    const field = this.#fields.get(view.tag);
    if (field?.eventCount === eventCount && text !== null) this.#set(field, text);
  }

  textOf = (view: View): string => this.#fields.get(view.tag)?.text ?? renderedIn(view);
}
