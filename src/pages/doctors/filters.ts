import type { Component } from 'vue'
import SurgeryIcon from '~icons/solar/bone-linear'
import SpecialIcon from '~icons/solar/eye-linear'
import InternalIcon from '~icons/solar/heart-pulse-linear'
import OtherIcon from '~icons/solar/leaf-linear'
import GeneralIcon from '~icons/solar/stethoscope-linear'
import AllIcon from '~icons/solar/widget-2-linear'
import type { DoctorChoice, DoctorOrder, DoctorSkill } from '@/api/doctors'
import { type Area, areaName } from '@/components/stores/areas'

export const orderNames: Record<DoctorOrder, string> = {
  smart: '智能排序',
  near: '距离优先',
  experienced: '从业年限优先',
}

/** What was chosen last under each head of the filter bar, and which of them the list goes by. */
export interface DoctorFilters {
  by: 'order' | 'skill' | 'area'
  order: DoctorOrder
  /** The one that takes every doctor has no name for the service. */
  skill?: string
  area?: Area
}

export const anyDoctor: DoctorFilters = { by: 'order', order: 'smart' }

const anySkill = '全部'

/** What the heads read: only the one in force tells its choice. */
export const textsOf = ({ by, order, skill, area }: DoctorFilters) => ({
  order: by === 'order' ? orderNames[order] : orderNames.smart,
  skill: (by === 'skill' && skill) || '擅长方向',
  area: by === 'area' && area ? areaName(area) : '附近',
})

/** What the service is asked for. */
export function choiceOf({ by, order, skill, area }: DoctorFilters): DoctorChoice {
  if (by === 'skill') return { skill: skill === anySkill ? undefined : skill }
  if (by === 'area' && area) return 'distance' in area ? area : { county: area.county.countyCode }
  return { order }
}

/** As the service names them, and as people read them. */
export const skillGroups: { key: string; name: string; icon: Component }[] = [
  { key: anySkill, name: anySkill, icon: AllIcon },
  { key: '全科', name: '普通全科', icon: GeneralIcon },
  { key: '内科', name: '内科', icon: InternalIcon },
  { key: '外科', name: '外科', icon: SurgeryIcon },
  { key: '专科', name: '专科', icon: SpecialIcon },
  { key: '其它', name: '其它', icon: OtherIcon },
]

/** The names in one group. The first one begins with the choice of every doctor. */
export const skillsIn = (key: string | undefined, skills: DoctorSkill[]) => [
  ...(key === anySkill ? [anySkill] : []),
  ...skills.filter(({ group }) => group === key).map(({ name }) => name),
]
