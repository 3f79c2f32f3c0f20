import assert from 'node:assert/strict';
import { test } from 'node:test';
import { drawingAndNavigation, hasNativeCode } from './nativePackages.ts';
import {
  areasOutOfOrder,
  caseTwins,
  facadeBypasses,
  lateStarts,
  nativeImports,
  routeLiterals,
} from './rules.ts';

test('names that differ only by case are found, whatever their endings', () => {
  const cases: [files: string[], faults: string[]][] = [
    [['a/Text.tsx', 'a/text.ts'], ['a/Text and a/text differ only by case.']],
    [['a/Row.web.tsx', 'a/row.ts'], ['a/Row and a/row differ only by case.']],
    [['a/Toast.tsx', 'a/toast/index.ts'], ['a/Toast and a/toast differ only by case.']],
    [['a/Row.tsx', 'a/Row.web.tsx', 'a/row.test.ts', 'b/row.ts'], []],
  ];
  for (const [files, faults] of cases) assert.deepEqual(caseTwins(files), faults);
});

test('an area imports only from earlier lines', () => {
  const lines = [['bar'], ['posts', 'lists'], ['home']];
  const cases: [file: string, text: string, isAllowed: boolean][] = [
    ['home/Page.tsx', "import { Post } from '../posts/Post';", true],
    ['posts/rows/Row.tsx', "import { a } from '../Post'; import { b } from '../home/b';", true],
    ['bar/Bar.tsx', "import type { Props } from '../page';", true],
    ['posts/Post.tsx', "import type { List } from '../lists/List';", false],
    ['posts/rows/Row.tsx', "export { Page } from '@/screens/home';", false],
    ['bar/Bar.tsx', "const page = import('../home/Page');", false],
    ['page.ts', "import './bar/Bar';", false],
    ['shop/Page.tsx', '', false],
  ];
  for (const [file, text, isAllowed] of cases) {
    const faults = areasOutOfOrder({ [`src/screens/${file}`]: text }, lines);
    assert.equal(faults.length, isAllowed ? 0 : 1, `${file}: ${text}`);
  }
});

test('an installed package with native code is for the platform, unless it draws or navigates', () => {
  const cases: [file: string, text: string, isAllowed: boolean][] = [
    ['core/share.ts', "import Share from 'react-native-share';", false],
    ['core/files.ts', "const files = require('expo-file-system/legacy');", false],
    ['app/report.ts', "export * from '@sentry/react-native';", false],
    ['screens/Page.tsx', "import { Image } from 'expo-image';", false],
    ['ui_kit/images/Picture.tsx', "import { Image } from 'expo-image';", true],
    ['platform/share/index.ts', "import Share from 'react-native-share';", true],
    ['screens/Page.tsx', "import Svg from 'react-native-svg'; import 'redux'; import './a';", true],
  ];
  for (const [file, text, isAllowed] of cases) {
    const faults = nativeImports({ [`src/${file}`]: text }, hasNativeCode, drawingAndNavigation);
    assert.equal(faults.length, isAllowed ? 0 : 1, `${file}: ${text}`);
  }
});

test('a route is named by a string only in types', () => {
  const table = "routes = {\n  Legal: both('legal'),\n  GroupPage: home().takes<Group>(),\n};";
  const cases: [text: string, faults: number][] = [
    ["gotoPage('GroupPage', {}); const pages = ['Legal'];", 2],
    ['<Stack first="Legal" />', 1],
    ["const page = chosen || 'Legal' || other;", 1],
    ["gotoPage(navigablePages.GroupPage); show('Legal notes', 'legal');", 0],
    ["type A = PageProps<'Legal'> | RouteParams['Legal'] | RouteProp<RouteParams, 'Legal'>;", 0],
    ["let page: 'Legal' | 'GroupPage';", 0],
  ];
  for (const [text, faults] of cases) {
    assert.equal(routeLiterals({ 'Page.tsx': text }, table).length, faults, text);
  }
  assert.deepEqual(routeLiterals({}, ''), ['No route was found in the route table.']);
});

test('a screen imports no value that a facade re-exports', () => {
  const facade = "export {\n  open,\n  close,\n} from '@/doors';\nexport * from '@/commands';";
  const cases: [text: string, isAllowed: boolean][] = [
    ["import { lock, close } from '@/doors';", false],
    ["import {\n  type Door,\n  open as openDoor,\n} from '@/doors';", false],
    ["import * as doors from '@/doors';", false],
    ["import { send } from '@/commands';", false],
    ["import { lock } from '@/doors'; import { open } from '@/files';", true],
    ["import type { Command } from '@/commands';\nimport { type Reply } from '@/commands';", true],
  ];
  for (const [text, isAllowed] of cases) {
    const faults = facadeBypasses({ 'Page.tsx': text }, { 'Facade.ts': facade });
    assert.equal(faults.length, isAllowed ? 0 : 1, text);
  }
});

test('a module that runs a statement at its first import is imported by the entry', () => {
  const entry = "import '@/platform/network';\nimport { Root } from '@/app/Root';";
  const cases: [file: string, text: string, isAllowed: boolean][] = [
    ['platform/network/index.ts', 'NetInfo.configure({});', true],
    ['app/Root.tsx', 'ignoreAllLogs();', true],
    ['platform/push/index.ts', 'Push.setHandler({\n  show: true,\n});', false],
    ['core/theme.ts', 'const theme = create({\n  colour: red(),\n});\n// watch(theme);', true],
  ];
  for (const [file, text, isAllowed] of cases) {
    const faults = lateStarts({ [`src/${file}`]: text }, entry);
    assert.equal(faults.length, isAllowed ? 0 : 1, `${file}: ${text}`);
  }
});
