"""The ladder of films: it shares the prize wheel's dialog."""
import icons, rewards, rooms
import interface as ui
from shapes import *
from type import *
from drawings import *
from palette import *

STEPS = (('done', 'common', 'coin', '92'), ('now', 'bonus', 'gem', '4'), ('ahead', 'rare', 'loot-free', '1'), ('ahead', 'epic', 'shard-epic', '1'))


def board(state, rarity, icon, amount):
    """a step: its reward, and what it costs or whether it is taken"""
    b = rewards.ladder_board(state)+group(icons.tile(124, 124, rarity, 26, 6)+circle(62, 60, 43, mix(RARITY[rarity][2], '#FFFFFF', .45))+ui.fitted(icon, 62, 60, 78), t='translate(22,18)')
    b += ui.count(154, 128, amount, 34)
    if state == 'done': return b+ui.fitted('tick', 286, 80, 96)
    if state == 'now': return b+ui.word_button(170, 24, 212, 108, 'green', 'Free', 'film', 42, .8, gap=12, r=34)
    return b+ui.fitted('padlock', 286, 78, 74)


def tab(x, icon, opened):
    return group(ui.button(132, 128, 38, 'plum' if opened else 'pale')+ui.fitted(icon, 66, 62, 70), t=f'translate({x},0)')


def draw():
    b = rooms.garage(driver=False)+ui.dim(.82)
    b += group(rewards.ladder(), t='translate(500,1010)')
    for (x, y), step in zip(rewards.RUNGS, STEPS): b += group(board(*step), t=f'translate({298+x},{1010+y-12-168})')
    x, y, w, h = 1020, 236, 720, 640
    b += group(tab(214, 'little-wheel', False)+tab(374, 'ladder', True), t=f'translate({x},{y+h-26})')
    b += group(ui.card(w, h), t=f'translate({x},{y})')+ui.title_ribbon(x+w/2, y+10, 440, 'Prize ladder', 60, 92)
    b += text(x+w/2, y+150, 'A film a step,', 40, INK, 600)+text(x+w/2, y+200, 'and the best at the top.', 40, INK, 600)
    b += group(ui.panel(40, 240, w-80, 170), t=f'translate({x},{y})')+ui.fitted('clock', x+w/2-132, y+325, 96)
    b += text(x+w/2-56, y+310, 'A new ladder in', 32, PLUM_L, 500, 'start')+text(x+w/2-56, y+366, '3 h 41 min', 54, INK, 700, 'start')
    b += group(use('moppet-tall', 0, 0, 1.15), t=f'translate({x+w/2},{y+h-46})')+shadow(x+w/2-6, y+h-44, 60, 8, .5)
    return page(b+ui.close_button(x+w-18, y+10)+ui.balances())
