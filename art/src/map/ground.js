// Paints the ground as triangles: small seamless textures, coloured by their vertices, in pieces that can be left out when unseen.
const { join } = require('path'), plan = require('./plan'), T = require('./terrain'), { buildings, toBuildings, range } = require('./town'), { props, fields, craters, spread, toWays, CROPS } = require('./scenery');
const { land } = require('./shapes'), { readTable, byName } = require('./files'), { toCanvas, toCell, plus, between, distance, smoothstep, random, noise, toBox } = require('./geometry');
const sheet = byName(readTable(join(__dirname, 'sheet.tsv')), 'name'), SHEET = land['ground-sheet'], rnd = random(9), { rgb, below } = T;
const [LEFT, TOP, RIGHT, BOTTOM] = plan.world, PIECE = [940, 675], SHADE = [0.14, 0.12, 0.36], WHITE = [1, 1, 1];
const times = (a, b) => a.map((v, k) => v * (b[k] ?? b)), dim = (p, colour = WHITE) => colour.map((v, k) => v * (1 - T.nightAt(p) * [0.45, 0.35, 0][k]));

// A layer is drawn as a whole before the next one. A vertex is [canvas x, canvas y, u, v, red, green, blue, alpha], its alpha multiplied in.
const layers = [];
let layer;
const begin = (texture) => layers.push((layer = { texture: 'ground-' + texture, pieces: new Map() }));
function polygon(vertices) {
  const [x, y] = vertices[0];
  if (x < LEFT - 150 || x > RIGHT + 150 || y < TOP - 150 || y > BOTTOM + 150 || vertices.every((v) => v[4] + v[7] < 0.004)) return;
  const key = [x / PIECE[0], y / PIECE[1]].map(Math.floor).join(), piece = layer.pieces.get(key) || layer.pieces.set(key, { vertices: [], indices: [], known: new Map() }).get(key);
  const ids = vertices.map((v) => { const k = v.map((n) => n.toFixed(3)).join(); return piece.known.get(k) ?? piece.known.set(k, piece.vertices.push(v) - 1).get(k); });
  for (let i = 2; i < ids.length; i++) piece.indices.push(ids[0], ids[i - 1], ids[i]);
}
const ink = (colour, alpha = 1) => [...colour.map((v) => Math.min(1, v) * alpha), alpha];
function tiled(p, colour, alpha) { const [x, y] = toCanvas(p), t = land[layer.texture]; return [x, y, (x * t.density) / t.width, (y * t.density) / t.height, ...ink(colour, alpha)]; }
const fill = (pieces, colourAt) => pieces.forEach((piece) => polygon(piece.map((p) => tiled(p, colourAt(p)))));
// A row of the sheet along a line, once in `length` cells. `edges` gives its upper and lower edge at a point, with their colours.
function strip(line, name, length, edges) {
  const row = sheet[name], total = line.slice(1).reduce((s, p, i) => s + distance(p, line[i]), 0), turns = total > length ? Math.round(total / length) / total : 1 / length;
  let u = 0;
  const ribs = line.map((p, i) => { u += i ? distance(p, line[i - 1]) * turns : 0; const e = edges(p, i); return e && [0, 1].map((k) => [...toCanvas(e[k]), u, (row.y + 0.5 + k * (row.height - 1)) / SHEET.height, ...(e[2 + k] || e[2])]); });
  ribs.slice(1).forEach((b, i) => ribs[i] && b && polygon([ribs[i][0], b[0], b[1], ribs[i][1]]));
}
// Along a region's outlines, from `outer` to `inner` cells outside of it.
const rim = (region, outlines, name, length, outer, inner, inkAt, drop = 0) => outlines.forEach((line) => strip(line, name, length, (p) => { const n = region.normal(p), c = inkAt(p, n); return c && [below(plus(p, n, outer), drop), below(plus(p, n, inner), drop), c]; }));
function decal(name, p, colour = ink(dim(p)), scale = 1, flat = 1) {
  const s = sheet[name], [x, y] = toCanvas(p), k = scale / SHEET.density;
  polygon([[0, 0], [1, 0], [1, 1], [0, 1]].map(([a, b]) => [x + (a * s.width - s.pivot_x) * k, y + (b * s.height - s.pivot_y) * k * flat, (s.x + a * s.width) / SHEET.width, (s.y + b * s.height) / SHEET.height, ...colour]));
}
const facing = (n) => (n[0] + n[1]) * Math.SQRT1_2;

