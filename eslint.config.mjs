import eslint from '@eslint/js';
import angular from 'angular-eslint';
import importX from 'eslint-plugin-import-x';
import { defineConfig, globalIgnores } from 'eslint/config';
import typescript from 'typescript-eslint';

/** One module is above the other, never both. */
const noCycle = { ignoreExternal: true, allowUnsafeDynamicCyclicDependency: true };

/** From the ground up. Each leans only on itself and on those before it. */
const floors = ['app/platform', 'app/core', 'app/ui'];
const zones = [
  ...floors.map((floor, at) => ({
    target: `src/${floor}`,
    from: 'src',
    except: floors.slice(0, at + 1),
    message: 'It stands above this floor.',
  })),
  // Everybody else may lean on them and on other areas; only the root component knows the root folder.
  { target: 'src/app/!(root)/**', from: 'src/app/root', message: 'Go through globalVars.rootScope.' },
];

export default defineConfig(
  globalIgnores(['dist/', '.angular/', '.cache/', 'test-results/', 'playwright-report/']),
  {
    files: ['**/*.ts'],
    extends: [eslint.configs.recommended, typescript.configs.strict, typescript.configs.stylistic],
    plugins: { 'import-x': importX },
    settings: { 'import-x/extensions': ['.ts'], 'import-x/resolver': { node: { extensions: ['.ts'] } } },
    rules: {
      'import-x/no-cycle': ['error', noCycle],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      '@typescript-eslint/no-non-null-assertion': 'off',
      '@typescript-eslint/no-invalid-void-type': 'off',
      '@typescript-eslint/no-extraneous-class': ['error', { allowWithDecorator: true }],
      'no-empty-pattern': 'off',
    },
  },
  {
    files: ['sandbox/**/*.ts'],
    rules: { 'import-x/no-cycle': ['error', { ...noCycle, includeTypes: true }] },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      // Element and class names of pages are fixed by the styles and scripts around the application.
      '@angular-eslint/component-selector': 'off',
      '@angular-eslint/component-class-suffix': 'off',
      '@angular-eslint/directive-class-suffix': 'off',
      '@angular-eslint/no-output-on-prefix': 'off',
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          name: '@ionic/angular',
          message: 'Its index brings every dialog into the first load. Import the part you need.',
          allowTypeImports: true,
        },
        {
          name: '@ngx-translate/core',
          importNames: ['TranslatePipe'],
          message: 'Take that of core/translate-pipe, for which the build checks the keys.',
        },
      ],
    },
  },
  {
    files: ['src/**/*.ts'],
    rules: { 'import-x/no-restricted-paths': ['error', { zones }] },
  },
  {
    files: ['**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
  },
);
