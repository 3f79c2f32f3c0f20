import { cycle } from '../../collections.ts';
import type { Random } from '../../world/random.ts';
import type { Palette } from './palettes.ts';
import { box, disc, line, moved, ring, shape, times } from './svg.ts';

/** The SVG of an emblem, centred on the origin and extending about 30 units in each direction. */
type Motif = (palette: Palette, random: Random) => string;

const inDisc = (...parts: string[]) =>
  `<clipPath id="disc">${disc(0, 0, 30, 'black')}</clipPath><g clip-path="url(#disc)">${parts.join('')}</g>`;

const star = (x: number, y: number, size: number, fill: string) =>
  moved(
    `translate(${x} ${y}) scale(${size})`,
    shape('M0-1Q0 0 1 0Q0 0 0 1Q0 0-1 0Q0 0 0-1z', fill),
  );

export const motifs: [Motif, ...Motif[]] = [
  function rainbow({ inks }) {
    const bow = (radius: number) => `M${-radius} 26V2a${radius} ${radius} 0 0 1 ${2 * radius} 0V26`;
    return times(4, (index) => line(bow(28 - index * 7.5), cycle(inks, index), 5.5));
  },
  function roadHome({ back, shade, inks: [near, sun, far] }) {
    return inDisc(
      disc(0, 0, 30, shade),
      disc(0, -6, 14, sun),
      shape('M-30 2Q-16-10 0 2T30-2V30H-30z', far),
      shape('M-30 12Q-10 2 8 10T30 8V30H-30z', near),
      shape('M1 7.5C-16 15 12 17-12 31H8C22 16-9 15 3.5 8.3z', back),
    );
  },
  function broadcast({ inks }) {
    const wave = (radius: number) =>
      `M${radius} ${-radius}a${radius * Math.SQRT2} ${radius * Math.SQRT2} 0 0 1 0 ${2 * radius}`;
    const side = times(3, (index) => line(wave(11 + index * 6.5), cycle(inks, index), 4.5));
    return side + moved('scale(-1 1)', side) + disc(0, 0, 7.5, inks[2]);
  },
  function bloom({ back, inks: [outer, inner, heart] }, random) {
    const count = random.pick([8, 10, 12]);
    const petals = (fill: string, scale: number, turn: number) =>
      times(count, (index) =>
        moved(
          `rotate(${((index + turn) * 360) / count}) scale(${scale})`,
          shape('M0 0Q-12-20 0-31Q12-20 0 0z', fill),
        ),
      );
    return (
      petals(outer, 1, 0) + petals(inner, 0.7, 0.5) + disc(0, 0, 8, back) + disc(0, 0, 5, heart)
    );
  },
  function moon({ back, shade, inks: [one, other, light] }) {
    return [
      disc(0, 0, 27, light),
      disc(11, -7, 22, back),
      ring(0, 0, 30.5, shade, 1.2),
      star(11, -7, 9, one),
      star(21, 4, 4, other),
      star(3, -18, 3, other),
    ].join('');
  },
  function tiles({ inks }, random) {
    const forms = [
      'M-9.5-9.5h19a19 19 0 0 1-19 19z',
      'M-9.5 9.5V0a9.5 9.5 0 0 1 19 0v9.5z',
      'M-9.5 0a9.5 9.5 0 0 1 19 0 9.5 9.5 0 0 1-19 0z',
      'M-9.5-9.5q19 0 19 19-19 0-19-19z',
    ];
    return times(9, (index) => {
      const [column, row] = [index % 3, Math.floor(index / 3)];
      return moved(
        `translate(${column * 20 - 20} ${row * 20 - 20}) rotate(${90 * random.whole(0, 3)})`,
        shape(random.pick(forms), cycle(inks, column + row)),
      );
    });
  },
  function soundBars({ inks }, random) {
    return times(9, (index) => {
      const half = 28 - Math.abs(index - 4) * 4.5 - (index % 2) * random.whole(3, 9);
      return line(`M${index * 8.5 - 34} ${-half}V${half}`, cycle(inks, index), 5.5);
    });
  },
  function talk({ back, inks: [one, other] }) {
    const bubble = (fill: string) => shape('M-20 20V0A20 20 0 1 1 0 20z', fill);
    return [
      moved('translate(14 8) scale(-1 1)', bubble(other)),
      moved('translate(-12 -8) scale(1.2)', bubble(back)),
      moved('translate(-12 -8) scale(1.08)', bubble(one)),
      times(3, (index) => disc(index * 9 - 21, -8, 2.8, back)),
    ].join('');
  },
  function record({ back, inks: [vinyl, label, arm] }) {
    return [
      disc(0, 0, 30, vinyl),
      times(4, (index) => ring(0, 0, 15 + index * 3.6, back, 0.5)),
      disc(0, 0, 10.5, label),
      disc(0, 0, 1.8, back),
      line('M31-25V2L19 15', back, 5),
      line('M31-25V2L19 15', arm, 2.4),
      disc(31, -25, 4.5, arm),
    ].join('');
  },
  function sea({ shade, inks: [sun, one, other] }) {
    const swell = (index: number) =>
      `M${(index % 2) * 7.5 - 45} ${4 + index * 7}q3.75-4 7.5 0${'t7.5 0'.repeat(11)}V31H-45z`;
    return inDisc(
      disc(0, 0, 30, shade),
      disc(0, -3, 17, sun),
      times(4, (index) => shape(swell(index), cycle([one, other], index))),
    );
  },
  function microphone({ back, shade, inks: [head, stand, sparks] }) {
    return [
      disc(0, 0, 30, shade),
      box(-10, -27, 20, 36, head, 10),
      times(3, (index) => line(`M-10 ${index * 5 - 16}h7M10 ${index * 5 - 16}h-7`, back, 1.4)),
      line('M-16-3v2a16 16 0 0 0 32 0v-2M0 15v9M-9 24H9', stand, 3.2),
      star(-27, -18, 6, sparks),
      star(28, 15, 5, sparks),
    ].join('');
  },
  function planet({ back, inks: [globe, belt, stars] }) {
    const front = 'M-36 0a36 10 0 0 0 72 0';
    return [
      moved(
        'rotate(-20)',
        line('M-36 0a36 10 0 0 1 72 0', belt, 3),
        disc(0, 0, 22, globe),
        line('M-26 6.9a36 10 0 0 0 52 0', back, 6),
        line(front, belt, 3),
      ),
      star(-26, -21, 5, stars),
      star(27, 21, 4, stars),
    ].join('');
  },
  function peaks({ back, shade, inks: [sun, far, near] }) {
    return inDisc(
      disc(0, 0, 30, shade),
      disc(13, -13, 8, sun),
      shape('M-8 30V18L15-3 40 24v6z', far),
      shape('M-42 30-8-17 28 30z', near),
      line('M-8-17-4-3-11 5-3 18-6 30', back, 1.2),
    );
  },
  function sprig({ inks: [one, other, stem] }) {
    const half = times(3, (index) =>
      moved(
        `translate(0 ${24 - index * 13}) scale(${1.15 - index * 0.18})`,
        shape('M0 0Q2-17 25-15Q22 2 0 0z', cycle([one, other], index)),
      ),
    );
    const tip = shape('M0-8Q-11-20 0-31Q11-20 0-8z', other);
    return half + moved('scale(-1 1)', half) + tip + line('M0-14V30', stem, 1.8);
  },
];
