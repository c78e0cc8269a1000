module.exports = (api) => {
  const isTest = api.env('test');
  return {
    presets: ['babel-preset-expo'],
    plugins: isTest
      ? // Jest runs CommonJS and has no loader behind `import()`.
        ['@babel/plugin-transform-dynamic-import']
      : ['./babel/directImports.js'],
  };
};
