import { vi } from 'vitest';
import type { ZBRecord } from '../utils/values';
import { FakeSdkHost } from './FakeSdkHost';

export interface SdkResult {
  cmd: string;
  data: any;
}

/** Settings of a test: servers with addresses. */
export const SERVERS = {
  s_sdk_cop_addr: 'http://service/getdata/',
  s_sdk_common_checktime_url: 'http://service/getservertime',
  s_sdk_megadata_url: 'http://service/batchuploaddata',
  s_sdk_megadata_test_url: 'http://service/batchtestmodedataupload',
  s_sdk_cdk_url: 'http://service/commoncdk/usecdk',
};

/** Starts the SDK as a newly opened page does: nothing in memory, whatever the host has kept in storage. */
export async function startSdk(fake = new FakeSdkHost(), settings: ZBRecord = {}) {
  vi.resetModules();
  const { TestStage } = await import('../../engine/test/TestStage');
  const stage = new TestStage(576, 1024, fake.clock);
  fake.canvas = stage.canvas;
  const { useBuiltContent } = await import('../../engine/test/builtContent');
  await useBuiltContent();
  const { installZBHost } = await import('../ZBHost');
  installZBHost(fake.parts());
  const { cConfig } = await import('../assets/cConfig');
  Object.assign(cConfig, settings);
  const { ZBSdkMiddleware } = await import('../middleware/ZBSdkMiddleware');
  const { ZBSdkManager } = await import('../core/ZBSdkManager');
  const { ZBSdkModuleLoader } = await import('../core/ZBSdkModuleLoader');
  const { ZBEventDispatcher } = await import('../events/ZBEventDispatcher');
  const { ZBConfig } = await import('../core/ZBConfig');
  const results: SdkResult[] = [];
  ZBSdkMiddleware.registerOnResponseCallback((text) => results.push(JSON.parse(text)));
  ZBSdkMiddleware.initZbsdk();
  return {
    fake,
    stage,
    results,
    manager: ZBSdkManager.getInstance(),
    loader: ZBSdkModuleLoader,
    bus: ZBEventDispatcher.getInstance(),
    config: ZBConfig,
    request: (cmd: string, data?: unknown) => ZBSdkMiddleware.request(JSON.stringify({ cmd, data })),
    /** the data of the latest result on a path */
    last: (cmd: string) => results.findLast((result) => result.cmd === cmd)?.data,
    /** the results of a path are taken away, so that the next look sees new ones only */
    take: () => results.splice(0).map((result) => result.cmd),
  };
}
