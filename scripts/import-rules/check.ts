/*
 * Finds the imports in a file's text and tells which of them break the layer rules, without
 * loading or running the file. violationsIn places the importing file, importsOf collects its
 * imports from the syntax tree, and resolve separates project paths from packages. A path then
 * goes to faultOfFile, which compares places, and a package to faultOfPackage, which compares the
 * imported names with the lists in ALLOWED.
 */
import { posix } from 'node:path';
import ts from 'typescript';
import { ALLOWED, INSTEAD, ONLY_IN } from './allowed';
import { type Layer, type Place, placeOf } from './places';

interface Import {
  specifier: string;
  /** The values that it takes: none where it takes types only, `*` for the whole module. */
  values: string[];
  /**
   * Counted from 1, as editors do; the parser counts from 0.
   */
  line: number;
}

/**
 * Leaves out tests, for which ALLOWED has no entry.
 */
type Importer = Place & { layer: Exclude<Layer, 'test'> };

const WHOLE = ['*'];

function valuesOf(node: ts.ImportDeclaration | ts.ExportDeclaration): string[] {
  const isImport = ts.isImportDeclaration(node);
  if (isImport ? node.importClause?.isTypeOnly : node.isTypeOnly) return [];
  const names = isImport ? node.importClause?.namedBindings : node.exportClause;
  // A bare import, a default import, a namespace and `export *` have no complete list of names, so
  // they count as the whole module.
  if (!names || !('elements' in names) || (isImport && node.importClause?.name)) return WHOLE;
  // Takes the name in the package, not the local one: `View, Alert as Ask` gives View and Alert.
  // Names marked `type` are dropped.
  return names.elements.flatMap((each) => (each.isTypeOnly ? [] : [(each.propertyName ?? each.name).text]));
}

const isLoader = (callee: ts.Node) =>
  callee.kind === ts.SyntaxKind.ImportKeyword || (ts.isIdentifier(callee) && callee.text === 'require');

function importsOf(file: string, text: string): Import[] {
  const source = ts.createSourceFile(file, text, ts.ScriptTarget.Latest);
  const found: Import[] = [];
  const add = (node: ts.Node | undefined, values: string[]) => {
    // An address put together at run time is no literal and is passed over, as is an export
    // without a source.
    if (node && ts.isStringLiteralLike(node))
      found.push({ specifier: node.text, values, line: source.getLineAndCharacterOfPosition(node.end).line + 1 });
  };
  const visit = (node: ts.Node) => {
    if (ts.isImportDeclaration(node) || ts.isExportDeclaration(node)) add(node.moduleSpecifier, valuesOf(node));
    else if (ts.isCallExpression(node) && isLoader(node.expression)) add(node.arguments[0], WHOLE);
    else if (ts.isImportTypeNode(node) && ts.isLiteralTypeNode(node.argument)) add(node.argument.literal, []);
    // Goes into every node, since import() and require may stand deep inside functions.
    ts.forEachChild(node, visit);
  };
  visit(source);
  return found;
}

function faultOfPackage({ layer }: Importer, { specifier, values }: Import) {
  // Cuts a deeper path down to the package: two parts for a scoped name, otherwise one.
  const name = specifier.split('/', specifier.startsWith('@') ? 2 : 1).join('/');
  const { packages } = ALLOWED[layer];
  if (packages === 'any') return ONLY_IN[name] && values.length > 0 ? INSTEAD[name] : undefined;
  // An unlisted package allows no names, so any value is refused, while an import of types alone
  // has no values and passes. `*` is in no list of names, so the whole module needs 'all'.
  const allowed = packages[name] ?? [];
  const refused = allowed === 'all' ? [] : values.filter((value) => !allowed.includes(value));
  if (refused.length === 0) return undefined;
  const advice =
    INSTEAD[name] ??
    "A library that draws or touches the device is wrapped in '@/ui' or '@/platform'; one in plain JavaScript is listed in scripts/import-rules/allowed.ts.";
  return `Not allowed here: ${refused.join(', ')}. ${advice}`;
}

function faultOfFile(from: Importer, path: string, specifier: string) {
  const to = placeOf(path);
  if (!to) return path.endsWith('.json') ? undefined : "Of the project's root only data files are imported.";
  if (to.layer === 'test') return 'Only tests import tests and what lies in testing/.';
  const { layers, advice } = ALLOWED[from.layer];
  const isNeighbour = to.home !== from.home;
  // The layer is judged before the neighbour, so its advice wins where both rules are broken.
  if (to.layer !== from.layer && !layers.includes(to.layer)) return advice;
  if (isNeighbour && to.isPrivate && from.layer !== 'shell')
    return `That is the neighbour's own. It offers the files at its top (records, service, actions, selectors, plain functions) and its shared/: move what you need there.`;
  if (isNeighbour && specifier.startsWith('.')) return `Write it as '${path.replace(/^src\//, '@/')}'.`;
  return undefined;
}

/** The path from the project's root; none for a package. */
function resolve(file: string, specifier: string) {
  if (specifier.startsWith('.')) return posix.join(posix.dirname(file), specifier);
  const aliased = specifier.replace(/^@\//, 'src/').replace(/^@server\//, 'server/');
  // What no alias has changed is a package: `expo-location` gives undefined, while
  // `@/user/feature` becomes src/user/feature.
  return aliased === specifier ? undefined : posix.normalize(aliased);
}

/** One line for each import of the file that is not allowed, with the right way. */
export function violationsIn(file: string, text: string): string[] {
  const place = placeOf(file);
  if (!place || place.layer === 'test') return [];
  // Built anew so that its type carries the layer without 'test', as Importer demands.
  const from = { ...place, layer: place.layer };
  return importsOf(file, text).flatMap((each) => {
    const path = resolve(file, each.specifier);
    const fault = path ? faultOfFile(from, path, each.specifier) : faultOfPackage(from, each);
    return fault ? [`${file}:${each.line} imports '${each.specifier}'\n  ${fault}`] : [];
  });
}
