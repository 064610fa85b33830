import { execFileSync } from 'node:child_process';
import { expect, test } from 'vitest';
import { keepNewestIntent } from './newest-intent';

const ACTIVITY = 'package/android/app/src/main/java/com/helloworld/MainActivity.kt';

test('the activity that the installed Expo generates forgets an old link before it starts, and keeps a new one', () => {
  const source = execFileSync('tar', ['-xzOf', 'node_modules/expo/template.tgz', ACTIVITY], { encoding: 'utf8' });
  const changed = keepNewestIntent(source);
  expect(changed).toMatch(/savedInstanceState != null .*setIntent\(Intent\(this, javaClass\)\)\s+super\.onCreate/);
  expect(changed).toMatch(/fun onNewIntent\(intent: Intent\) {\s+setIntent\(intent\)/);
  expect(keepNewestIntent(changed)).toBe(changed);
  expect(() => keepNewestIntent(source.replace('super.onCreate(null)', ''))).toThrow('adapt');
});
