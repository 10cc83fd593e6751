import type { Area } from '../endpoint.ts'

/** Name, district, address, and where it lies in the GCJ-02 system. */
type Place = [name: string, district: string, address: string]

interface City {
  province: string
  /** Empty for the four cities that are provinces. */
  city: string
  code: string
  latitude: number
  longitude: number
  places: Place[]
}

const cities: City[] = [
  {
    province: '上海市',
    city: '',
    code: '021',
    latitude: 31.2304,
    longitude: 121.4737,
    places: [
      ['人民公园', '黄浦区', '南京西路231号'],
      ['世纪公园', '浦东新区', '锦绣路1001号'],
      ['滨江森林宠物乐园', '浦东新区', '高桥镇凌桥高沙滩3号'],
      ['徐汇滨江绿地', '徐汇区', '龙腾大道2555号'],
      ['顾村公园', '宝山区', '沪太路4788号'],
    ],
  },
  {
    province: '北京市',
    city: '',
    code: '010',
    latitude: 39.9042,
    longitude: 116.4074,
    places: [
      ['奥林匹克森林公园', '朝阳区', '科荟路33号'],
      ['朝阳公园', '朝阳区', '朝阳公园南路1号'],
      ['什刹海', '西城区', '羊房胡同23号'],
    ],
  },
  {
    province: '四川省',
    city: '成都市',
    code: '028',
    latitude: 30.5728,
    longitude: 104.0668,
    places: [
      ['人民公园', '青羊区', '少城路12号'],
      ['龙泉山城市森林公园', '龙泉驿区', '丹景路'],
      ['麓湖水城', '双流区', '天府大道南段'],
    ],
  },
  {
    province: '浙江省',
    city: '杭州市',
    code: '0571',
    latitude: 30.2741,
    longitude: 120.1551,
    places: [
      ['西湖风景名胜区', '西湖区', '龙井路1号'],
      ['太子湾公园', '西湖区', '南山路5号'],
      ['西溪湿地公园', '西湖区', '天目山路518号'],
    ],
  },
  {
    province: '广东省',
    city: '深圳市',
    code: '0755',
    latitude: 22.5431,
    longitude: 114.0579,
    places: [
      ['深圳湾公园', '南山区', '滨海大道'],
      ['莲花山公园', '福田区', '红荔路6030号'],
    ],
  },
  {
    province: '福建省',
    city: '厦门市',
    code: '0592',
    latitude: 24.4798,
    longitude: 118.0894,
    places: [
      ['鼓浪屿', '思明区', '鼓浪屿街道'],
      ['环岛路沙滩', '思明区', '环岛南路'],
    ],
  },
]

/** Plays the map vendor's web service, whose replies have no envelope. */
const map: Area = () => ({
  '/v3/assistant/inputtips'({ keywords, city: near }) {
    const nearFirst = cities.toSorted((one, other) => Number(other.code === near) - Number(one.code === near))
    const tips = nearFirst.flatMap(({ province, city, places }) =>
      places.map(([name, district, address]) => ({ name, district: province + city + district, address })),
    )
    return { tips: tips.filter(({ name, district }) => (district + name).includes(keywords)) }
  },

  '/v3/geocode/regeo'({ location }: { location: string }) {
    const [longitude, latitude] = location.split(',').map(Number)
    const distance = (city: City) => Math.hypot(city.latitude - latitude, city.longitude - longitude)
    const nearest = cities.reduce((best, city) => (distance(city) < distance(best) ? city : best))
    const [name, district, address] = nearest.places[0]
    const [, street, number] = /^(\D+)(.*)$/.exec(address)!
    return {
      regeocode: {
        addressComponent: {
          province: nearest.province,
          city: nearest.city || [],
          district,
          citycode: nearest.code,
          streetNumber: { street, number },
        },
        pois: [{ name }],
      },
    }
  },
})

export default map
