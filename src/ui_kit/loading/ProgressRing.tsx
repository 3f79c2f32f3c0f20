import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

interface Props {
  /** The diameter, in points. */
  size: number;
  stroke: number;
  /** The progress from 0 to 1, clockwise from the top. NaN counts as 0. */
  share: number;
  colour: string;
  trackColour: string;
  /** Rendered in the centre. */
  children?: ReactNode;
}

/**
 * A circular progress indicator. An empty or full ring is a plain border without SVG, because a
 * long list has hundreds of them.
 */
export function ProgressRing({ size, stroke, share, colour, trackColour, children }: Props) {
  const isFull = share >= 1;
  const ring = {
    borderColor: isFull ? colour : trackColour,
    borderRadius: size / 2,
    borderWidth: stroke,
    height: size,
    width: size,
  };
  return (
    <View style={[styles.ring, ring]}>
      {share > 0 && !isFull && <Arc colour={colour} share={share} size={size} stroke={stroke} />}
      {children}
    </View>
  );
}

function Arc({ size, stroke, share, colour }: Omit<Props, 'trackColour' | 'children'>) {
  const radius = (size - stroke) / 2;
  const length = 2 * Math.PI * radius;
  const half = `a${radius} ${radius} 0 0 1 0`;
  return (
    <View style={{ left: -stroke, position: 'absolute', top: -stroke }}>
      <Svg height={size} width={size}>
        <Path
          d={`M${size / 2} ${stroke / 2}${half} ${2 * radius}${half} ${-2 * radius}`}
          fill="none"
          stroke={colour}
          strokeDasharray={[length * share, length]}
          strokeWidth={stroke}
        />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({ ring: { alignItems: 'center', justifyContent: 'center' } });
