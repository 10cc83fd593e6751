import type { Ref } from 'vue'
import { noteStale } from '@/api/memory'
import { getOwnPets } from '@/api/pets'
import { insist } from '@/common/reply'

/** Nobody can come for a pet that was deleted on another phone: it isn't chosen any more, nor offered. */
export async function leaveOutLostPets(chosen: Ref<number[]>) {
  if (!chosen.value.length) return
  const asked = await insist(getOwnPets)
  if (asked.end !== 'done') return
  const known = chosen.value.filter((id) => asked.data.some((pet) => pet.id === id))
  if (known.length === chosen.value.length) return
  chosen.value = known
  noteStale('pets')
}
