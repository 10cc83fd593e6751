/** What 1 to 5 stars, or paws, mean. */
export const ratingNames = ['很不满意', '不满意', '一般', '满意', '非常满意']
