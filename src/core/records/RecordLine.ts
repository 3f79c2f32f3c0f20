import { parseJSON } from './parseJSON';

const beginning = '{"id":';

/**
 * A saved record as an unparsed line of JSON. Its id is read without parsing the rest. It keeps only
 * its place in the text: the phones' engine copies every string that is cut out.
 */
export class RecordLine {
  readonly id: number;
  private readonly text: string;
  private readonly start: number;
  private readonly end: number;

  constructor(text: string, start: number, end: number) {
    const idStart = start + beginning.length;
    this.id = Number.parseFloat(text.slice(idStart, idStart + 24));
    this.text = text;
    this.start = start;
    this.end = end;
  }

  /** Serialises a record with its id first. JSON escapes line breaks, so the result is one line. */
  static write = ({ id, ...fields }: { id: number }): string => JSON.stringify({ id, ...fields });

  /** Undefined if the line is corrupt. */
  parse(): unknown {
    return parseJSON(this.text.slice(this.start, this.end));
  }
}
