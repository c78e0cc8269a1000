import { NativeModules } from 'react-native';

test.each([
  ['http://192.168.1.7:8081/index.bundle?platform=ios&dev=true', 'http://192.168.1.7:4010'],
  ['file:///app/main.jsbundle', 'http://localhost:4010'],
])('if the script was loaded from %s, the sandbox is at %s', (scriptURL, sandbox) => {
  const source = jest.spyOn(NativeModules.SourceCode, 'getConstants').mockReturnValue({ scriptURL });
  jest.isolateModules(() => {
    const { settings } = require('./settings') as typeof import('./settings');
    expect([settings.sandbox, settings.hosts.main]).toEqual([sandbox, `${sandbox}/main`]);
  });
  source.mockRestore();
});
