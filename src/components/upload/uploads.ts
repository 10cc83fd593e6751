import { computed, onScopeDispose, reactive, ref } from 'vue'
import type { Medium } from '@/api/content'
import { deleteUploads, upload } from '@/api/uploads'
import type { UploadKind } from '@/common/ajax'
import { forThisPerson } from '@/common/person'
import { isSignedOut, type Outcome, type Reply } from '@/common/reply'
import { tellFrom } from '@/common/sending'
import { askToSignIn, isSigningIn } from '@/common/session'
import { chooseImage, chooseVideo } from '@/platform/album'
import { toast } from '@/platform/dialogs'
import { dropFile, fileAt, isLocalFile } from '@/platform/files'
import { usePage } from '@/platform/navigation/page'
import { sendReduced } from './reduced'

interface Setting {
  /** How many pictures there may be in all; 9 unless told otherwise. */
  max?: number
  /** How many pictures the album offers at a time. */
  perPick?: number
  /** Uploads each picture as soon as it is chosen; otherwise they wait for `send`. A video never waits. */
  atOnce?: boolean
  /** Whether there can be a video, beside the pictures or in their place. */
  video?: 'beside' | 'instead'
  kind?: UploadKind
  /**
   * What is uploaded here and removed again, before `keep` was called, is deleted on the service too; 'video': but for
   * pictures.
   */
  tidy?: boolean | 'video'
}

export interface Upload {
  medium: 'picture' | 'video'
  /** What is shown: a file of this phone, or what the service holds already. */
  address: string
  /** The address on the service, once it holds the file. */
  stored?: string
  state: 'waiting' | 'sending' | 'failed' | 'stored'
  /** How much of it has left the phone, 0 to 1. */
  progress: number
  /** Why the service didn't take it, as far as it says. */
  refusal?: string
}

/**
 * The pictures and the video of a form, in the order chosen. Whatever fails to upload stays, and can be tried again by
 * itself or with the next `send`.
 */
