// The last night, over the whole screen: the lamp dark and lit, and its beam, which the game turns. A 4:3 screen shows
// x 540 to 1980, a 16:9 one x 300 to 2220, an upright one the gallery. The captions stand below y 860.
const { sin, cos, times, oval, rect, poly, canvas } = require('../rewards/flat');
const { loadCloseUps, building, figure, write } = require('./stage');
const { LOOKS, layer, sky, country, undergrowth } = require('./areas');
const { tallOttilie } = require('./photos');
const { rod, group, gloss, render } = require('../rewards/solid');

const W = 2520, H = 1080, LOOK = { ...LOOKS[12], sky: ['#10144C', '#28348C', '#8C78C4'], hills: ['#3C5C98', '#283E80'], ground: ['#3C7C8C', '#203C74'] }, VIEW = { w: W, h: H, horizon: 640, k: 1.5, moon: .17, way: false };
// The lighthouse's foot, below the picture, and its size; the lamp hangs 354 of its pixels above.
const X = W / 2, S = 2.9, LAMP = 400, FOOT = LAMP + 354 * S;
// The town, from far to near: 'name x y size'. Thatch would shine as lit windows do, so none of it is here.
const TOWN = 'wheel 700 760 .5, clocktower 1660 775 .5, barn_a 980 775 .45, windmill 1930 780 .6, tent_a 430 790 .5, postoffice_a 850 815 .52, greenhouse_a 1800 830 .55, '
  + 'nightcafe 1050 850 .5, treehouse_a 2140 860 .7, gate 640 870 .62, tailor_a 1880 930 .62, firestation_a 330 900 .72, house-1 850 925 .62, '
  + 'newspaper_a 1040 965 .6, souphouse 2330 960 .8, fountain 720 1000 .75, parlour_a 2040 1015 .75, house-2 480 1030 .8, cottage_a 1780 1040 .7';

function town(g) {
  for (const [name, x, y, size] of TOWN.split(', ').map(t => t.split(' '))) building(g, name.replace('_', ' '), +x, +y, +size);
}

// Thimble sleeps only when the story says so.
const SLEEPER = { x: X - 136, y: 400, w: 260, h: 170, edge: 14 };

function night(isLit, sleeps = false) {
  return canvas(W, H, g => {
    sky(g, LOOK, VIEW, 15); country(g, LOOK, VIEW, 15);
    layer(g, { light: LOOK.light }, t => undergrowth(t, LOOK, VIEW, 70, (x, y) => Math.abs(x - X) > 150, 15));
    layer(g, { light: isLit ? '#B4B4EC' : '#8890D0', lamps: isLit }, town);
    gallery(g, isLit, sleeps);
    g.shape(rect(0, 780, W, 300), g.down(780, H, '#1A145000', [.4, '#1A145090'], [1, '#1A1450E0']));
  });
}

// Laid over the lit picture, which is the same around her.
function sleeper() {
  const { x, y, w, h, edge } = SLEEPER, whole = night(true, true);
  return canvas(w, h, g => {
    g.with({ filter: `blur(${edge / 2}px)` }, () => g.shape(rect(edge, edge, w - 2 * edge, h - 2 * edge), '#FFFFFF'));
    g.with({ globalCompositeOperation: 'source-in' }, () => g.drawImage(whole, -x, -y));
  });
}

function gallery(g, isLit, sleeps) {
  const people = isLit ? '#FFF0E4' : '#98A0DC', metal = isLit ? '#FFECD8' : '#8C94D0';
  // She stands below, and looks in.
  layer(g, { light: isLit ? '#DCD4F0' : '#8890CC' }, t => t.moved(X + 352 - 280, 0, 0, () => tallOttilie(t, 'stand', 280, 1290, 2.05, 330, { flip: true, parts: { eyes: isLit ? 'joy' : 'open' } })));
  const tower = part => t => building(t, 'lighthouse 13', X, FOOT, S, r => r.layer == part);
  layer(g, { light: isLit ? '#D0C8F4' : '#7C84C4' }, tower('flag'));
  layer(g, { light: isLit ? '#D0C8F4' : '#7C84C4', lamps: isLit }, tower('main'));
  if (isLit) { g.glow(X, LAMP, 210, '#FFFEF0'); g.shape(oval(X, LAMP, 82), g.round(X, LAMP, 82, '#FFFFFF', [.8, '#FFFDE4'], [1, '#FFF8C000'])); }
  const glad = isLit ? { eyes: 'joy' } : {}, floor = at => FOOT - at * S;
  layer(g, { light: people }, t => {
    for (const [who, x, y, size, flip, parts = glad] of [
      ['isolde stand', -207, 310, 1.45], ['tansy stand', 211, 310, 1.45, true], [sleeps ? 'thimble sleep 1' : 'thimble sit 1', -6, 311, 1.5, false, {}], ['lumley stand', -155, 297, 1.6], ['osgood stand', 130, 295, 1.6, true],
      ['ready stand', -97, 291, 1.02], ['steady stand', -58, 287, 1.02], ['wait stand', 58, 287, 1.02, true],
    ]) figure(t, who, X + x, floor(y), size, { flip, ground: 0, parts });
  });
  const rail = (a, high) => [X + 80.5 * S * cos(a), FOOT - (high ? 342.6 : 317) * S + 40.3 * S * sin(a)];
  layer(g, { light: metal }, t => { for (const [colour, width, d] of [['#D88C20', 10, 0], ['#FFCC40', 7, -1], ['#FFF2A8', 2.2, -2.2]]) t.moved(d, d, 0, () => { times(13, i => t.line(`M${rail(i * 15, 0)}L${rail(i * 15, 1)}`, colour, width * .75)); t.line('M' + times(37, i => rail(i * 5, 1)).join('L'), colour, width * 1.25); }); });
}

// The letters that are missing before the sign, as they hang on the notice board in the morning.
const LETTERS = {
  k: [['#FF9330', [-12, 17, -12, -17], [14, 17, -12, -2], [-4, 3, 15, -17]]],
  a: [['#A05CE8', [0, 17, -17, -17], [0, 17, 17, -17], [-10, -6, 10, -6]]],
};
const letter = strokes => render(group(strokes.map(([colour, ...lines]) => lines.map(([x0, y0, x1, y1]) => rod([x0, y0, 0], [x1, y1, 0], 5.8).paint(gloss(colour))))), { fit: 150, reach: 6 });

// One arm of the light, from the lamp to the right.
const beam = () => canvas(1300, 520, g => g.with({ filter: 'blur(14px)' }, () => g.shape(poly([[0, 240], [1270, 40], [1270, 480], [0, 280]]), g.along(0, 0, 1270, 0, '#FFF6C8E0', [.35, '#FFE89890'], [1, '#FFD87000']))));

async function build() {
  await loadCloseUps();
  for (const [name, strokes] of Object.entries(LETTERS)) write(`scenery/night-${name}`, letter(strokes));
  write('scenery/night-beam', beam());
  write('scenery/night-sleeper', sleeper(), 92);
  for (const [name, isLit] of [['night-dark', false], ['night-lit', true]]) write(`scenery/${name}`, night(isLit), 92);
}
module.exports = { build };
