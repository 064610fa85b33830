import { existsSync, readdirSync, readFileSync } from 'node:fs';
import ts from 'typescript';

/** `npm run unbuilt`: the routes whose pages are still to be built, those without a `load`, feature by feature. */
function unbuiltIn(file: string): string[] {
  const names: string[] = [];
  const visit = (node: ts.Node) => {
    if (ts.isObjectLiteralExpression(node)) {
      const members = new Map(node.properties.map((member) => [member.name?.getText(), member]));
      const name = members.get('name');
      if (name && ts.isPropertyAssignment(name) && members.has('stacks') && !members.has('load'))
        names.push(name.initializer.getText().slice(1, -1));
    }
    ts.forEachChild(node, visit);
  };
  visit(ts.createSourceFile(file, readFileSync(file, 'utf8'), ts.ScriptTarget.Latest, true));
  return names;
}

for (const feature of readdirSync('src').sort()) {
  const file = `src/${feature}/routes.tsx`;
  const names = existsSync(file) ? unbuiltIn(file) : [];
  if (names.length > 0) console.log(`${feature} (${names.length}): ${names.join(', ')}`);
}
