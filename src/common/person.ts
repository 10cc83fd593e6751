import type { Id } from './id'
import { storage } from './storage'

declare module './storage' {
  interface StoredValues {
    /** Whose sign-in has expired. */
    expiredUserId: Id
  }
}

/** The signed-in user's id; null for a guest and on a fresh installation. */
export const userId = () => storage.get('userId') || null

/** Whoever used the app last and hasn't signed out; his sign-in may have expired. */
export const lastUserId = () => userId() ?? storage.get('expiredUserId')

/**
 * For whatever takes a while: what one person has begun never goes on in the name of the next. The returned function tells
 * whether the app is still his.
 */
export function forThisPerson() {
  const who = () => String(lastUserId() ?? '')
  const person = who()
  return () => who() === person
}

/** The same for what people write: the words of a guest belong to whoever signs in next. */
export function forItsWriter() {
  let writer = lastUserId()
  return () => {
    writer ??= lastUserId()
    return String(writer) === String(lastUserId())
  }
}
