/*
 * Builds the map's cities with their places, once, when the module loads. Sights are written here;
 * the stores come from storeCities and are joined to a city by its area code. Both pass through
 * the same tuple form before they become places.
 */
import type { Point } from '@/platform/places'
import { storeCities } from './stores.ts'

export interface Place extends Point {
  name: string
  /** The county. */
  district: string
  /** Street and number. */
  street: string
}

/**
 * The province alone doesn't identify a city, as 广东省 has two entries; the code differs for each.
 */
interface MapCity {
  province: string
  /** Empty for the cities that are provinces. */
  city: string
  /** Area code of its phones, by which maps know it. */
  code: string
  places: Place[]
}

/**
 * Latitude comes before longitude. Both are plain numbers, so the compiler accepts them swapped,
 * and the place would land elsewhere on the map.
 */
type Sketch = [name: string, district: string, street: string, latitude: number, longitude: number]

/**
 * The code is a string because its leading zero counts: shopsOf compares it strictly with a store
 * city's dial. Stores in a city whose dial has no entry here don't get onto the map. Names may
 * recur between cities, as 人民公园 does in 上海市 and 成都市.
 */
const sights: [province: string, city: string, code: string, places: Sketch[]][] = [
  [
    '上海市',
    '',
    '021',
    [
      ['人民公园', '黄浦区', '南京西路231号', 31.2327, 121.4732],
      ['世纪公园', '浦东新区', '锦绣路1001号', 31.2159, 121.5519],
      ['滨江森林宠物乐园', '浦东新区', '高桥镇凌桥高沙滩3号', 31.3868, 121.5201],
      ['徐汇滨江绿地', '徐汇区', '龙腾大道2555号', 31.1771, 121.4609],
      ['顾村公园', '宝山区', '沪太路4788号', 31.3461, 121.3789],
    ],
  ],
  [
    '北京市',
    '',
    '010',
    [
      ['奥林匹克森林公园', '朝阳区', '科荟路33号', 40.0171, 116.3919],
      ['朝阳公园', '朝阳区', '朝阳公园南路1号', 39.9442, 116.4821],
      ['什刹海', '西城区', '羊房胡同23号', 39.9398, 116.3849],
    ],
  ],
  [
    '四川省',
    '成都市',
    '028',
    [
      ['人民公园', '青羊区', '少城路12号', 30.6602, 104.0571],
      ['龙泉山城市森林公园', '龙泉驿区', '丹景路1号', 30.5551, 104.3098],
      ['麓湖水城', '双流区', '天府大道南段', 30.5061, 104.0789],
    ],
  ],
  [
    '浙江省',
    '杭州市',
    '0571',
    [
      ['西湖风景名胜区', '西湖区', '龙井路1号', 30.2361, 120.1302],
      ['太子湾公园', '西湖区', '南山路5号', 30.2328, 120.1449],
      ['西溪湿地公园', '西湖区', '天目山路518号', 30.2669, 120.0631],
      ['武林广场', '拱墅区', '环城北路200号', 30.2732, 120.1589],
    ],
  ],
  [
    '广东省',
    '深圳市',
    '0755',
    [
      ['深圳湾公园', '南山区', '滨海大道3012号', 22.5189, 113.9641],
      ['莲花山公园', '福田区', '红荔路6030号', 22.5541, 114.0579],
    ],
  ],
  [
    '广东省',
    '广州市',
    '020',
    [
      ['越秀公园', '越秀区', '解放北路988号', 23.1411, 113.2652],
      ['海心沙', '天河区', '临江大道1号', 23.1129, 113.3238],
    ],
  ],
  [
    '福建省',
    '厦门市',
    '0592',
    [
      ['鼓浪屿', '思明区', '鼓浪屿街道龙头路8号', 24.4478, 118.0669],
      ['环岛路沙滩', '思明区', '环岛南路36号', 24.4291, 118.1361],
    ],
  ],
  [
    '江苏省',
    '南京市',
    '025',
    [
      ['玄武湖公园', '玄武区', '玄武巷1号', 32.0731, 118.7949],
      ['中山陵', '玄武区', '石象路7号', 32.0589, 118.8481],
    ],
  ],
]

/** The stores are places of the map as well. */
const shopsOf = (dial: string): Sketch[] =>
  storeCities
    .filter((city) => city.dial === dial)
    .flatMap(({ stores }) => stores)
    .map(([name, , district, street, latitude, longitude]) => [name, district, street, latitude, longitude])

/**
 * Sights come first in each city and its stores after them. A city without stores just keeps its
 * sights, since shopsOf then gives an empty array.
 */
export const mapCities: MapCity[] = sights.map(([province, city, code, places]) => ({
  province,
  city,
  code,
  places: [...places, ...shopsOf(code)].map(([name, district, street, latitude, longitude]) => ({
    name,
    district,
    street,
    latitude,
    longitude,
  })),
}))
