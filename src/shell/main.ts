/** The first lines that run. Each of these files acts by being loaded, and the router starts the app. */
import '#/platform/shims';
import './start/ahead';
import 'expo-router/entry';
