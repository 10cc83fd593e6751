import { either, numeric, type Requests } from '../common/wire.ts'

/** A guest has no id. */
const userId = either(numeric, '')

export default {
  // 1 running, 2 wished for, 3 waiting for a keeper.
  '/appGoods/appGoodsSpell': { pageSize: 10, pageNo: 1, condition: '', type: either(1, 2, 3), userId },

  // The `id` is always that of the group buy, never that of its goods.
  '/goods/getGoodsSpell': { id: numeric },
  '/appGoods/appGoodsSpellCheck': { id: numeric, userId },
  '/appGoods/spellReceive': { id: numeric, userId },
  '/goods/getGoodsSpellList': {},
} satisfies Requests
