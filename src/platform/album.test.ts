/*
 * Checks the choice of pictures without the browser's own dialog. personAnswers replaces
 * showPicker for a single call, and the function given to it plays the person by sending change or
 * cancel to the input. It has to be set up before each chooseImage, which calls showPicker at
 * once.
 */
import { expect, test, vi } from 'vitest'
import { chooseImage } from './album'
import { fileAt } from './files'

function personAnswers(answer: (chooser: HTMLInputElement) => void) {
  vi.spyOn(HTMLInputElement.prototype, 'showPicker').mockImplementationOnce(function (this: HTMLInputElement) {
    answer(this)
  })
}

test('a cancelled choice is an empty list', async () => {
  personAnswers((chooser) => chooser.dispatchEvent(new Event('cancel')))
  expect(await chooseImage()).toEqual([])
})

test('gives the chosen pictures in order and no more than asked for, besides those that are there already', async () => {
  const isKnown = ({ name }: File) => name === 'a.png'
  // With count 2, a and b fill the room. With count 1, a is known and takes no room, b takes the
  // one place and c finds none, so both choices give a and b.
  for (const choice of [{ count: 2 }, { count: 1, isKnown }]) {
    personAnswers((chooser) => {
      // A script can't build a FileList directly, and an input takes nothing else as its files.
      const chosen = new DataTransfer()
      for (const name of ['a.png', 'b.png', 'c.png']) chosen.items.add(new File([name], name))
      chooser.files = chosen.files
      chooser.dispatchEvent(new Event('change'))
    })
    const pictures = await chooseImage(choice)
    expect(pictures.map((picture) => fileAt(picture).name)).toEqual(['a.png', 'b.png'])
  }
})

test('only the camera is asked to take the picture', async () => {
  const captures: boolean[] = []
  for (const source of ['album', 'camera'] as const) {
    personAnswers((chooser) => {
      // Desktop browsers don't know it, and keep it as it was given.
      captures.push(Object.hasOwn(chooser, 'capture') || chooser.hasAttribute('capture'))
      // Without an answer the choice would stay pending and the loop would never reach the next
      // source.
      chooser.dispatchEvent(new Event('cancel'))
    })
    await chooseImage({ source })
  }
  expect(captures).toEqual([false, true])
})

test('a choice that the browser does not allow ends, and leaves no chooser behind', async () => {
  // The browser itself allows it whenever some other test has just clicked.
  personAnswers(() => {
    throw new DOMException('', 'NotAllowedError')
  })
  // What showPicker throws inside the promise's executor becomes a rejection, and the input is
  // removed on that path too.
  await expect(chooseImage()).rejects.toThrow()
  expect(document.querySelector('input[type=file]')).toBeNull()
})
