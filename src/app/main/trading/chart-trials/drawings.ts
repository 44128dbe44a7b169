const grey = { line: '#323232', text: '#666666' };
const line = { left: 36, top: 50, ground: 250, step: 15, points: 36, colour: '#666ccc' };
const area = { height: 1000, span: 800, step: 5, colour: '#008CF6' };

function canvasOf(width: number, height: number): [HTMLCanvasElement, CanvasRenderingContext2D] {
  const canvas = document.createElement('canvas');
  canvas.width = width * devicePixelRatio;
  canvas.height = height;
  return [canvas, canvas.getContext('2d') as CanvasRenderingContext2D];
}

/** Random values from 10 to 200 as a line over a grid; gives the picture's address. */
export function lineDrawing(): string {
  const [canvas, context] = canvasOf(300, 300);
  context.lineJoin = 'round';
  context.font = '12px Helvetica';
  context.textAlign = 'center';
  context.fillStyle = grey.text;
  context.strokeStyle = grey.line;
  context.setLineDash([8, 6]);
  for (let row = 0; row < 5; row++) {
    context.beginPath();
    context.moveTo(line.left, line.top * (row + 1));
    context.lineTo(canvas.width, line.top * (row + 1));
    context.stroke();
    context.fillText(String(line.top * row), 16, line.top * (5 - row) + 4, 80);
  }
  context.setLineDash([]);
  context.strokeStyle = line.colour;
  context.beginPath();
  context.moveTo(line.left, line.ground);
  for (let point = 0; point < line.points; point++) {
    const value = 10 * (1 + Math.floor(Math.random() * 20));
    context.lineTo(line.step * (point + 2) + line.left, line.ground - value);
    context.fillText(String(value), line.step * (point + 1) + 43, point % 2 ? 290 : 275, 80);
  }
  context.stroke();
  return canvas.toDataURL('image/png', 1);
}

/** So many pixels to a hundredth of the values' range. Equal values lie on one level. */
function rateOf(data: readonly number[]): { min: number; rate: number } {
  const sorted = [...data].sort((one, other) => one - other);
  const min = sorted[0] ?? 0;
  const range = (sorted.at(-1) ?? 0) - min;
  return { min, rate: range ? Number((area.span / (100 * range)).toFixed(2)) : 0 };
}

/** A series with its area filled; gives the picture's address. */
export function areaDrawing(data: readonly number[]): string {
  const [canvas, context] = canvasOf(375, area.height);
  const { min, rate } = rateOf(data);
  context.lineWidth = 2;
  context.lineCap = 'round';
  context.strokeStyle = area.colour;
  context.beginPath();
  const drawn = data.filter((_, place) => place * area.step < canvas.width);
  drawn.forEach((value, place) => context.lineTo(place * area.step, area.height - (value - min) * rate * 100));
  context.stroke();
  context.lineTo(Math.max(0, drawn.length - 1) * area.step, area.height);
  context.lineTo(0, area.height);
  const fading = context.createLinearGradient(0, 0, 0, area.height);
  fading.addColorStop(0, 'rgba(0,140,246,0.8)');
  fading.addColorStop(0.3, 'rgba(0,140,246,0.5)');
  fading.addColorStop(0.7, 'rgba(0,140,246,0.2)');
  fading.addColorStop(1, 'rgba(0,140,246,0)');
  context.fillStyle = fading;
  context.fill();
  return canvas.toDataURL('image/png', 0.8);
}
