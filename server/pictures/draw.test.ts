import { expect, test } from 'vitest';
import { drawFixed, drawScene } from './draw';
import { ICONS } from './icons';

// What the drawing library cannot draw ends the whole process: so each kind is drawn once.
test('every kind of picture can be drawn', async () => {
  const scenes = ['field', 'grass', 'hardground', 'sand', 'wood', 'jerseys', 'woman', 'man', 'girl', 'boy'];
  const posters = ['nogroup3', 'board', 'discover', 'find'].map((name) => `imageasset/mygroups/${name}.png`);
  const pictures = await Promise.all([
    ...scenes.map((scene) => drawScene(`${scene}-1`, 120)),
    ...[...Object.keys(ICONS), ...posters].map(drawFixed),
  ]);
  for (const picture of pictures) expect(picture?.byteLength).toBeGreaterThan(300);
});

test.each(['constructor-1', 'field-', 'field-1000'])('%s is none', (name) => {
  expect(drawScene(name, 120)).toBeUndefined();
});
