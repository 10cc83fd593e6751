/*
 * Sets up ESLint so that it guards the layers of the program as well as its style. The small
 * builders turn pairs of pattern and message into rule entries, and the exported list assigns
 * those to folders. Where two blocks that match a file set the same rule, the options of the later
 * one replace the earlier ones whole. So a narrower block has to stand below the wider one and
 * repeat what it wants to keep.
 */
import prettier from 'eslint-config-prettier'
import vue from 'eslint-plugin-vue'
import tseslint from 'typescript-eslint'

/**
 * Gives no allowTypeImports, so a type-only import from these places is refused as well.
 */
const forbid = (...groups) => ({
  'no-restricted-imports': ['error', { patterns: groups.map(([group, message]) => ({ group, message })) }],
})

const typesOfRecords = {
  group: ['@/api/**'],
  allowTypeImports: true,
  message: 'The service only shares its records.',
}
const forbidService = (...patterns) => ({
  '@typescript-eslint/no-restricted-imports': [
    'error',
    {
      patterns: [
        typesOfRecords,
        { group: ['@/pages/**', '@/components/**'], message: 'The service knows no screens.' },
        ...patterns,
      ],
    },
  ],
})

/**
 * Finds six hex digits after a # anywhere in a text: '1px solid #FFcc00' is caught, '#fff' isn't.
 */
const color = '/#[0-9a-f]{6}/i'
/**
 * A plain slash would end the regular expression inside the selector, hence \x2F, whose backslash
 * String.raw keeps. It catches 'pages/', '/pages_shop/' and '/m/' at the start of a text.
 */
const address = String.raw`/^\x2F?(pages(_\w+)?|m)\x2F/`
const forbidTexts = (...kinds) => {
  const rule = [
    'error',
    ...kinds.map(([kind, message]) => ({
      selector: `:matches(Literal, VLiteral)[value=${kind}], TemplateElement[value.raw=${kind}]`,
      message,
    })),
  ]
  // The core rule reaches scripts and the Vue one templates, so both get the same list.
  return { 'no-restricted-syntax': rule, 'vue/no-restricted-syntax': rule }
}
const colors = [color, 'Colours have their names in look.css.']
const addresses = [address, 'Pages have their names in components/pages.ts.']

const otherAreas = [['@/pages/*/**', '../../*', '!../../style.css'], 'Another area keeps its pages to itself.']

/**
 * Prettier's entry comes last, as it switches off formatting rules that the presets above may turn
 * on.
 */
export default tseslint.config(
  { ignores: ['dist', 'node_modules'] },
  tseslint.configs.recommended,
  vue.configs['flat/recommended'],
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: tseslint.parser } },
  },
  {
    rules: {
      'vue/multi-word-component-names': 'off',
      'vue/require-default-prop': 'off',
    },
  },
  {
    files: ['src/**'],
    rules: {
      // Without their import, these mean the browser's own functions.
      'no-restricted-globals': ['error', 'open', 'close', 'confirm', 'back', 'share', 'print', 'find', 'stop', 'focus'],
      'no-restricted-properties': [
        'error',
        { object: 'crypto', property: 'randomUUID', message: 'It is missing without https: take randomId.' },
      ],
    },
  },
  {
    files: ['src/**'],
    ignores: ['**/*.test.ts'],
    rules: forbidTexts(colors, addresses),
  },
  { files: ['src/routes.ts', 'src/pages/*/routes.ts', 'src/components/pages.ts'], rules: forbidTexts(colors) },
  // Imports point one way: pages, components, api, rules, common, platform.
  { files: ['src/pages/**'], ignores: ['**/*.test.ts'], rules: forbid(otherAreas) },
  {
    files: ['src/components/**'],
    ignores: ['**/*.test.ts'],
    rules: forbid([['@/pages/**'], 'Components know no pages.']),
  },
  {
    files: ['src/api/**'],
    ignores: ['**/*.test.ts'],
    rules: forbid([['@/pages/**', '@/components/**'], 'A record knows no screens.']),
  },
  {
    files: ['src/rules/**'],
    ignores: ['**/*.test.ts'],
    rules: forbid([['@/pages/**', '@/components/**', '@/api/**'], 'A rule asks nobody and shows nothing.']),
  },
  {
    files: ['src/common/**'],
    ignores: ['**/*.test.ts'],
    rules: forbid([['@/pages/**', '@/components/**', '@/api/**', '@/rules/**'], 'What is common knows no subject.']),
  },
  {
    files: ['src/platform/**'],
    ignores: ['**/*.test.ts'],
    rules: {
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          patterns: [
            {
              group: ['@/pages/**', '@/components/**', '@/api/**', '@/rules/**', '@/common/**', '@/routes'],
              allowTypeImports: true,
              message: 'The phone knows nothing of the app.',
            },
          ],
        },
      ],
    },
  },
  { files: ['service/**'], ignores: ['**/*.test.ts'], rules: forbidService() },
  {
    files: ['service/{common,subjects,demo}/**'],
    ignores: ['**/*.test.ts'],
    rules: forbidService({ group: ['**/areas/**'], message: 'What areas share stands beside them.' }),
  },
  {
    files: ['service/areas/**'],
    ignores: ['**/*.test.ts'],
    rules: forbidService({ group: ['./*'], message: 'What areas share stands beside them.' }),
  },
  prettier,
)