const snowAt = (p) => between(rgb('#ffffff'), rgb('#e0f0ff'), smoothstep(-0.4, 0.9, noise(p, 2.5, 21)));
const sandAt = (p) => between(rgb('#ffe9ae'), rgb('#ffd49a'), smoothstep(-0.6, 0.8, noise(p, 3, 22)));
const pathAt = (p) => between(times(T.blended(p, (s) => rgb(s.sand || '#fbdca0')), 1 + 0.03 * noise(p, 2, 23)), rgb(T.sand.at(p) < 1 ? '#ffc79c' : '#c4e0fc'), smoothstep(0.8, -0.4, Math.min(T.snow.at(p), T.sand.at(p))));
const stoneAt = (p) => times(T.blended(p, (s) => rgb(s.stone)), between([1, 1, 1], [0.98, 0.94, 0.9], smoothstep(-0.3, 0.8, noise(p, 2.5, 24))));
const groundAt = (p) => (T.sand.at(p) < 0 ? times(sandAt(p), 1.06) : T.grassAt(p));
const traced = Object.fromEntries(['snow', 'sand', 'footpath', 'water', 'road'].map((name) => [name, T[name].trace(name === 'snow' || name === 'sand' ? 2 : 1)]));

begin('meadow');
const covered = (p) => Math.min(T.snow.at(p), T.sand.at(p), T.water.at(p)) < -0.5, grass = new Map(), grassAt = (p) => grass.get(p.join()) || grass.set(p.join(), T.grassAt(p)).get(p.join());
for (const x of range(-84, 84, 1)) for (const y of range(-84, 84, 1)) {
  const corners = [[x, y], [x + 1, y], [x + 1, y + 1], [x, y + 1]], [u, v] = toCanvas(corners[0]);
  if (u > LEFT - 150 && u < RIGHT + 150 && v > TOP - 150 && v < BOTTOM + 150 && !corners.every(covered)) fill([corners], grassAt);
}
begin('fine');
fill(traced.snow.pieces, snowAt);
fill(traced.sand.pieces, sandAt);
begin('fine');
fill(traced.footpath.pieces.filter((piece) => piece.some((p) => T.road.at(p) > -0.1) && !piece.some((p) => T.onBridge(p, 1.7, 2))), pathAt);
begin('water');
fill(traced.water.pieces, (p) => between(rgb('#c8fff4'), rgb('#50d8ff'), Math.max(0.55 * smoothstep(0, -1, T.water.at(p)), smoothstep(0.5, -4, T.water.at(p)))));
begin('cobbles');
fill(traced.road.pieces.filter((piece) => !piece.some((p) => T.onBridge(p, 1.45, 2))), stoneAt);

begin('sheet');
const offRoad = (p) => T.road.at(p) > -0.05 && !T.onBridge(p, 1.7, 1), inSnow = (p) => T.snow.at(p) < 0;
rim(T.water, traced.water.outlines, 'foam', 7, 0, -0.5, (p) => ink(WHITE, 0.8), 5);
traced.water.outlines.forEach((line) => strip(line, 'bank', 8, (p) => facing(T.water.normal(p)) < 0.1 && [below(p, -3), below(p, 26), ink(WHITE)]));
const FIELD = { red: '#ff8890', yellow: '#ffe470', blue: '#8cc8ff', orange: '#ffb868', purple: '#c8a4ff', green: '#8ce070', wheat: '#e8b660', pumpkins: '#c08858', lavender: '#b99ad0', sunflowers: '#c8965c' };
for (const { at, size, kind, alongX } of fields) {
  const turn = (u, v) => plus(at, alongX || kind in CROPS ? [u, v] : [v, u]), rows = Math.round(size[0] / 0.46), w = size[0] / rows;
  for (const j of range(0, rows - 1, 1)) strip([turn(0, j * w), turn(size[0], j * w)], 'furrow', 8, (p, i) => [p, turn(i * size[0], (j + 1.04) * w), ink(dim(p, between(rgb(FIELD[kind]), ...(j % 2 ? [WHITE, 0] : kind in CROPS || !alongX ? [WHITE, 0.22] : [rgb('#7fd058'), 0.85]))))]);
}
begin('sheet');
for (const name of ['snow', 'sand']) rim(T[name], traced[name].outlines, 'fringe', 9, 0.5, -0.45, (p) => offRoad(p) && T.footpath.at(p) > 0 && T.water.at(p) > 0 && ink(T.grassAt(p)));
rim(T.footpath, traced.footpath.outlines, 'fringe', 7, 0.36, -0.3, (p) => offRoad(p) && !inSnow(p) && T.water.at(p) > 0 && ink(groundAt(p)));
rim(T.footpath, traced.footpath.outlines, 'foam', 7, 0.12, -0.3, (p) => offRoad(p) && inSnow(p) && ink(WHITE));
rim(T.water, traced.water.outlines, 'fringe', 7, 0.42, -0.22, (p) => ink(T.grassAt(p)));
for (const { region, height, face } of T.heights) {
  const { outlines } = region.trace(), tall = (p) => height * smoothstep(-0.25, 0.3, facing(region.normal(p))) * (face === 'wall' ? 1 : 1 + 0.1 * noise(p, 2, 25));
  begin('sheet');
  for (const line of outlines) line.forEach((p, i) => i % 2 || tall(p) < 10 || decal('glow', plus(below(p, tall(p) - 4), [0.2, 0]), ink(SHADE, 0.3), 1.5, 0.55));
  begin('sheet');
  for (const line of outlines) strip(line, face, (face === 'wall' ? 7 : 7.5) * Math.sqrt(height / 90), (p) => { const n = region.normal(p); return tall(p) > 0 && [below(p, -4), below(p, tall(p) + 4), ink(dim(p, between([0.8, 0.78, 0.92], WHITE, smoothstep(-0.9, 0.5, n[1] - n[0]))))]; });
  begin('sheet');
  if (face === 'cliff') rim(region, outlines, 'fringe', 7, -0.45, 0.36, (p, n) => T.footpath.at(plus(p, n, -0.3)) > -0.1 && ink(T.grassAt(plus(p, n, -0.6)), smoothstep(-0.4, -0.15, facing(n))));
}

