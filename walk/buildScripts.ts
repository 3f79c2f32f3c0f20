import { buildScripts } from './phone/scripts';

export default () => buildScripts('android', 'ios');
