const names = { video: '摄像头', audio: '麦克风' }
const reasons: Record<string, string> = { NotAllowedError: '请允许使用', NotFoundError: '没有找到' }

/** Opens camera or microphone; rejects with a text for the person when there is none or it may not be used. */
export async function openUserMedia(kind: 'video' | 'audio', wishes: MediaTrackConstraints = {}) {
  try {
    return await navigator.mediaDevices.getUserMedia({ [kind]: wishes })
  } catch (cause) {
    const reason = (cause instanceof DOMException && reasons[cause.name]) || '无法打开'
    throw new Error(reason + names[kind], { cause })
  }
}

export function closeUserMedia(stream: MediaStream) {
  stream.getTracks().forEach((track) => track.stop())
}
