const library = require('../node_modules/@testing-library/react-native');

// Tests of screens talk to a real server: on a busy machine its answers take their time. Only what fails waits so long.
library.configure({ asyncUtilTimeout: 10_000 });

module.exports = library;
