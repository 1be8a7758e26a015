// Further places to stand, for scenes with many people. They come after the scenery, and take what room it has left.
const T = require('./terrain'), { propShape, PERSON, Screen, buildingShape } = require('./shapes');
const { toCanvas, plus, distance, resample } = require('./geometry');
const { buildings, points, point, walkable, square } = require('./town'), { props, clouds } = require('./scenery');

const USUAL = 6, LARGE = { lighthouse: 9, square: 8, Board: 8, postoffice: 7 };

const screen = new Screen(), sky = new Screen();
for (const b of buildings) screen.add(b, buildingShape(b.picture), b.middle);
for (const p of props.filter((p) => !p.order)) screen.add(p, propShape(p.name), p.at, p.scale);
for (const c of clouds) sky.add(c, propShape(c.name), c.at, c.scale);
const hidden = (p, area) => (screen.count(PERSON, p, (thing, inFront) => inFront) + sky.count(PERSON, p, (c, inFront) => inFront && c.area > area)) / PERSON.length;
const gap = (a, b) => [0, 1].map((k) => Math.abs(toCanvas(a)[k] - toCanvas(b)[k]));
// Beside each other, or half a step aside in the next row.
const apart = (a, b) => { const [x, y] = gap(a, b); return x > 75 || y > 102 || (x > 47 && y > 43); };

const places = [...buildings.filter((b) => !['house', 'season'].includes(b.kind)), ...['square', 'road'].map((id) => ({ id, area: 0 }))];
for (const { id, area, middle } of places) {
  const taken = ['', '.1', '.2', '.3'].map((n) => points.find((p) => p.name === id + n)), door = taken[0].at;
  const near = props.filter((p) => distance(p.at, door) < 8);
  const free = (p, margin) => walkable(p, margin) && near.every((prop) => distance(prop.at, p) > margin + 0.12);
  const ground = square(4.5, 0.25).map((s) => plus(door, s)).filter((p) => free(p, 0.4) && !T.onCliff(p, 0.2) && hidden(p, area) < 0.12 && (id !== 'gate' || p[1] > door[1] - 0.5));
  const neighbours = (p) => taken.filter((q) => distance(q.at, p) < 2.4 && resample([q.at, p], 0.1).every((s) => free(s, 0.25)));
  // The lower part of the picture belongs to the dialogue, and the building wants to be seen.
  const drawback = (p) => distance(p, door) + Math.max(0, toCanvas(p)[1] - toCanvas(door)[1] - 30) * 0.03 + (middle && gap(p, middle)[0] < 60 ? 1 : 0);
  for (let n = 4; n <= (LARGE[id] ?? USUAL); n++) {
    const options = ground.filter((p) => taken.every((t) => apart(t.at, p)) && points.every((q) => q.net === 'sky' || distance(q.at, p) > (q.name ? 0.8 : 0.3)));
    const at = options.sort((a, b) => drawback(a) - drawback(b)).find((p) => neighbours(p).length);
    if (!at) break;
    taken.push(point(at, { name: `${id}.${n}`, area }, ...neighbours(at)));
  }
}
