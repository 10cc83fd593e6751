import type { Animal } from '@/api/goods'

const forBoth = { name: '犬猫通用', animals: ['cat', 'dog'] satisfies Animal[] }

/** For whom what a hospital offers can be. */
export const audiences: { name: string; animals: Animal[] }[] = [
  { name: '汪星人专用', animals: ['dog'] },
  { name: '喵星人专用', animals: ['cat'] },
  forBoth,
]

/** Where nothing is told, it is for both. */
export const audienceOf = (animals: Animal[]) =>
  (audiences.find((audience) => audience.animals.join() === animals.join()) ?? forBoth).name
