/** The owner ID that others see: 6 to 20 letters, digits, "_" and "-", and no digit at the start. */
export const ownerIdPattern = /^[a-z_-][\w-]{5,19}$/i

/** A new password: 8 to 16 letters and digits, at least one of each. */
export const newPasswordPattern = /^(?=.*[a-z])(?=.*\d)[a-z\d]{8,16}$/i
