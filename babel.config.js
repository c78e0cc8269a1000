module.exports = (api) => {
  const isTest = api.env('test');
  return {
    presets: ['babel-preset-expo'],
    plugins: isTest
      ? // The compiler as in every build: a component may behave differently under it. Jest runs CommonJS and has no
        // loader behind `import()`.
        [['babel-plugin-react-compiler', { target: '19' }], '@babel/plugin-transform-dynamic-import']
      : ['./babel/directImports.js'],
  };
};
