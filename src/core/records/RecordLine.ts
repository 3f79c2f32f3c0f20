import { parseJSON } from '.';

const beginning = '{"id":';

/** A saved record that is still its line of text: to know its id, nothing has to be parsed. */
export class RecordLine {
  readonly id: number;
  private readonly line: string;

  constructor(line: string) {
    this.id = Number.parseFloat(line.slice(beginning.length, beginning.length + 24));
    this.line = line;
  }

  /** JSON with the id first. It has no line break: those of its texts are escaped. */
  static write = ({ id, ...fields }: { id: number }): string => JSON.stringify({ id, ...fields });

  /** Nothing, if the line is spoiled. */
  parse(): unknown {
    return parseJSON(this.line);
  }
}
