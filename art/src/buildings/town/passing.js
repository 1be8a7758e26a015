// What lies in the town for a scene or two, and is gone then.
const passing = { icons: () => false };
building(
  'area4',
  'anchor',
  '1x1',
  [0, 1],
  {
    bed() {
      // Mildred
      patch(blob(0, 0, 0.58, 0.5), SOIL);
      circle(9, 0.46, (x, y, i) => (i % 3 ? tuft([x, y, 0, 1.1]) : rock([x, y, 0, 0.35])));
      bush([0, 0, 0, 0.75], LEAF, PINK);
    },
    built() {
      // on Mildred, and not all of it yet
      patch(blob(0, 0, 0.58, 0.5), SOIL);
      circle(9, 0.46, (x, y, i) => (i % 3 ? tuft([x, y, 0, 1.1]) : rock([x, y, 0, 0.35])));
      at([0, 0, -0.06, 1.6, -45, 12, 10], () => anchor([], undefined, false));
      bush([0.42, 0.12, 0, 0.42], LEAF, PINK);
      bush([-0.12, 0.45, 0, 0.36], LEAF, PINK);
    },
  },
  passing,
);
building(
  'area0',
  'letters',
  '1x1',
  [0, 1],
  {
    built() {
      letterK([-0.26, 0.22, 0.27, 1.8, -45, 0, 12]);
      letterA([0.24, -0.2, 0.27, 1.8, -45, 0, -10]);
      for (const p of pairs(-0.2, 0.34, 0.3, -0.08, 0.02, 0.1)) tuft([...p, 0, 0.8]);
    },
    // In greaseproof paper. What is in it is never drawn.
    parcel: () => parcel([-0.1, -0.1, 0, 1.2, -20], '#f6e7c3', '#c98c52', 0.2),
  },
  passing,
);

const stamp = prop((i) => {
  box(0, 0, 0, 0.36, 0.02, 0.42, WHITE, 0.012);
  slab(rounded(0, 0.21, 0.27, 0.33, 0.02), 0.01, 0.025, nth([RED, BLUE, GREEN, YELLOW, PURPLE, ORANGE], i), 0.004);
  ball(0, 0.03, 0.21, [0.075, 0.012, 0.085], WHITE);
});
// Of what stands before the lighthouse, from the middle of the plot in units of the canvas: clouds still hide the trees behind it.
const STUCK = pairs(242, -222, 300, -190, 262, -160, 362, -155, 385, -85, 72, -48, 112, -30, 160, -62, 185, 30);
building(
  'area12',
  'stamps',
  '1x1',
  [0, 1],
  {
    laid() {
      // gum side up
      for (const [x, y] of pairs(-0.62, -0.5, 0.1, -0.62, 0.8, -0.5, -0.55, 0.25, 0.18, 0.18, 0.85, 0.3))
        at([x, y, 0.01, 1, rnd(-7, 7)], () => {
          box(0, 0, 0, 0.66, 0.66, 0.012, '#fff6df', 0.01);
          times(9, (i) => box(((i % 3) - 1) * 0.21, (floor(i / 3) - 1) * 0.21, 0.01, 0.17, 0.17, 0.012, i % 2 ? '#ffe9b8' : WHITE, 0.006));
        });
    },
    built() {
      part('front', 2.6, 2.6, () =>
        STUCK.forEach(([x, y], i) => {
          const z = 3,
            [across, down] = [x / 64, (y + 78.4 * z) / 32];
          stamp([(down + across) / 2, (down - across) / 2, z, 1, -45, 0, rnd(-16, 16)], i);
        }),
      );
    },
  },
  { ...passing, room: [8, 8] },
);

