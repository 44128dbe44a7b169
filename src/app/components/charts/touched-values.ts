import { type ActiveElement, type ChartType, type Plugin, Tooltip, type TooltipPositionerFunction } from 'chart.js';

declare module 'chart.js' {
  interface TooltipPositionerMap {
    awayFromFinger: TooltipPositionerFunction<ChartType>;
  }
  // eslint-disable-next-line @typescript-eslint/no-unused-vars -- the library's own declaration has it
  interface PluginOptionsByType<TType extends ChartType> {
    crossLine?: { colour: string };
  }
}

/** Points between the values and the edges of the chart. */
const gap = 8;

/** The values of a touched day stand at the top of the other half, or they would hide what they are about. */
Tooltip.positioners.awayFromFinger = function (touched: readonly ActiveElement[]) {
  const x = touched[0]?.element.x;
  if (x === undefined) return false;
  const { left, right, top } = this.chart.chartArea;
  const isLeft = x < (left + right) / 2;
  return { x: isLeft ? right - gap : left + gap, y: top, xAlign: isLeft ? 'right' : 'left', yAlign: 'top' };
};

/** Through the touched value, from edge to edge. */
export const crossLine: Plugin<ChartType, { colour: string }> = {
  id: 'crossLine',
  afterDatasetsDraw({ ctx, chartArea, tooltip }, _, { colour }) {
    const touched = tooltip?.opacity ? tooltip.dataPoints[0]?.element : undefined;
    if (!touched) return;
    const { left, right, top, bottom } = chartArea;
    ctx.save();
    ctx.strokeStyle = colour;
    ctx.setLineDash([3, 3]);
    ctx.beginPath();
    ctx.moveTo(touched.x, top);
    ctx.lineTo(touched.x, bottom);
    ctx.moveTo(left, touched.y);
    ctx.lineTo(right, touched.y);
    ctx.stroke();
    ctx.restore();
  },
};
