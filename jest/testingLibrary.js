const library = require('../node_modules/@testing-library/react-native');

// In milliseconds. Tests of screens talk to a real server, which is slow on a busy machine. Only failing
// tests wait this long.
library.configure({ asyncUtilTimeout: 10_000 });

module.exports = library;