const kerbAt = (p) => between(stoneAt(p), WHITE, inSnow(p) ? 1 : 0.5 * (1 - T.nightAt(p))), hasKerb = (p) => !T.onBridge(p, 1.9, 2);
begin('sheet');
rim(T.road, traced.road.outlines, 'kerb', 11, 0.17, -0.13, (p) => hasKerb(p) && ink(times(kerbAt(p), [0.74, 0.68, 0.72])), 3.5);
begin('sheet');
rim(T.road, traced.road.outlines, 'kerb', 11, 0.16, -0.12, (p) => hasKerb(p) && ink(kerbAt(p)), -1);
const RINGS = [['#f4a07c', 1.5], ['#fff6e0', 1.8], ['#f4a07c', 3.3], ['#fff6e0', 3.6]];
plan.squares.forEach(([x, y, a, b], n) => RINGS.forEach(([colour, r], k) => {
  const middle = toCell([x, y]), scale = Math.min(a / 2, b) / 200, turn = range(0, 48, 1).map((i) => [Math.cos((i * Math.PI) / 24), Math.sin((i * Math.PI) / 24)]);
  strip(turn.map((d) => plus(middle, d, r * scale)), 'kerb', 9.4, (p, i) => [p, plus(p, turn[i], 0.3 * scale), ink(rgb(k % 2 ? colour : [colour, '#f58a80', '#d2a0f5'][n]))]);
}));

