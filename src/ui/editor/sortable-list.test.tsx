import { useState } from 'react'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { SortableList } from './sortable-list'

function Page() {
  const [items, setItems] = useState(['Hero', 'Shelf', 'Text'].map((id) => ({ id })))
  const move = (id: string, placeOf: string) => {
    const to = items.findIndex((item) => item.id === placeOf)
    const others = items.filter((item) => item.id !== id)
    setItems([...others.slice(0, to), { id }, ...others.slice(to)])
  }
  return (
    <SortableList items={items} nameOf={({ id }) => id} onMove={move}>
      {({ id }, grip) => (
        <div className="flex h-16 items-center">
          {grip}
          {id}
        </div>
      )}
    </SortableList>
  )
}

test('an item moves by mouse and by keyboard, and stays where it was after Escape', async () => {
  const screen = await render(<Page />)
  const grip = (name: string) => screen.getByRole('button', { name: `Reorder ${name}` })
  const shows = (...names: string[]) => expect.element(screen.getByRole('list')).toHaveTextContent(names.join(''))

  await userEvent.dragAndDrop(grip('Hero'), grip('Text'), { steps: 10 })
  await shows('Shelf', 'Text', 'Hero')

  grip('Hero').element().focus()
  await userEvent.keyboard('{Enter}')
  await expect.element(screen.getByText('Hero picked up from position 3 of 3.')).toBeInTheDocument()
  await userEvent.keyboard('{ArrowUp}')
  await expect.element(screen.getByText('Hero moved to position 2 of 3.')).toBeInTheDocument()
  await userEvent.keyboard('{Enter}')
  await shows('Shelf', 'Hero', 'Text')
  await expect.element(screen.getByText('Hero dropped at position 2 of 3.')).toBeInTheDocument()
  await expect.element(grip('Hero')).toHaveFocus()

  await userEvent.keyboard('{Enter}')
  await expect.element(screen.getByText('Hero picked up from position 2 of 3.')).toBeInTheDocument()
  await userEvent.keyboard('{ArrowDown}{Escape}')
  await expect.element(screen.getByText('Hero stays at position 2 of 3.')).toBeInTheDocument()
  await shows('Shelf', 'Hero', 'Text')
  await expect.element(grip('Hero')).toHaveFocus()
})
