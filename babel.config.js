module.exports = (api) => {
  const isTest = api.env('test');
  return {
    presets: ['babel-preset-expo'],
    plugins: isTest
      ? // Tests use the React compiler like every build: a compiled component may behave differently.
        // Jest runs CommonJS, where `import()` has no loader, so it is turned into `require()`.
        [['babel-plugin-react-compiler', { target: '19' }], '@babel/plugin-transform-dynamic-import']
      : ['./babel/directImports.js'],
  };
};