export function useUploads({ max = 9, perPick = 9, atOnce = false, video, kind = 3, tidy }: Setting = {}) {
  const page = usePage()
  const files = ref<Upload[]>([])
  const ofMedium = (medium: Upload['medium']) => files.value.filter((file) => file.medium === medium)
  const addresses = (medium: Upload['medium']) =>
    ofMedium(medium).flatMap((file) => (file.stored === undefined ? [] : [file.stored]))
  const room = computed(() => max - ofMedium('picture').length)

  const chosen = new Set<string>()
  let sending: Promise<unknown> | undefined
  onScopeDispose(async () => {
    // Whoever leaves while his form is sent leaves it whole.
    await sending
    chosen.forEach(dropFile)
  })

  function add(medium: Upload['medium'], address: string) {
    const stored = isLocalFile(address) ? undefined : address
    const file = reactive<Upload>({
      medium,
      address,
      stored,
      state: stored === undefined ? 'waiting' : 'stored',
      progress: 0,
    })
    files.value.push(file)
    if (atOnce || medium === 'video') upload(file)
  }

  /** Adds what an existing record holds, or a file that another page hands over. */
  function load(pictures: string[], videoAddress = '') {
    for (const picture of pictures) add('picture', picture)
    if (videoAddress) add('video', videoAddress)
  }

  async function choosePictures() {
    const picked = await chooseImage({
      count: Math.min(perPick, room.value),
      isKnown: (file) => files.value.some(({ address }) => holds(address, file)),
    })
    const before = [...files.value]
    for (const picture of picked) {
      chosen.add(picture)
      const known = before.find(({ address }) => holds(address, fileAt(picture)))
      if (known?.state === 'failed') upload(known)
      else if (!known && room.value > 0) add('picture', picture)
    }
    if (picked.length && video === 'instead' && ofMedium('video').length) toast('有了图片，视频就不会一起发布')
  }

  async function pickVideo() {
    const [picked] = await chooseVideo()
    if (!picked) return
    chosen.add(picked)
    add('video', picked)
  }

  /** The stored addresses that no saved record names yet. */
  const unsaved = new Set<string>()
  let isLeaving = false

  function forget(address = '') {
    if (unsaved.delete(address) && tidy) deleteUploads([address.slice(address.lastIndexOf('/') + 1)])
  }

  function remove(file: Upload) {
    files.value = files.value.filter((each) => each !== file)
    forget(file.stored)
  }

  const underWay = new Map<Upload, Promise<void>>()

  /** Sends one file unless the service holds it; asked again meanwhile, it gives the same upload. */
  function upload(file: Upload) {
    if (file.state === 'stored') return
    const running = underWay.get(file) ?? finish(file)
    underWay.set(file, running)
    return running
  }

  async function finish(file: Upload) {
    const signedOut = await store(file, kind)
    underWay.delete(file)
    if (signedOut) askToSignIn()
    else if (file.refusal && !isLeaving) toast(file.refusal)
    if (file.stored && (tidy !== 'video' || file.medium === 'video')) unsaved.add(file.stored)
    if (isLeaving || !files.value.includes(file)) forget(file.stored)
  }

  /**
   * Sends, one after the other, what the service doesn't hold yet. Tells whether it holds every file now; the person
   * is told when it doesn't.
   */
  function send() {
    const done = sendAll()
    sending = done
    return done
  }

  async function sendAll() {
    const tried = new Set<Upload>()
    const isSamePerson = forThisPerson()
    const isWanted = () => !isLeaving && isSamePerson()
    const next = () => files.value.find((file) => isWanted() && file.state !== 'stored' && !tried.has(file))
    for (let file = next(); file; file = next()) {
      tried.add(file)
      await upload(file)
    }
    if (!isWanted()) return false
    const complete = files.value.every((file) => file.state === 'stored')
    const refused = files.value.find(({ refusal }) => refusal)
    if (!complete && !isSigningIn()) tellFrom(page, refused?.refusal ?? '有文件没有上传成功，请重试')
    return complete
  }

  return {
    files,
    /** What a person has before him, whether the service holds it or not. */
    shown: computed(() => files.value.map(({ address }) => address)),
    /** The stored addresses of the pictures, in the order chosen. In a form they can be a field like others. */
    pictures: computed({
      get: () => addresses('picture'),
      set(pictures) {
        files.value = ofMedium('video')
        load(pictures)
      },
    }),
    /** The stored address of the video, or "". */
    video: computed(() => addresses('video')[0] ?? ''),
    /** All of them, for a form in which they count as one field. */
    media: computed({
      get: () => files.value.map(({ medium, stored, address }): Medium => ({ kind: medium, url: stored ?? address })),
      set(known) {
        files.value = []
        for (const { kind, url } of known) add(kind, url)
      },
    }),
    busy: computed(() => files.value.some((file) => file.state === 'sending')),
    offersVideo: Boolean(video),
    /** A video takes the place of pictures only once the service holds it. */
    canAddPicture: computed(() => room.value > 0 && !(video === 'instead' && addresses('video').length)),
    canAddVideo: computed(
      () => Boolean(video) && !ofMedium('video').length && !(video === 'instead' && ofMedium('picture').length),
    ),
    load,
    choosePictures,
    chooseVideo: pickVideo,
    remove,
    upload,
    send,
    /**
     * A record that names the files is on its way. They belong to it unless the service turns it down: after a lost answer
     * it may be there all the same.
     */
    async keep(record: Reply<unknown>) {
      const named = [...unsaved]
      unsaved.clear()
      if ((await record.outcome).end === 'refused') for (const address of named) unsaved.add(address)
    },
    /** The person leaves without saving: nothing more is sent. */
    discard() {
      isLeaving = true
      unsaved.forEach(forget)
    },
  }
}

/** The album gives the same picture as a new file each time. */
function holds(address: string, { name, size }: File) {
  const kept = isLocalFile(address) ? fileAt(address) : undefined
  return kept?.name === name && kept.size === size
}

export type Uploads = ReturnType<typeof useUploads>

/** Tells whether it was refused for want of a sign-in. */
async function store(file: Upload, kind: UploadKind) {
  Object.assign(file, { state: 'sending', progress: 0, refusal: undefined })
  const isSamePerson = forThisPerson()
  /** Making a picture smaller takes a while: then it doesn't go out for the next person. */
  const send = async (address: string): Promise<Outcome<string[]>> =>
    isSamePerson() ? upload(address, kind, (share) => (file.progress = share)).outcome : { end: 'lost' }
  const outcome = await (file.medium === 'picture' ? sendReduced(file.address, send) : send(file.address))
  if (outcome.end === 'done') Object.assign(file, { stored: outcome.data[0], state: 'stored' })
  else Object.assign(file, { state: 'failed', refusal: outcome.end === 'refused' ? outcome.reason : undefined })
  return isSignedOut(outcome)
}
