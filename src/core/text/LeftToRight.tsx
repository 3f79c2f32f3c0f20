interface Props {
  children: string;
}

/**
 * Inline text that reads from left to right. Without it, the "@" of "@dana" comes last in an Arabic
 * or Hebrew text. The marks around it are invisible.
 */
export const LeftToRight = ({ children }: Props) => `\u2066${children}\u2069`;
