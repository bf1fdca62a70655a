"""Ladder, days, the VIP road: what rewards stand and lie on."""
import math, random

import boxes, icons
import interface as ui
import tiles
from drawings import use
from palette import *
from pictures import vip
from shapes import *


# ------------------------------------------------------------- the ladder of films
RUNGS = [(0, -96), (10, -296), (20, -496), (30, -696)]      # the middle of each step, from the ground up


def ladder():
    """four steps for four rewards, 560 wide and 880 high; foot at 0,0. It leans a little, and somebody has already been at the top"""
    b = shadow(-10, 2, 300, 18, .8); rail = ''
    for x0, x1, c, cs, cl in ((-232, -150, WOOD, WOOD_S, WOOD_L), (232, 206, WOOD, WOOD_S, WOOD_L)):
        rail += path(f'M{x0-17},0L{x1-14},-846Q{x1},-862 {x1+14},-846L{x0+17},0Z', cs)
        rail += path(f'M{x0-8},0L{x1-7},-850Q{x1+4},-862 {x1+14},-846L{x0+17},0Z', c)+path(f'M{x0+10},0L{x1+8},-850L{x1+14},-846L{x0+17},0Z', cl)
        rail += rect(x0-26, -22, 52, 24, 8, PLUM)+rect(x0-26, -22, 52, 8, 4, PLUM_L)
    for x, y in RUNGS:
        w = 236-(-y)*.055
        b += rect(x-w, y-13, 2*w, 34, 12, WOOD_D)+rect(x-w, y-16, 2*w, 28, 11, WOOD)+rect(x-w+6, y-15, 2*w-12, 7, 3.5, WOOD_L)
        b += ''.join(stroke(f'M{num(x+dx)},{y+4}q18,-3 36,0', WOOD_S, 3) for dx in (-150, -40, 70))
    b += rail
    for x, y in RUNGS:
        for side in -1, 1:
            w = 222+(y*.035 if side > 0 else y*.1)
            b += circle(side*w, y-2, 7, MUSTARD_S)+circle(side*w+1, y-3.5, 5, MUSTARD_L)
    return b


def ladder_board(state):
    """what lies on a step: done, now or ahead; 404 x 168, room for a reward on the left, for words on the right"""
    w, h = 404, 168; face = {'done': '#DCE3CF', 'now': MUSTARD_L, 'ahead': '#F1E2C4'}[state]
    edge = {'done': '#B3BFA3', 'now': MUSTARD_S, 'ahead': CREAM_D}[state]
    b = rect(3, 10, w-6, h, 34, INK, opacity='.24')+rect(0, 0, w, h, 34, edge)+rect(0, 0, w, h-8, 33, CREAM if state != 'now' else MUSTARD)
    b += rect(8, 8, w-16, h-24, 27, face)
    return b+f'<rect x="16" y="16" width="{w-32}" height="{h-40}" rx="20" fill="none" stroke="{mix(face, edge, .75)}" stroke-width="2.6" stroke-dasharray="9 8" stroke-linecap="round"/>'


# ------------------------------------------------------------- seven days
def day(state):
    """card of a day, 212 x 226: ahead, done, or today, which is 7 larger all round; its patch is 184 x 155 at 14,54"""
    w, h, top = 212, 226, 52
    b = rect(2, 8, w-4, h, 30, INK, opacity='.26')
    if state == 'today':
        return b+rect(-7, -7, w+14, h+16, 37, MUSTARD_S)+rect(-7, -7, w+14, h+9, 36, MUSTARD)+rect(7, top, w-14, h-top-7, 24, CREAM)
    b += rect(0, 0, w, h, 30, CREAM_D)+rect(0, 0, w, h-5, 29, CREAM_S if state == 'done' else CREAM)
    if state == 'done':
        b += rect(14, top+2, w-28, h-top-19, 20, '#DCC7A4')
        b += f'<rect x="22" y="{top+10}" width="{w-44}" height="{h-top-35}" rx="14" fill="none" stroke="#C7AE88" stroke-width="2.6" stroke-dasharray="9 8" stroke-linecap="round"/>'
    return b


def day_patch(rarity): return icons.patch(184, 155, 20, rarity)+circle(92, 77, 60, mix(RARITY[rarity][2], '#FFFFFF', .45))


def prize(rarity):
    """card of a thing that was won, 348 x 312: a patch with a disc, and paper for its name"""
    b = rect(2, 9, 344, 312, 34, INK, opacity='.28')+rect(0, 0, 348, 312, 34, CREAM_D)+rect(0, 0, 348, 306, 33, CREAM)
    return b+group(icons.patch(332, 242, 26, rarity), t='translate(8,8)')+circle(174, 129, 96, mix(RARITY[rarity][2], '#FFFFFF', .45))


def hanging(load, cords=18, drop=196):
    """something under its own parachute; the canopy's hem at 0,0"""
    _, hem = boxes.parachute()
    b = ''.join(stroke(f'M{num(x)},{num(y-2)}L{-cords if k < 4 else cords},{drop}', CREAM_S, 5) for k, (x, y) in enumerate(hem))
    return b+use('parachute')+load


def gift_from_above(): return hanging(use('parcel-gift', 0, 356, 2.55))


def parachute_cords():
    """between the canopy, its hem at 0,0, and a box as wide as 190, 300 below"""
    _, hem = boxes.parachute(); b = ''
    for k, (x, y) in enumerate(hem):
        side = -1 if k < 4 else 1; bow = 16+6*abs(k-3.5)
        b += stroke(f'M{num(x)},{num(y-2)}Q{num((x+side*95)/2-side*4)},{num(150+bow)} {side*95},300', CREAM_D if k < 3 else CREAM_S, 4)
    return b


