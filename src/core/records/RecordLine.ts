import { parseJSON } from './parseJSON';

const beginning = '{"id":';

/** A saved record as an unparsed line of JSON. Its id is read without parsing the rest. */
export class RecordLine {
  readonly id: number;
  private readonly line: string;

  constructor(line: string) {
    this.id = Number.parseFloat(line.slice(beginning.length, beginning.length + 24));
    this.line = line;
  }

  /** Serialises a record with its id first. JSON escapes line breaks, so the result is one line. */
  static write = ({ id, ...fields }: { id: number }): string => JSON.stringify({ id, ...fields });

  /** Undefined if the line is corrupt. */
  parse(): unknown {
    return parseJSON(this.line);
  }
}
