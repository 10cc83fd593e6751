/*
 * Draws columns or lines with Chart.js, which knows only the parts registered here; another kind
 * of chart needs its own registered first. drawChart turns categories and series into a chart
 * without a visible value axis and adds valueLabels, which writes the numbers once the datasets
 * are drawn. The caller owns the returned Chart and must destroy it before drawing on the same
 * canvas again.
 */
import {
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  Legend,
  LinearScale,
  LineController,
  LineElement,
  type Plugin,
  PointElement,
  Tooltip,
} from 'chart.js'

Chart.register(
  BarController,
  BarElement,
  CategoryScale,
  Legend,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
  Tooltip,
)

/**
 * Given out in turn: a fifth series has index 4, and 4 % 4 is 0, the first colour again.
 */
const colors = ['#48549e', '#fec825', '#f2573f', '#7cc6a0']

/** Writes each value over its column or point: a long chart scrolls, and an axis would scroll away with it. */
const valueLabels: Plugin = {
  id: 'valueLabels',
  afterDatasetsDraw(chart) {
    const { ctx, data } = chart
    // Saved here and restored below, so that the alignment and colour don't carry over into what
    // Chart.js draws next.
    ctx.save()
    ctx.textAlign = 'center'
    ctx.fillStyle = '#272d65'
    data.datasets.forEach((dataset, index) =>
      chart.getDatasetMeta(index).data.forEach(({ x, y }, at) => ctx.fillText(String(dataset.data[at]), x, y - 8)),
    )
    ctx.restore()
  },
}

/**
 * Columns begin at zero, while a line's scale may begin near its lowest value. The 15% grace keeps
 * room above the highest value for its label.
 */
export function drawChart(
  canvas: HTMLCanvasElement,
  kind: 'column' | 'line',
  categories: string[],
  series: { name: string; data: number[] }[],
) {
  return new Chart(canvas, {
    type: kind === 'column' ? 'bar' : 'line',
    data: {
      labels: categories,
      datasets: series.map(({ name, data }, index) => ({
        label: name,
        data,
        backgroundColor: colors[index % colors.length],
        borderColor: colors[index % colors.length],
        ...(kind === 'column' && { borderRadius: 8, maxBarThickness: 28 }),
      })),
    },
    options: {
      maintainAspectRatio: false,
      animation: { duration: 300 },
      layout: { padding: { top: 8 } },
      scales: {
        x: { offset: true, grid: { display: false }, border: { display: false } },
        y: { display: false, beginAtZero: kind === 'column', grace: '15%' },
      },
      plugins: { legend: { align: 'start', labels: { usePointStyle: true, pointStyle: 'circle', boxHeight: 7 } } },
    },
    plugins: [valueLabels],
  })
}