# ------------------------------------------------------------- the VIP road
def gold_band(w):
    """the layer of gold under the road, 262 high; repeats after w"""
    wave = lambda y, a, b, p: lambda x: y+a*math.sin(2*math.pi*x*2/w+p)+b*math.sin(2*math.pi*x*5/w+p)
    top, low = wave(13, 5, 3, 0), wave(250, 5, 3, 1)
    d = follow(top, -4, w+4, step=16)+follow(low, -4, w+4, step=16, start='L', back=True)+'Z'
    i = path(follow(lambda x: low(x)-26, -4, w+4, step=16)+f'L{w+4},290H-4Z', MUSTARD_S)
    i += path(follow(top, -4, w+4, step=16)+follow(lambda x: top(x)+9, -4, w+4, step=16, start='L', back=True)+'Z', MUSTARD_L)
    dice = random.Random(3)
    for _ in range(w//32):
        x, y = dice.uniform(14, w-14), dice.uniform(26, 218)
        i += oval(x, y, dice.uniform(5, 12), dice.uniform(3.5, 7), dice.choice(['#FFDB7D', '#DE8F2E', '#FFE7A8']))
    return path(d, '#F2B33A')+clip(d, i)


def vip_ground():
    """road, gold and deep soil of the VIP road in one layer, 1024 x 590; repeats. Its upper edge lies at y 490, the wheels at y 540"""
    w = tiles.PERIOD; top, front, _ = (svg for _, _, svg in tiles.ground_pieces('countryside')); soil = WORLDS['countryside']['soil']
    b = rect(-4, 60, w+8, 540, 0, soil[3])+group(front, t='translate(0,84)')
    b += group(gold_band(w), t='translate(0,124)')
    deep = lambda x: 498+9*math.sin(2*math.pi*x*2/w)+5*math.sin(2*math.pi*x*5/w)
    b += path(follow(deep, -4, w+4, step=16)+f'V600H-4Z', '#6C423F'); dice = random.Random(8)
    for _ in range(24):
        x, y = dice.uniform(16, w-16), dice.uniform(404, 574); q = dice.uniform(5, 13)
        b += oval(x, y, q*1.3, q*.8, dice.choice(['#8C5A50', '#8C5A50', '#5F3A39']))
    return b+top


def column_light(h, r=48, colour='#FFF6DC'):
    """light on the current column, 308 wide"""
    return rect(0, 0, 308, h, r, colour, opacity='.5')+rect(14, 0, 280, h, r-4, colour, opacity='.5')


def vip_slots():
    """{name: empty board for a reward, 232 x 204}; free ones stand above the road, VIP ones lie in the gold"""
    names = {'free-done': ('free', 'done'), 'free-claim': ('free', 'claim'), 'free-ahead': ('free', 'lock'), 'vip-claim': ('vip', 'wait'), 'vip-ahead': ('vip', 'lock')}
    return {name: vip.slot_ground(*look) for name, look in names.items()}


def pass_card(side):
    """a card of the pass, 232 x 300; its back has the berry, its front room for a reward"""
    w, h = 232, 300
    b = rect(3, 9, w-6, h, 30, INK, opacity='.3')+rect(0, 0, w, h, 30, MUSTARD_S)+rect(0, 0, w, h-7, 29, MUSTARD)
    if side == 'free': b = b.replace(MUSTARD_S, CREAM_D).replace(MUSTARD, CREAM)
    inner = round_rect(11, 11, w-22, h-29, 20); face, ray = {'back': (PLUM, PLUM_L), 'free': ('#F1E2C4', '#F8EED9'), 'vip': ('#7F5886', '#8E6796')}[side]
    b += path(inner, face)
    if side == 'back':
        b += clip(inner, ''.join(circle(x, y, 15, PLUM_L)+circle(x, y, 9, PLUM) for r, y in enumerate(range(14, 300, 24)) for x in range(4+(12 if r % 2 else 0), 240, 24)))
        b += circle(w/2, h/2-4, 58, MUSTARD_S)+circle(w/2, h/2-7, 58, MUSTARD)+circle(w/2, h/2-7, 47, CREAM)
        return b+vip.van.berry(w/2, h/2-13, 2.4)
    rays = ''.join(path(f'M0,0L{num(300*math.cos(a))},{num(300*math.sin(a))}L{num(300*math.cos(a+.24))},{num(300*math.sin(a+.24))}Z', ray) for a in (k*math.pi/6.5 for k in range(13)))
    return b+clip(inner, group(rays, t=f'translate({w/2},{h/2-30})'))


def pass_panel():
    """ground of the pass panel: plum cloth with a golden hem"""
    b = rect(4, 16, 232, 240, 46, INK, opacity='.3')+rect(0, 0, 240, 240, 46, '#C97A2C')+rect(0, 0, 240, 232, 45, MUSTARD)+clip(round_rect(0, 0, 240, 232, 45), rect(0, 0, 240, 6, 0, MUSTARD_L))
    b += rect(14, 14, 212, 204, 34, '#6A4872')
    return b+f'<rect x="26" y="26" width="188" height="180" rx="24" fill="none" stroke="{MUSTARD_L}" stroke-width="3" stroke-dasharray="11 9" stroke-linecap="round" opacity=".8"/>'
