/** The head pictures that a group may have, in the content store. New groups start with the first. */
export const groupPictures = [
  'dog-face_cat-face',
  'paw-prints',
  'hamster_carrot',
  'cooking_bone',
  'camping_dog',
  'tropical-fish_bubbles',
].map((name) => `GroupChAT/${name}.png`)

/** What tells one picture from another, wherever the store is. */
const nameOf = (address: string) => address.split('GroupChAT/')[1]

export const isSamePicture = (one: string, other: string) => nameOf(one) !== undefined && nameOf(one) === nameOf(other)
