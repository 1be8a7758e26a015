// What the seasons' quests bring.
// Osgood's friend, made by a child who had him stand model. `melt` is how much of him the sun has had.
globalThis.snowBear = prop((melt = 0) => {
  const snow = fade('#cfe2fb', SNOW, 0, 0.7);
  // The puddle stays outside the scaled group below, so it spreads with `melt` without being
  // flattened: at 0.3 it reaches 0.536 instead of 0.5.
  ball(0, 0, 0.03, [0.5 + melt * 0.12, 0.46 + melt * 0.12, 0.09], snow);
  // At 0.3 the body is 1.03 times as wide and 0.7 times as high. `melt` has to stay below 1, or no
  // height is left.
  at([0, 0, 0, [1 + melt * 0.1, 1 + melt * 0.1, 1 - melt]], () => {
    ball(0, 0, 0.4, [0.42, 0.39, 0.42], snow);
    ball(0, 0, 0.9, [0.31, 0.29, 0.28], SNOW);
    both((s) => {
      ball(s * 0.2, 0.32, 0.1, [0.15, 0.19, 0.12], SNOW);
      bend(path(s * 0.24, 0.05, 0.98, s * 0.5, 0.12, 0.86, s * 0.62, 0.16, 1.08), 0.028, BARK);
      rod([s * 0.55, 0.14, 0.95], [s * 0.68, 0.12, 0.96], 0.018, BARK);
    });
    times(2, (i) => ball(0, 0.3 + (1 - i) * 0.08, 0.84 - i * 0.28, 0.036, INK));
    ring(0, 0, 1.1, 0.23, 0.065, RED);
    at([0.13, 0.24, 1.02, 1, 0, 8, 8], () => box(0, 0, -0.28, 0.13, 0.05, 0.32, RED, 0.02));
    // The origin moves to the middle of the head, so face and ears lean with it: by 4 degrees when
    // fresh, by 11.5 at `melt` 0.3.
    at([0, 0, 1.36, 1, 0, melt * 20, 4 + melt * 25], () => {
      ball(0, 0, 0, [0.31, 0.28, 0.27], SNOW);
      both((s) => {
        ball(s * 0.22, 0, 0.24, [0.1, 0.07, 0.1], SNOW);
        ball(s * 0.22, 0.05, 0.24, [0.055, 0.03, 0.055], '#bcd3f2');
        ball(s * 0.11, 0.255, 0.06, 0.034, INK);
      });
      ball(0, 0.24, -0.07, [0.14, 0.1, 0.1], SNOW);
      // The nose is a prune.
      ball(0, 0.335, -0.03, [0.062, 0.045, 0.048], shiny('#5b2f63', 0.5));
      both((s) => bend(path(0, 0.34, -0.1, s * 0.04, 0.33, -0.13, s * 0.08, 0.3, -0.11), 0.011, INK));
    });
  });
});
const standing = (melt) => () => snowBear([0, 0, 0, 0.87, -45], melt);
building('season', 'snowbear', '1x1', [0, 1], { built: standing(0), small: standing(0.3) }, { icons: () => false });
building(
  'season',
  'freezer',
  '1x1',
  [0, 1],
  {
    built() {
      // one shelf free, with a door and a light
      at([0, 0, 0, 1, 0], () => {
        box(0, 0, 0, 0.86, 0.74, 0.12, TEAL, 0.03);
        box(0, -0.34, 0.1, 0.8, 0.04, 1.5, glow('#cfeaff', 0.45), 0.01);
        box(-0.4, 0, 0.1, 0.04, 0.7, 1.5, glow('#cfeaff', 0.45), 0.01);
        // The post with both coordinates positive (0.4 + 0.33 = 0.73) is left out, where the two
        // panes of glass meet.
        corners(0.4, 0.33, (x, y) => x + y < 0.5 && box(x, y, 0.1, 0.07, 0.07, 1.5, WHITE, 0.02));
        box(0, 0, 0.12, 0.76, 0.62, 0.1, SNOW, 0.02);
        // Narrowed more than it is shortened; the ears end near 1.46, just under the lamp at 1.54.
        snowBear([0, 0, 0.2, [0.52, 0.52, 0.74], -45], 0);
        box(0, 0, 1.58, 0.92, 0.8, 0.3, TEAL, 0.05);
        box(0, 0.33, 1.54, 0.66, 0.06, 0.05, LAMP, 0.01);
        box(0, 0.36, 0.14, 0.74, 0.02, 1.42, glass('#bfe8ff', 0.16), 0.01);
        box(0.41, 0, 0.14, 0.02, 0.6, 1.42, glass('#bfe8ff', 0.16), 0.01);
        rod([-0.36, 0.42, 0.65], [-0.36, 0.42, 1.05], 0.025, GOLD);
        scoop([0, 0, 1.96, 0.7], PINK);
        cherry([0, 0, 2.13, 0.9]);
      });
    },
  },
  { icons: () => false },
);
const LEAVES = ['#f08a24', '#e2552f', '#ffc23a', '#c9532f', '#f5a53a', '#d98b2b'];
const fallen = (x, y, z, size = 1, tilt = 0) =>
  at([x, y, z, size, rnd(0, 360), tilt + rnd(-14, 14), rnd(-14, 14)], () => ball(0, 0, 0, [0.1, 0.065, 0.014], vary(pick(LEAVES), 0.1)));
/**
 * The root sends more leaves outwards, where there is more ground to cover: a quarter of the way
 * through, the radius is already halfway from `from` to `to`.
 */
const litter = (n, from, to) =>
  times(n, (i, t) => {
    const a = i * 2.4,
      r = lerp(from, to, Math.sqrt(t)) * rnd(0.94, 1.06);
    fallen(r * cos(a), r * sin(a), 0.02 + rnd(0, 0.03), rnd(0.9, 1.3));
  });
const rake = prop(() => {
  rod([0, 0, 0.1], [0, 0, 1.5], 0.025, PINE);
  rod([-0.2, 0, 0.1], [0.2, 0, 0.1], 0.025, RED);
  times(6, (i, t) => rod([(t - 0.5) * 0.38, 0, 0.1], [(t - 0.5) * 0.42, 0.05, 0], 0.013, RED));
});
building(
  'season',
  'heap',
  '2x2',
  [1, 2],
  {
    strewn() {
      litter(170, 0.05, 1.05);
    },
    built() {
      // `side` is the radius at a share `t` of the height. The power below 1 makes the heap bulge:
      // halfway up it is 0.52, where a straight cone has 0.425.
      const R = 0.85,
        H = 1.9,
        side = (t) => R * (1 - t) ** 0.72;
      lathe(0, 0, 0, times(12, (i, t) => [side(t * 0.98), t * H * 0.97]), '#d9782a');
      times(760, (i, t) => {
        // Puts more leaves low down, where the heap is wider: half of them lie in the lowest 29%.
        // They end at 93% of the height, and the nine below cover the tip.
        const u = 1 - Math.sqrt(1 - t * 0.995),
          a = i * 137.5;
        // Turn first, then move out to the surface and tilt, so that each leaf slopes away from
        // the axis on its own side.
        at([0, 0, u * H, 1, a], () => at([0, side(u), 0, 1, 0, -58], () => fallen(0, 0, 0, rnd(1, 1.4))));
      });
      times(9, (i) => fallen(rnd(-0.06, 0.06), rnd(-0.06, 0.06), H * 0.96 + i * 0.01, 1.3));
      litter(60, 0.8, 1);
      rake([0.72, 0.45, 0, 1, -45, -14, -12]);
    },
  },
  { icons: () => false },
);
