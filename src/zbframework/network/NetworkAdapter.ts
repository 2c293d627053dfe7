import type { NetworkTask } from './NetworkTask';

/** Carries a task's request to a server and brings the answer; rejects when there is none. */
export abstract class NetworkAdapterBase {
  abstract send(task: NetworkTask): Promise<unknown>;
}

export interface HttpRequest {
  url: string;
  /** a form text; with it the request is a POST */
  body?: string;
}

const PATIENCE = 10_000;

export class NetworkAdapterHttp extends NetworkAdapterBase {
  async send(task: NetworkTask): Promise<string> {
    const { url, body } = task.getRequestData() as HttpRequest;
    const form = { 'Content-Type': 'application/x-www-form-urlencoded;charset=UTF-8' };
    const options = body === undefined ? {} : { method: 'POST', headers: form, body };
    const answer = await fetch(url, { ...options, signal: AbortSignal.timeout(PATIENCE) });
    if (!answer.ok) throw new Error(`HTTP ${answer.status}`);
    return answer.text();
  }
}
