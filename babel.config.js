module.exports = (api) => {
  const isTest = api.env('test');
  return {
    presets: ['babel-preset-expo'],
    // Jest runs CommonJS and has no loader behind `import()`.
    plugins: isTest ? ['@babel/plugin-transform-dynamic-import'] : [],
  };
};
