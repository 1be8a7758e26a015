// node drawings.js DRAWING=PICTURE ...: paints vectors of art/svg as pieces of the board, 256 units to a cell.
// One that is as large as a piece with its margin, like grass, gets no shadow.
const fs = require('fs'), path = require('path');
const { ART, canvas, loadImage } = require('../rewards/flat');
const { write } = require('./stage');

const SIZE = 288;
(async () => {
  for (const [drawing, picture] of process.argv.slice(2).map(x => x.split('='))) {
    const p = await loadImage(fs.readFileSync(path.join(ART, '../../art/svg', `${drawing}.svg`))), edge = (SIZE - p.width) / 2;
    const paint = g => g.drawImage(p, edge, edge, p.width, p.height);
    write(`board/${picture}`, canvas(SIZE, SIZE, g => edge > 0 ? g.shadowed(7, 5, () => paint(g)) : paint(g)), 94);
  }
})();
