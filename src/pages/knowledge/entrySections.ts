interface Block {
  /** The first text of an entry stands without a heading. */
  title?: string
  /** Invites to write it where nobody has; without these words an empty text is left out. */
  missing?: string
}

/** The texts of an entry's sections, in the order in which the service keeps them. */
export const entrySections: { name: string; blocks: Block[] }[] = [
  { name: '图鉴介绍', blocks: [{}, { title: '历史起源' }, { title: '性格形态' }, { title: '品种特点' }] },
  {
    name: '饲养指南',
    blocks: [
      { title: '日常饮食', missing: '它爱吃什么、不能吃什么，还没有人写' },
      { title: '日常护理', missing: '怎样照顾它，还没有人写' },
    ],
  },
  { name: '品种鉴别', blocks: [{ title: '鉴别要点', missing: '怎样一眼认出它，还没有人写' }] },
]
