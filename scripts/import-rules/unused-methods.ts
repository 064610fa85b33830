import ts from 'typescript';
import { placeOf } from './places';

/** The members of a file's services, and of parts such as `memberCalls`. One that brings in a part is named `...memberCalls`. */
function membersIn([file, text]: [string, string]) {
  if (!/(Service|Calls) = \{/.test(text)) return [];
  const source = ts.createSourceFile(file, text, ts.ScriptTarget.Latest);
  const isMarked = (node: ts.Node) => text.slice(node.pos, node.getStart(source)).includes('@unused');
  return source.statements.filter(ts.isVariableStatement).flatMap((statement) => {
    const [constant] = statement.declarationList.declarations;
    if (!constant?.initializer || !ts.isObjectLiteralExpression(constant.initializer)) return [];
    const owner = constant.name.getText(source);
    return constant.initializer.properties.map((member) => {
      const name = (member.name ?? member).getText(source);
      return { file, owner, name, isMarked: isMarked(statement) || isMarked(member) };
    });
  });
}

/**
 * What knip can't see: the methods of services that only tests call and that are not marked `@unused`, and the marked ones that
 * are called.
 *
 * @param files the path and the text of each.
 */
export function unusedMethodsIn(files: [string, string][]): string[] {
  const code = files.filter(([file]) => placeOf(file)?.layer !== 'test');
  // A name in backticks stands in a comment.
  const called = new Set(code.flatMap(([, text]) => text.match(/(?<!`)\b\w+Service\.\w+/g) ?? []));
  const members = code.flatMap(membersIn);
  return members.flatMap(({ file, owner, name, isMarked }) => {
    const service = members.find((each) => each.name === `...${owner}`)?.owner ?? owner;
    const method = `${service}.${name}`;
    if (!service.endsWith('Service') || name.startsWith('...') || called.has(method) !== isMarked) return [];
    return `${file}: ${method} ${isMarked ? 'is called: take its mark `@unused` off' : 'is called by nothing'}.`;
  });
}
