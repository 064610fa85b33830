/*
 * Feeds violationsIn one piece of code at a time, from two tables: imports that must bring a
 * fault, each with a fragment of the expected advice, and imports that must bring none. The
 * importer's path decides which rules apply, and the code goes in as text, so no importing file is
 * read from disk.
 */
import { expect, test } from 'vitest';
import { violationsIn } from './check';

/**
 * A file deep inside a feature, whereas SHARED lies in the feature's shared/, DATA at its top and
 * KIT outside the features.
 */
const SCREEN = 'src/events/screens/page/Page.tsx';
const SHARED = 'src/events/shared/Row.tsx';
const DATA = 'src/events/selectors.ts';
const KIT = 'src/ui/rows/Row.tsx';

/** A bare path stands for an import of a value from it. */
const check = (file: string, code: string) =>
  violationsIn(file, /[ (]/.test(code) ? code : `import { x } from '${code}';`);

// The third column is part of the message, so rewording the advice in allowed.ts or check.ts can
// fail a row here. The row with `shared/../screens` shows that a path is judged after it is
// normalised: as src/user/screens/roles/Admin it is private, although it is written by way of
// shared/. The rows with `import type` show that types do not get round the rules between files.
test.each([
  [SCREEN, '@/user/entity-reducer', "neighbour's own"],
  [SCREEN, '@/groups/calls/members', "neighbour's own"],
  [SCREEN, '@/user/components/GrayBox', "neighbour's own"],
  [SCREEN, '@/user/flows/roots', "neighbour's own"],
  [SCREEN, '@/user/feature', "neighbour's own"],
  [SCREEN, '@/user/routes', "neighbour's own"],
  [SCREEN, '@/chat/legacy/Message', "neighbour's own"],
  [SCREEN, '@/user/shared/../screens/roles/Admin', "neighbour's own"],
  [SCREEN, "import type { X } from '@/user/screens/roles/Admin';", "neighbour's own"],
  [SCREEN, "type X = import('@/user/screens/roles/Admin').X;", "neighbour's own"],
  [SCREEN, "export * from '@/user/reducer';", "neighbour's own"],
  [SCREEN, "const load = () => import('@/user/screens/roles/Admin');", "neighbour's own"],
  [SCREEN, '../../../user/selectors', "'@/user/selectors'"],
  [SCREEN, '@/shell/store', 'Nothing imports the shell'],
  [SCREEN, '@server/world/events', 'Nothing imports the shell or the server'],
  [SCREEN, '../../testing/draft', 'Only tests'],
  [SCREEN, './Page.test', 'Only tests'],
  [SCREEN, '../../../../app.config', "project's root"],
  [SCREEN, 'expo-location', '@/platform'],
  [SCREEN, "const maps = require('react-native-maps');", '@/platform'],
  [SCREEN, "import { View, Alert as Ask } from 'react-native';", 'here: Alert.'],
  [SCREEN, "import * as Native from 'react-native';", '@/ui'],
  [SCREEN, "import { useNavigation } from '@react-navigation/native';", 'navigation/service'],
  ['src/events/flows/reads.ts', "import { put, takeEvery } from 'typed-redux-saga';", 'flows/waiting'],
  [SHARED, '../components/Card', 'into shared/'],
  [DATA, './shared/Row', 'only data'],
  [DATA, './flows/reads', 'only data'],
  [DATA, '@/ui/text/texts', 'only data'],
  [DATA, "import { View } from 'react-native';", 'draws nothing'],
  [KIT, '../../user/selectors', 'knows no feature'],
  [KIT, "import type { X } from '@/user/routes';", 'knows no feature'],
  [KIT, 'axios', '@/foundation/http'],
  ['src/foundation/money.ts', '@/ui/text/texts', 'draws nothing'],
  ['src/platform/share.web.ts', '../foundation/settings', 'knows nothing of the app'],
  ['src/shell/App.tsx', 'expo-updates', '@/platform'],
  ['src/new-feature/service.ts', '@/user/reducer', "neighbour's own"],
  ['server/api/events/fees.ts', '@/events/shared/Row', 'records and plain rules'],
])('%s may not import %s', (file, code, advice) => {
  // The list must hold exactly one entry, so a second fault for the same import fails the row as
  // well.
  expect(check(file, code)).toEqual([expect.stringContaining(advice)]);
});

// These are the counterparts that keep the rules from growing too strict. ScrollView is not among
// the names allowed of react-native, yet its row passes because it is imported as a type, and
// types of packages are free.
test.each([
  [SCREEN, '@/user/selectors'],
  [SCREEN, '@/chat/push-device'],
  [SCREEN, '@/chat/client/chat-client'],
  [SCREEN, '@/boards/shared/posts/PostList'],
  [SCREEN, '../../components/Card'],
  [SCREEN, '@/assets/images/ball.webp'],
  [SCREEN, "import { type ScrollView, View } from 'react-native';"],
  [SHARED, '@/groups/shared/Card'],
  [DATA, './reducer'],
  ['src/groups/service.ts', './calls/members'],
  ['src/events/routes.tsx', '@/members/shared/HeaderAddBtn'],
  ['src/chat/gallery.tsx', './legacy/Message'],
  ['src/chat/legacy/Message.tsx', '../kit/Avatar'],
  [KIT, 'expo-image'],
  ['src/shell/features.ts', '@/user/feature'],
  ['src/events/service.test.ts', '@server/testing/server'],
  ['src/events/testing/draft.ts', '@/shell/testing/open-app'],
  ['server/api/events/fees.ts', '@/events/fees'],
])('%s may import %s', (file, code) => {
  // Compared with an empty list, so a failing row prints the fault that was found.
  expect(check(file, code)).toEqual([]);
});
