import { PEOPLE } from '../../cast';
import type { Look } from './Look';
import { STRANGER_LOOKS } from './looks';

/** Those who speak in the city's talks without being one of its story people, by the names that they have there. */

const { father, npc_35: runner, npc_38: walker } = STRANGER_LOOKS as Record<string, Look>;

export const SPEAKING_STRANGERS: Record<string, { id: string; look: Look }> = {
  车夫老马: { id: 'driver', look: { ...father, head: runner.head, hat: runner.hat, recolour: undefined } },
  遛狗的大爷: { id: 'walker', look: walker },
  跑步的小伙子: { id: 'runner', look: runner },
};

export const SPEAKING_THINGS: Record<string, { id: string; icon: string; card: string }> = {
  垃圾桶: { id: 'bin', icon: 'wastebasket', card: '#d3f1dc' },
  门铃: { id: 'doorbell', icon: 'bell', card: '#cfe0f7' },
  取款机: { id: 'cashpoint', icon: 'credit-card', card: '#cfe0f7' },
  柱子: { id: 'pillar', icon: 'classical-building', card: '#ece0cc' },
  枕头: { id: 'pillow', icon: 'bed', card: '#e2d6fa' },
  酒单: { id: 'menu', icon: 'cocktail-glass', card: '#f0cfc4' },
  广播: { id: 'loudspeaker', icon: 'loudspeaker', card: '#d3f1dc' },
  门牌: { id: 'doorplate', icon: 'door', card: '#ffe6c4' },
  卷帘门: { id: 'shutter', icon: 'package', card: '#ffe9b0' },
  红毯: { id: 'carpet', icon: 'ticket', card: '#e2d6fa' },
  信箱: { id: 'mailbox', icon: 'closed-mailbox-with-raised-flag', card: '#ffd9a8' },
  秋千: { id: 'swing', icon: 'kite', card: '#d6ecfb' },
  滑梯: { id: 'slide', icon: 'playground-slide', card: '#ffdfeb' },
  玻璃眼睛: { id: 'glassEye', icon: 'nazar-amulet', card: '#e2d6fa' },
  河水: { id: 'river', icon: 'water-wave', card: '#c5eef2' },
  布告栏: { id: 'board', icon: 'pushpin', card: '#ffe7a6' },
};

export function portraitOf(speaker: string): string {
  const id =
    PEOPLE.find(({ name }) => name === speaker)?.spineId ??
    (SPEAKING_STRANGERS[speaker] ?? SPEAKING_THINGS[speaker])?.id;
  if (!id) throw new Error(`there is no portrait of "${speaker}"`);
  return `2d/painting/${id}`;
}
