/** As "12,345". The browser's own way keeps a slow phone busy for a third of a second when it is first asked. */
export const thousands = (count: number) => String(Number(count.toFixed(2))).replace(/\B(?=(\d{3})+(?!\d))/g, ',')
