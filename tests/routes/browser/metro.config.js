const config = require('../../../metro.config');

// The app's own build, with `App.ts` of this folder around its root component.
const APP = require.resolve('./App.ts');
const { resolveRequest } = config.resolver;
config.resolver.resolveRequest = (context, name, platform) =>
  name === '@/shell/App' && context.originModulePath !== APP
    ? { type: 'sourceFile', filePath: APP }
    : resolveRequest(context, name, platform);
module.exports = config;
