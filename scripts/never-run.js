/**
 * Files that packages import and the app never runs. The bundler puts an empty module in their place, so `Sentry.wrap`, replay
 * and the feedback forms cannot be used, nor the navigator's `linking`. `tests/phones/error-reports.test.ts` starts the error
 * reporter without them.
 */
const NEVER_RUN = [
  /@sentry-internal\/(replay|replay-canvas|feedback)\//,
  // These two call into the feedback package as soon as they are loaded, so they must go with it.
  /@sentry\/browser\/.*\/feedback(Sync|Async)\.js$/,
  /@sentry\/react-native\/dist\/js\/feedback\//,
  // Tracing for servers that talk to language models.
  /@sentry\/core\/.*\/(mcp-server|openai|anthropic-ai|google-genai|vercel-ai|langchain|langgraph)\//,
  // Requests go out by XMLHttpRequest, which every system has.
  /axios\/lib\/adapters\/fetch\.js$/,
  // Screens have no addresses: the app itself decides what a link opens.
  /@react-navigation\/core\/.*\/getStateFromPath\.js$/,
];

/** Phones need these. In the browser, `SvgXml`, `tabBarBadge`, `headerTransparent` and the header's search field cannot be used. */
const NEVER_RUN_IN_BROWSER = [
  // They parse SVG files and transforms, which a browser does itself.
  /react-native-svg\/.*\/(xml|xmlTags|transform|transformToRn)\.js$/,
  // The navigators mix colours with it for what is named above, and for tabs that have no colours of their own.
  /node_modules\/color\//,
];

/**
 * @param {string} file
 * @param {string | null} [platform]
 */
const isNeverRun = (file, platform) =>
  [...NEVER_RUN, ...(platform === 'web' ? NEVER_RUN_IN_BROWSER : [])].some((pattern) =>
    pattern.test(file.replaceAll('\\', '/')),
  );

module.exports = { isNeverRun };
