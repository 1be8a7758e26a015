// Pictures for the town's buttons, put together from others.
const { canvas, rect, emoji, loadFolder } = require('./flat');
const { write } = require('../scenery/stage');

/**
 * `paint` works around the middle of a 160-unit square whatever the size: at 208 everything is
 * simply drawn 1.3 times as large.
 */
const icon = (name, paint, size = 160) => write(`icons/${name}`, canvas(size, size, g => { g.translate(size / 2, size / 2); g.scale(size / 160, size / 160); paint(g); }), 92);

async function build() {
  await loadFolder('board');
  icon('free-box', g => g.shadowed(4, 3, () => { g.put('meta/parts/parachute', 0, -14, 128); g.put('icons/gift', 0, 46, 70); }));
  const bow = await emoji('1f380'), flame = await emoji('1f525');
  icon('neighbours', g => {
    g.shadowed(4, 3, () => g.put('icons/basket', 0, 0, 160));
    [['Purple', -36, -8, 70], ['Orange', 36, -8, 68], ['Red', 0, -16, 76]].forEach(([fruit, x, y, size]) => g.put(`board/SimpleChip${fruit}`, x, y, size));
    // The basket again, but only from y 6 down, so that its front covers the lower part of the
    // fruit and they seem to lie inside. The bow has to come after it.
    g.inside(rect(-80, 6, 160, 80), () => g.put('icons/basket', 0, 0, 160));
    g.shadowed(3, 2, () => g.put(bow, 0, 30, 62));
  });
  icon('streak', g => g.shadowed(4, 3, () => g.put(flame, 0, 0, 146)), 208);
}

module.exports = { build };
