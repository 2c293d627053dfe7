/*
 * Swaps the error of an advert network for a configured sentence, found by walking a tree whose
 * keys are rules and whose leaves are sentences. trimErrMessage decides which text to give;
 * findMessage puts the error under the channel's name, so that the top level of the tree chooses
 * by channel and deeper levels by member name and then by value. The walk recurses and tests keys
 * with ZBErrorRuleItem, whose parsed rules stay in one static map.
 */
import { isOne, toRecord, type ZBRecord } from '../../utils/values';
import { ZBLog } from '../../utils/ZBLog';
import { ZBTools } from '../../utils/ZBTools';
import { ZBConsts } from '../../ZBConsts';
import { sdk } from '../sdk';
import { ZBConfig } from '../ZBConfig';
import { ZBErrorRuleItem } from './ZBErrorRuleItem';

export interface ZBAdvError {
  code: string | number;
  msg: string;
  [member: string]: unknown;
}

/** Gives players a plain sentence where an advert network tells its own error. */
export class ZBAdvTrimErrorManager {
  private static readonly trimRules = new Map<string, ZBErrorRuleItem>();

  /**
   * Without an error the message comes back without a code. A falsy code such as 0 gives way to
   * errCode.
   */
  static trimErrMessage(message: string, error?: ZBAdvError | null): string {
    const plain = message || ZBConsts.ADV_FAIL_TIP_NOAD;
    if (!error) return plain;
    const code = error.code || error.errCode;
    if (!isOne(ZBConfig.get('i_sdk_trim_adv_err_switch')))
      return ZBTools.format('%s %d', ZBConsts.ADV_FAIL_TIP_NOAD, code);
    const found = ZBAdvTrimErrorManager.findMessage(error);
    return found ? ZBTools.format('%s %d', found, code) : plain;
  }

  /**
   * A failed walk is logged and yields an empty string, which makes trimErrMessage fall back to
   * its plain text.
   */
  private static findMessage(error: ZBAdvError): string {
    const tree = ZBConfig.get('t_sdk_trim_adv_err_object') ?? {};
    const data = toRecord({ [sdk().channelInfo.channelName || '']: error });
    try {
      return ZBAdvTrimErrorManager.getCustomMsgFromRules(tree, data);
    } catch {
      ZBLog.console.error('ZBAdvTrimErrorManager:错误整理报错-------------请检查配置');
      ZBLog.console.error('ZBAdvTrimErrorManager:errJson：', tree);
      ZBLog.console.error('ZBAdvTrimErrorManager:channelNameErrJson：', data);
      return '';
    }
  }

  /**
   * With the tree {ch: {code: {"1001||1002": "No advert"}}} and code 1001 on channel ch, the keys
   * tried are "ch", then the error's member names, then the number 1001, which ends at the
   * sentence.
   */
  static getCustomMsgFromRules(node: unknown, data: unknown): string {
    if (typeof node === 'string') return node;
    // The string test above must come first: below a primitive value data is null, yet a sentence
    // there still counts.
    if (node === null || typeof node !== 'object' || !data) return '';
    const members = typeof data === 'object' ? toRecord(data) : null;
    const keys = members ? Object.keys(members) : [data];
    const subtrees = Object.entries(toRecord(node));
    const rules = subtrees.map(([text, subtree]) => ({ rule: ZBAdvTrimErrorManager.ruleOf(text), subtree }));
    // what fits everything comes last
    const inOrder = [...rules.filter(({ rule }) => !rule.isWildcard), ...rules.filter(({ rule }) => rule.isWildcard)];
    for (const { rule, subtree } of inOrder) {
      for (const key of keys) {
        if (!rule.complianceTheRules(key, data)) continue;
        const message = ZBAdvTrimErrorManager.getCustomMsgFromRules(subtree, memberOf(members, key));
        // An empty result doesn't end the search, so a later rule, and at last a wildcard, can
        // still supply a sentence.
        if (message) return message;
      }
    }
    return '';
  }

  private static ruleOf(text: string): ZBErrorRuleItem {
    const known = ZBAdvTrimErrorManager.trimRules.get(text);
    if (known) return known;
    const rule = new ZBErrorRuleItem(text);
    ZBAdvTrimErrorManager.trimRules.set(text, rule);
    return rule;
  }
}

const memberOf = (members: ZBRecord | null, key: unknown) => members?.[String(key)] || null;
