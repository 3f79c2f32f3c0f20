interface Props {
  children: string;
}

/** An element rather than the native marks, which would be copied with the text. */
export const LeftToRight = ({ children }: Props) => <bdi dir="ltr">{children}</bdi>;
