import angular from 'angular-eslint';
import { defineConfig, globalIgnores } from 'eslint/config';
import typescript from 'typescript-eslint';
import imports from './tools/lint/imports.js';

const toolkitFields = [
  'checkbox',
  'datetime',
  'input',
  'input-otp',
  'radio-group',
  'range',
  'searchbar',
  'segment',
  'select',
  'textarea',
  'toggle',
];

const everywhere = [
  {
    name: '@ionic/angular',
    allowTypeImports: true,
    message:
      "Import each part by its own path, such as '@ionic/angular/ion-content': the whole toolkit would start with the client.",
  },
  ...toolkitFields.map((name) => ({
    name: `@ionic/angular/ion-${name}`,
    message:
      'Use a plain field with the classes of theme/parts.css: one toolkit field brings all of the forms code into the start bundle.',
  })),
  { name: '@angular/forms', importNames: ['ReactiveFormsModule'], message: 'Forms bind with ngModel here.' },
];
const controllers = ['action-sheet', 'alert', 'loading', 'menu', 'modal', 'nav', 'picker', 'popover', 'toast'];
const outsideOfServices = [
  ...controllers.map((name) => ({
    name: `@ionic/angular/${name}-controller`,
    message: 'CommonService opens pages and dialogs.',
  })),
  { name: '@angular/common/http', message: 'HttpService is the only way to the API.' },
];
const plugins = {
  group: ['@capacitor/*', 'capacitor-*'],
  message: 'The ports of service/platform speak to the phone.',
};

export default defineConfig(
  globalIgnores([
    'dist/',
    '.cache/',
    '.angular/',
    'node_modules/',
    'android/',
    'ios/',
    'eslint.config.js',
    'tools/**/*.js',
    'tools/**/*.mjs',
  ]),
  {
    files: ['**/*.ts'],
    extends: [typescript.configs.recommendedTypeChecked],
    languageOptions: {
      parserOptions: {
        project: ['tsconfig.app.json', 'tsconfig.spec.json', 'tsconfig.node.json'],
        tsconfigRootDir: import.meta.dirname,
      },
    },
    plugins: { house: imports },
    linterOptions: { reportUnusedDisableDirectives: 'error' },
    rules: {
      'house/direction': 'error',
      'house/no-circle': 'error',
      'max-lines': ['error', { max: 300, skipBlankLines: true, skipComments: true }],
      'max-lines-per-function': ['error', { max: 45, skipBlankLines: true, skipComments: true }],
      '@typescript-eslint/consistent-type-imports': ['error', { fixStyle: 'inline-type-imports' }],
      '@typescript-eslint/only-throw-error': 'off',
      '@typescript-eslint/prefer-promise-reject-errors': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
      '@typescript-eslint/no-misused-promises': [
        'error',
        { checksVoidReturn: { arguments: false, attributes: false } },
      ],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      '@angular-eslint/component-class-suffix': ['error', { suffixes: ['Component', 'Page'] }],
      '@angular-eslint/component-selector': 'off',
      'no-restricted-globals': [
        'error',
        { name: 'localStorage', message: 'Stored values go through utils/storage.ts.' },
        { name: 'sessionStorage', message: 'Stored values go through utils/storage.ts.' },
      ],
      'no-restricted-imports': ['error', { paths: [...everywhere, ...outsideOfServices], patterns: [plugins] }],
    },
  },
  {
    files: ['src/app/service/**/*.ts', 'src/app/app.config.ts', 'src/**/*.spec.ts'],
    rules: { 'no-restricted-imports': ['error', { paths: everywhere }] },
  },
  { files: ['src/app/utils/storage.ts'], rules: { 'no-restricted-globals': 'off' } },
  {
    files: ['**/*.spec.ts', 'e2e/**/*.ts', 'server/seed/**/*.ts'],
    rules: { 'max-lines-per-function': 'off', 'max-lines': 'off', 'no-restricted-globals': 'off' },
  },
  {
    files: ['server/**/*.ts', 'tools/**/*.ts', 'e2e/**/*.ts'],
    rules: {
      'no-restricted-imports': [
        'error',
        { paths: [{ name: 'node:sqlite', message: 'Only server/db/database.ts knows the embedded database.' }] },
      ],
    },
  },
  { files: ['server/db/database.ts'], rules: { 'no-restricted-imports': 'off' } },
  { files: ['**/*.html'], extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility] },
);
