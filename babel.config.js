module.exports = (api) => {
  const isTest = api.env('test');
  return {
    presets: ['babel-preset-expo'],
    plugins: isTest
      ? // The React compiler runs as in every build, because a component may behave differently under it.
        // Jest runs CommonJS, where `import()` has no loader, so it is turned into `require()`.
        [['babel-plugin-react-compiler', { target: '19' }], '@babel/plugin-transform-dynamic-import']
      : ['./babel/directImports.js'],
  };
};
