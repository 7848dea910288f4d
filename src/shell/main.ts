/** The entry point. Each of these files runs code when imported, and the router starts the app. */
import '#/platform/shims';
import './start/ahead';
import 'expo-router/entry';
