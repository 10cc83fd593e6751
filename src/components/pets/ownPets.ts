import type { Ref } from 'vue'
import { noteStale } from '@/api/memory'
import { getLivingPets } from '@/api/pets'
import { unlessRefused } from '@/common/reply'
import type { Submission } from '@/common/submit'
import { toast } from '@/platform/dialogs'

/**
 * Nobody can come for a pet that is gone by what another phone says: it isn't chosen any more, nor offered. Tells whether there
 * was one. Its person hears of it, and chooses anew before anything else.
 */
export async function leaveOutLostPets(chosen: Ref<number[]>, read: Submission['read']) {
  if (!chosen.value.length) return false
  const living = await read(unlessRefused(getLivingPets))
  const known = chosen.value.filter((id) => !living || living.some((pet) => pet.id === id))
  if (known.length === chosen.value.length) return false
  chosen.value = known
  noteStale('pets')
  toast('选好的宠物已经删除，请选择宠物', { duration: 3000 })
  return true
}
