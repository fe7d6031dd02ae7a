import { type FocusEvent, useRef } from 'react'
import {
  Bar,
  BarChart,
  CartesianGrid,
  LabelList,
  Line,
  Pie,
  PieChart,
  Text,
  Tooltip,
  XAxis,
  type XAxisTickContentProps,
  YAxis,
} from 'recharts'
import { formatAmount } from '@/ui/format'
import { type ChartPoint, type ChartType, chartColor, MARKED_BARS, marksOf, shortenValue } from './chart-points'
import { ColorDot } from './color-dot'

export interface ChartDrawingProps {
  type: ChartType
  points: ChartPoint[]
  /** Of the slices or the series, in the order of their colours. */
  names: string[]
  /** Tells a screen reader what is drawn. */
  title: string
  height: number
  /** Of a donut's slices, in place of the palette in its order. */
  colors?: string[]
}

export function ChartDrawing(props: ChartDrawingProps) {
  const wasLeft = useRef(false)
  // Charts show figures when they get the focus for the first time only. From then on, Enter brings them back.
  const bringFiguresBack = ({ target }: FocusEvent) => {
    if (wasLeft.current) target.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }))
  }
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: hears the chart inside
    <div
      onFocus={bringFiguresBack}
      onBlur={() => {
        wasLeft.current = true
      }}
    >
      {props.type === 'donut' ? <Donut {...props} /> : <AxisChart {...props} />}
    </div>
  )
}

const NO_MARGIN = { top: 0, right: 0, bottom: 0, left: 0 }

const Donut = ({ points, names, title, height, colors }: ChartDrawingProps) => (
  <PieChart responsive margin={NO_MARGIN} style={{ width: '100%', height }} aria-label={title}>
    <Pie
      data={points.map(({ values }, index) => ({ value: values[0], fill: colors?.[index] ?? chartColor(index) }))}
      dataKey="value"
      innerRadius="55%"
      outerRadius="80%"
      rootTabIndex={-1}
      paddingAngle={2}
      startAngle={90}
      endAngle={-270}
      stroke="var(--card)"
      strokeWidth={2}
      isAnimationActive={false}
    />
    <Tooltip
      isAnimationActive={false}
      content={({ active, activeIndex }) => {
        const slice = Number(activeIndex)
        return active && points[slice] ? (
          <TooltipCard
            entries={[{ position: slice, color: colors?.[slice], name: names[slice], value: points[slice].values[0] }]}
          />
        ) : null
      }}
    />
  </PieChart>
)

const AXIS_TEXT = { fill: 'var(--muted-text)', fontSize: 12 }

/** The ground behind a figure keeps it readable where lines cross it. */
const MARK = {
  fill: 'var(--heading)',
  stroke: 'var(--card)',
  strokeWidth: 4,
  paintOrder: 'stroke',
  strokeLinejoin: 'round',
  fontSize: 12,
  fontWeight: 600,
} as const

/** What a bar is about: as wide as its band, and cut after three lines. */
const BandName = ({ x, y, payload, width, visibleTicksCount }: XAxisTickContentProps) => (
  <Text
    x={x}
    y={y}
    width={Number(width) / visibleTicksCount - 6}
    maxLines={3}
    lineHeight="1.2em"
    textAnchor="middle"
    verticalAnchor="start"
    className="recharts-cartesian-axis-tick-value"
    {...AXIS_TEXT}
  >
    {payload.value}
  </Text>
)

/** Lines stand in a bar chart as well: there a category is a band, which can be shaded. */
const AxisChart = ({ type, points, names, title, height }: ChartDrawingProps) => (
  <BarChart
    responsive
    data={points}
    margin={{ top: 20, right: 16, bottom: 0, left: 0 }}
    style={{ width: '100%', height }}
    aria-label={title}
  >
    <CartesianGrid vertical={false} stroke="var(--border)" />
    <XAxis
      dataKey="label"
      {...(type === 'bar' && points.length <= MARKED_BARS
        ? { tick: BandName, interval: 0, height: 'auto' }
        : { tick: AXIS_TEXT })}
      tickLine={false}
      axisLine={{ stroke: 'var(--border)' }}
    />
    <YAxis
      width={44}
      tick={AXIS_TEXT}
      tickLine={false}
      axisLine={false}
      tickFormatter={(value) => shortenValue(value)}
    />
    <Tooltip
      isAnimationActive={false}
      cursor={{ fill: 'var(--muted)', stroke: 'none' }}
      content={({ active, activeIndex }) => {
        const point = points[Number(activeIndex)]
        return active && point ? (
          <TooltipCard
            heading={point.label}
            entries={point.values.map((value, position) => ({ position, name: names[position], value }))}
          />
        ) : null
      }}
    />
    {names.map((name, position) => {
      const shared = { name, dataKey: `values[${position}]`, isAnimationActive: false }
      const color = chartColor(position)
      return type === 'bar' ? (
        <Bar key={shared.dataKey} {...shared} fill={color} radius={[4, 4, 0, 0]} maxBarSize={24}>
          <Marks type={type} points={points} position={position} />
        </Bar>
      ) : (
        <Line
          key={shared.dataKey}
          {...shared}
          type="monotoneX"
          stroke={color}
          strokeWidth={2}
          dot={{ r: 4, fill: color, stroke: 'var(--card)', strokeWidth: 2 }}
          activeDot={{ r: 5, fill: color, stroke: 'var(--card)', strokeWidth: 2 }}
        >
          <Marks type={type} points={points} position={position} />
        </Line>
      )
    })}
  </BarChart>
)

interface MarksProps extends Pick<ChartDrawingProps, 'type' | 'points'> {
  /** Of the series. */
  position: number
}

function Marks({ type, points, position }: MarksProps) {
  const marks = marksOf(type, points, position)
  const side = type === 'line' && position > 0 ? 'bottom' : 'top'
  return <LabelList valueAccessor={(_, index) => marks[index]} position={side} {...MARK} />
}

interface TooltipCardProps {
  heading?: string
  entries: { position: number; color?: string; name: string; value: number }[]
}

const TooltipCard = ({ heading, entries }: TooltipCardProps) => (
  <div className="rounded-control bg-card px-3 py-2 text-table shadow-float">
    {heading && <p className="font-semibold text-heading">{heading}</p>}
    {entries.map(({ position, color, name, value }) => (
      <p key={position} className="flex items-center gap-1.5">
        <ColorDot position={position} color={color} />
        {name}:<span className="ml-auto pl-2 font-semibold text-heading tabular-nums">{formatAmount(value)}</span>
      </p>
    ))}
  </div>
)
