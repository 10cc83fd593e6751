/*
 * Shows a sheet of actions in a Vue app of its own and resolves with the index of the chosen
 * label, or undefined when the sheet closes without a choice.
 */
import { createApp, h, ref } from 'vue'
import { ActionSheet } from 'vant/es/action-sheet'
import 'vant/es/action-sheet/style/index'

export function showActions(labels: string[]) {
  return new Promise<number | undefined>((resolve) => {
    const shown = ref(true)
    let chosen: number | undefined
    const sheet = createApp(() =>
      h(ActionSheet, {
        show: shown.value,
        'onUpdate:show': (show: boolean) => (shown.value = show),
        actions: labels.map((name) => ({ name })),
        cancelText: '取消',
        closeOnClickAction: true,
        teleport: '.phone',
        // Only noted here: the promise resolves once the sheet has closed. The first label gives
        // 0, so callers have to compare with undefined.
        onSelect: (_: unknown, index: number) => (chosen = index),
        onClosed: () => {
          sheet.unmount()
          resolve(chosen)
        },
      }),
    )
    sheet.mount(document.createElement('div'))
  })
}