begin('sheet');
for (const at of craters) decal('crater', at, undefined, 1.5);
for (const { at, size, kind, alongX } of fields.filter((f) => !(f.kind in CROPS))) {
  const corners = [[0, 0], [1, 0], [1, 1], [0, 1], [0, 0]].map((c) => plus(at, c, size[0]));
  corners.slice(1).forEach((q, k) => { const n = k % 2 ? [0.05, 0] : [0, 0.05]; strip([corners[k], q], 'kerb', 9, (p) => [plus(p, n), plus(p, n, -1), ink(dim(p, rgb('#fffbe8')))]); });
  if (alongX) for (const v of range(0.3, size[1], 0.92)) for (const u of range(0.3, size[0] - 0.1, 0.36)) decal('blooms', plus(at, [u, v]), ink(times(rgb(FIELD[kind]), kind === 'green' ? [2, 1.2, 2] : 1.05)), rnd(1.1, 1.3));
}
begin('sheet');
const isLawn = (p) => toBuildings(p) > -0.1 && toWays(p) > 0.45 && T.water.at(p) > 0.5 && !T.onCliff(p, 0.2) && fields.every((f) => toBox(p, f.at, f.size) > 0.3) && craters.every((c) => distance(c, p) > 1.3);
for (const p of spread(84, 46)) {
  const area = T.areaAt(p), words = T.styles[area].decals.split(' '), chance = rnd() * (area === T.RIM ? 4 : 1);
  if (T.water.at(p) < -0.6 && T.water.at(p) > -2.2 && chance < 0.14 && !T.onBridge(p, 2, 2)) decal('lilies', p);
  if (T.snow.at(p) < -0.8 && toWays(p) > 0.7 && chance < 0.3) { const scale = rnd(0.7, 1.4); decal('shadow', plus(p, [0.12, 0.06]), ink(rgb('#b9d4fa'), 0.5), scale, 0.6); decal('shadow', p, ink(WHITE), scale, 0.62); }
  if (!isLawn(p) || T.snow.at(p) < 0.3) continue;
  if (T.sand.at(p) < 0.3) { if (chance < 0.08) decal('pebbles', p); continue; }
  const bloom = noise(p, 3, 26);
  if (chance < 0.05 + 0.6 * smoothstep(0.15, 0.7, bloom)) decal(words[Math.floor((noise(p, 5, 27) * 0.5 + 0.5) * words.length * 2) % words.length], p, undefined, rnd(0.8, 1.05));
  else if (chance < 0.42) decal(bloom < -0.4 ? 'clover' : 'tuft', p, ink(times(T.grassAt(p), [0.92, 1, 0.9])), rnd(0.8, 1.15));
}
// What can be bought waits as a bed of flowers, which its picture will cover.
buildings.filter((b) => b.kind === 'shop').forEach(({ middle, size }, n) => {
  const r = Math.min(...size) * 0.36, turn = range(0, 24, 1).map((i) => [Math.cos((i * Math.PI) / 12), Math.sin((i * Math.PI) / 12)]), count = Math.ceil(r * r * 15);
  decal('glow', middle, ink(rgb('#2f9a4a'), 0.8), r * 2.8, 0.64);
  for (const [drop, colour] of [[3, '#b99c94'], [0, '#fff6e0']]) strip(turn.map((d) => plus(middle, d, r)), 'kerb', 6, (p, i) => [below(p, drop), below(plus(p, turn[i], 0.16), drop), ink(rgb(colour))]);
  for (const i of range(0, count - 1, 1)) decal(['pinks', 'buttercups', 'violets', 'daisies', 'poppies'][(n + (i % 2)) % 5], plus(middle, [Math.cos(i * 2.4), Math.sin(i * 2.4)], (r - 0.25) * Math.sqrt(i / count)), undefined, 0.9);
});
const FALLEN = { orange: 1, lemon: 2, apple: 3 };
for (const p of props.filter((p) => p.name in FALLEN)) for (const i of [0, 1]) decal('fruit' + FALLEN[p.name], plus(p.at, [rnd(-0.8, 0.9), rnd(0.2, 0.9)]));
for (const i of range(0, 35, 1)) { const p = [rnd(-11, 11), rnd(-11, 11)]; if (isLawn(p) && toBuildings(p) > 0.3) decal('fruit' + (i % 6), p); }

begin('sheet');
for (const p of props) {
  const width = (land[p.name].width / land[p.name].density) * p.scale;
  if (land[p.name].use === 'tree') decal('shadow', plus(p.at, [0.42 * p.scale, -0.16]), ink(SHADE, 0.22), width / 108, 0.95);
  else if (/grass|flowers|tulips|lavender|wheat|fern|agave/.test(p.name)) decal('glow', plus(p.at, [0.1, 0]), ink(SHADE, 0.3), width / 60, 0.6);
  if (/lamp|glowcaps/.test(p.name) && T.nightAt(p.at) > 0.3) decal('glow', p.at, p.name === 'glowcaps' ? [0.08, 0.3, 0.26, 0] : [0.55, 0.42, 0.12, 0.25], p.name === 'glowcaps' ? 2.2 : 4, 0.65);
}
for (const b of buildings.filter((b) => T.nightAt(b.middle) > 0.5)) decal('glow', b.door, [0.45, 0.34, 0.1, 0.25], 6, 0.65);

// The game reads the file in src/Game/Town.
function write() {
  const pieces = layers.flatMap((l, order) => [...l.pieces.values()].map((piece) => ({ ...piece, order, texture: 'land/' + l.texture })));
  const shorts = (...v) => Buffer.from(Uint16Array.from(v).buffer);
  const bytes = Buffer.concat([shorts(pieces.length), ...pieces.flatMap(({ texture, order, vertices, indices }) => [
    Buffer.from([texture.length]), Buffer.from(texture), shorts(order, vertices.length, indices.length),
    ...vertices.flatMap(([x, y, u, v, ...colour]) => [Buffer.from(Float32Array.of(x, -y, u, v).buffer), Buffer.from(Uint8ClampedArray.from(colour, (c) => c * 255).buffer)]), shorts(...indices)])]);
  return { bytes, pieces: pieces.length, vertices: pieces.reduce((s, p) => s + p.vertices.length, 0) };
}

module.exports = { write };
