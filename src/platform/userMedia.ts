const names = { video: '摄像头', audio: '麦克风' }

/** Opens camera or microphone; rejects with a text for the person when there is none or it may not be used. */
export async function openUserMedia(kind: 'video' | 'audio', wishes: MediaTrackConstraints = {}) {
  try {
    return await navigator.mediaDevices.getUserMedia({ [kind]: wishes })
  } catch (cause) {
    const refused = cause instanceof DOMException && cause.name === 'NotAllowedError'
    throw new Error(refused ? `请允许使用${names[kind]}` : `无法打开${names[kind]}`, { cause })
  }
}

export function closeUserMedia(stream: MediaStream) {
  stream.getTracks().forEach((track) => track.stop())
}
