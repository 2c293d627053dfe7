import { createServer, type IncomingMessage, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';

export interface StatisticsRecord {
  typeid: string;
  updata: string[];
}

export interface ServiceData {
  /** the remote configuration; values are texts, as the real server sends them */
  remote: Record<string, string>;
  /** redeem codes and what they pay; each player can use each code once */
  codes: Record<string, { goodsid: number; count: number }[]>;
  /** player ids that may open the testers' tools; "*" is everybody */
  whiteUsers: string[];
  policyText: string;
}

const MAX_BODY = 5_000_000;

/** The game's servers in one small process, for developers and tests. It only listens on this machine. */
export class TestService {
  /** statistics, in the order in which they came */
  readonly records: StatisticsRecord[] = [];
  readonly testRecords: StatisticsRecord[] = [];
  private readonly usedCodes = new Set<string>();
  private readonly userData = new Map<string, string>();
  private readonly server: Server;

  /** `data` is read at every request, so that it can change while the game runs */
  constructor(private readonly data: () => ServiceData) {
    this.server = createServer((request, response) => {
      const reply = (status: number, text: string) => {
        response.writeHead(status, { 'Access-Control-Allow-Origin': '*', 'Content-Type': 'text/plain;charset=UTF-8' });
        response.end(text);
      };
      this.answer(request).then(
        (text) => (text === null ? reply(404, 'no such service') : reply(200, text)),
        (error) => reply(400, String(error)),
      );
    });
  }

  /** Gives the address. Port 0 takes any free one. */
  async start(port = 0): Promise<string> {
    await new Promise<void>((resolve, reject) => {
      this.server.once('error', reject);
      this.server.listen(port, '127.0.0.1', resolve);
    });
    return `http://127.0.0.1:${(this.server.address() as AddressInfo).port}`;
  }

  stop(): void {
    this.server.close();
    this.server.closeAllConnections();
  }

  private async answer(request: IncomingMessage): Promise<string | null> {
    const { pathname, searchParams: query } = new URL(request.url ?? '/', 'http://127.0.0.1');
    const form = request.method === 'POST' ? new URLSearchParams(await readBody(request)) : null;
    const text = (name: string) => form?.get(name) ?? query.get(name) ?? '';
    switch (pathname) {
      case '/getdata/':
      case '/getdatadebug':
        return JSON.stringify(this.data().remote);
      case '/getservertime':
        return String(Date.now());
      case '/batchuploaddata':
        return take(this.records, text('updata'));
      case '/batchtestmodedataupload':
        return take(this.testRecords, text('updata'));
      case '/commoncdk/usecdk':
        return this.redeem(text('userId'), text('cdkStr'));
      case '/checkwhiteuser':
        return this.checkWhiteUser(text('userId'));
      case '/notice/policy/oppopolicy.json':
        return JSON.stringify({ policyText: this.data().policyText });
      case '/savealluserdata':
        this.userData.set(text('userId'), text('data'));
        return '{"code":0}';
      case '/getuserdata':
        return JSON.stringify({ code: 0, data: this.userData.get(text('userId')) ?? '' });
      case '/records':
        return JSON.stringify(this.records);
      default:
        return null;
    }
  }

  /** The real server writes the goods as a list in quotes, which is no JSON. */
  private redeem(userId: string, code: string): string {
    const { codes } = this.data();
    const use = `${userId} ${code}`;
    if (!Object.hasOwn(codes, code)) return '{"code":"1","message":"兑换码不存在"}';
    if (this.usedCodes.has(use)) return '{"code":"2","message":"兑换码已使用"}';
    this.usedCodes.add(use);
    return `{"code":"0","message":"${JSON.stringify(codes[code])}"}`;
  }

  private checkWhiteUser(userId: string): string {
    const { whiteUsers } = this.data();
    const bWhite = whiteUsers.includes('*') || whiteUsers.includes(userId);
    return JSON.stringify(bWhite ? { code: 1 } : { code: 0, msg: '不在白名单中' });
  }
}

function take(records: StatisticsRecord[], json: string): string {
  const batch: StatisticsRecord[] = JSON.parse(json);
  records.push(...batch);
  return '{"code":0}';
}

async function readBody(request: IncomingMessage): Promise<string> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request) {
    chunks.push(chunk);
    size += chunk.length;
    if (size > MAX_BODY) throw new Error('the request is too large');
  }
  return Buffer.concat(chunks).toString('utf8');
}
