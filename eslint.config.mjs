import eslint from '@eslint/js';
import angular from 'angular-eslint';
import importX from 'eslint-plugin-import-x';
import { defineConfig, globalIgnores } from 'eslint/config';
import typescript from 'typescript-eslint';

/** Forbids import cycles, except for those through a dynamic import. */
const noCycle = { ignoreExternal: true, allowUnsafeDynamicCyclicDependency: true };

/** The lower layers. Each may import only from itself and from the layers before it. */
const layers = ['app/platform', 'app/core', 'app/ui'];
const zones = [
  ...layers.map((layer, index) => ({
    target: `src/${layer}`,
    from: 'src',
    except: layers.slice(0, index + 1),
    message: 'A lower layer must not import from a higher one.',
  })),
  // Areas may import from the lower layers and from each other, but not from the root.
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
          message:
            'Its index adds every dialog to the first script. Import from the file of the part you need.',
          allowTypeImports: true,
        },
        {
          name: '@ngx-translate/core',
          importNames: ['TranslatePipe'],
          message: 'Import the pipe from core/translate-pipe, for which the build checks the keys.',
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