// Afloat on its back: Mr Lumley has come a long way in it.
const wardrobe = prop(() => {
  const c = '#b9743f',
    dark = '#8d5230';
  box(0, 0, -0.06, 1.3, 0.66, 0.1, dark, 0.03);
  both((s) => box(0, s * 0.31, -0.04, 1.3, 0.06, 0.34, c, 0.02));
  both((s) => box(s * 0.63, 0, -0.04, 0.07, 0.68, 0.34, c, 0.02));
  box(0.7, 0, -0.02, 0.1, 0.8, 0.38, dark, 0.04);
  both((s) => ball(-0.7, s * 0.24, 0.12, 0.06, GOLD));
  box(-0.1, 0, 0.2, 0.26, 0.6, 0.05, PINE, 0.015);
  // Its doors stand open, and there is a coat in it.
  for (const [x, mirror] of [
    [-0.33, true],
    [0.31, false],
  ])
    at([x, -0.35, 0.26, 1, 0, -6], () => {
      box(0, 0, 0, 0.6, 0.05, 0.62, c, 0.02);
      slab(mirror ? arch(0, 0.08, 0.36, 0.46) : rounded(0, 0.31, 0.4, 0.44, 0.05), 0.02, 0.04, mirror ? shiny('#c9ecff') : PINE, 0.01);
      ball(mirror ? 0.25 : -0.25, 0.05, 0.3, 0.03, GOLD);
    });
  both((s) => {
    rod([-0.3, s * 0.1, 0.36], [-0.5, s * 0.72, 0.06], 0.02, PINE);
    ball(-0.52, s * 0.78, 0.03, [0.05, 0.12, 0.02], PINE);
  });
});
building('area11', 'wardrobe', '1x1', [-1, 0], { built: () => wardrobe([0, -0.8, 0, 0.95]) }, passing);

// Two hippos, as far as they are out of the water.
const island = prop(() => {
  const mauve = shiny('#a983d6', 0.4),
    foam = glass(WHITE, 0.7);
  ball(0.12, 0, 0, [0.5, 0.4, 0.4], mauve);
  ball(-0.46, 0.04, -0.04, [0.25, 0.25, 0.25], mauve);
  both((s) => {
    ball(-0.44, 0.04 + s * 0.18, 0.19, 0.095, mauve);
    ball(-0.46, 0.08 + s * 0.18, 0.21, 0.064, '#f08cb4');
  });
  at([0.12, 0, 0, [1, 0.8, 1]], () => ring(0, 0, 0, 0.52, 0.02, foam));
  ring(-0.46, 0.04, 0, 0.26, 0.02, foam);
});
building(
  'area11',
  'islands',
  '1x1',
  [0, 1],
  {
    built() {
      island([-0.3, 0.68, 0, 0.95, -35]);
      island([0.32, -0.72, 0, 0.85, -60]);
    },
  },
  passing,
);

// What the wind has left of a full house.
const chair = prop((c = RED) => {
  both((s) => {
    rod([s * 0.13, 0.13, 0], [s * 0.12, 0.12, 0.3], 0.02, PINE);
    rod([s * 0.13, -0.13, 0], [s * 0.13, -0.16, 0.72], 0.02, PINE);
  });
  box(0, 0, 0.28, 0.34, 0.34, 0.05, shiny(c, 0.5), 0.02);
  box(0, -0.15, 0.5, 0.32, 0.04, 0.2, c, 0.02);
});
building(
  'area2',
  'chairs',
  '1x1',
  [0, 1],
  {
    built() {
      // further down than their plot, so that who stands behind it sits on them
      for (const [i, c] of [RED, YELLOW, SKY].entries()) chair([0.83 + (i - 1) * 0.29, 0.51 + (1 - i) * 0.29, 0, 1.15, -45], c);
    },
  },
  passing,
);
building(
  'area4',
  'benches',
  '2x1',
  [0, 1],
  {
    built() {
      // as green as their paint, and in the sun
      both((s) => bench([s * 0.78, 0, 0, 1.3, s * 6], '#2fa05a', '#1f7a4a'));
      for (const p of pairs(-1.5, 0.2, 0, 0.34, 1.5, 0.1)) tuft([...p, 0, 0.9]);
    },
  },
  passing,
);
