import type { ReactNode } from 'react'
import { markLegend } from '@/bulk/guideline'
import { Caption, CodeBlock, Fields, GuidelineIntro } from '@/bulk/guideline-parts'
import { toJson } from '@/bulk/row-json'
import {
  exampleProducts,
  INTRODUCTION,
  LINK_RULES,
  LINKS_CELL,
  LINKS_INTRODUCTION,
  LINKS_JSON,
  NOTES,
  PICTURE_ENDINGS,
  PRODUCT_FIELDS,
  PRODUCT_TYPES,
  VARIANT_FIELDS,
} from './product-guideline'

const productFields = PRODUCT_FIELDS.map((field) =>
  field.name === 'image_urls'
    ? {
        ...field,
        description: (
          <>
            {field.description} They end in <span className="font-mono">{PICTURE_ENDINGS}</span>.
          </>
        ),
      }
    : field,
)

export const ProductImportGuideline = () => (
  <div className="grid grid-cols-1 gap-5 text-table">
    <GuidelineIntro>{INTRODUCTION}</GuidelineIntro>
    <Section title="Example Structure (3 Scenarios)">
      <CodeBlock>{exampleProducts()}</CodeBlock>
    </Section>
    <Section title="Product Import Field Reference">
      <Fields fields={productFields} />
    </Section>
    <Section title="Variant Field Reference">
      <Fields fields={VARIANT_FIELDS} />
    </Section>
    <Section title="Product Types">
      {PRODUCT_TYPES.map(({ title, json }) => (
        <Example key={title} title={title}>
          {toJson(json)}
        </Example>
      ))}
    </Section>
    <Section title="Product Images From Links">
      <p>{LINKS_INTRODUCTION}</p>
      <Example title="One cell of a spreadsheet, under the header “Image URLs”">{LINKS_CELL}</Example>
      <p>A comma, a blank or a line break parts the links.</p>
      <Example title="A product in JSON">{toJson(LINKS_JSON)}</Example>
      <List items={LINK_RULES} />
    </Section>
    <Section title="Notes">
      <ul className="grid gap-1">
        {markLegend.map(([mark, legend]) => (
          <li key={mark}>
            {mark} <b className="font-semibold text-heading">{legend}</b>
          </li>
        ))}
      </ul>
      <List items={NOTES} />
    </Section>
  </div>
)

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className="grid grid-cols-1 gap-3 border-t pt-3">
    <Caption>{title}</Caption>
    {children}
  </section>
)

const Example = ({ title, children }: { title: string; children: string }) => (
  <div className="grid grid-cols-1 gap-1.5">
    <h4 className="font-medium text-heading">{title}</h4>
    <CodeBlock>{children}</CodeBlock>
  </div>
)

const List = ({ items }: { items: string[] }) => (
  <ul className="grid list-disc gap-1 pl-4">
    {items.map((item) => (
      <li key={item}>{item}</li>
    ))}
  </ul>
)
