"""What the names of the courses promise: two or three things for each, beside its road. assets/worlds.json says which stand where.

Most are put together from drawings that are there; those below are the rest. Origin: the foot."""
import math

import plants
from drawings import *
from palette import *
from roadside import METAL, METAL_L, METAL_S, board, posts
from shapes import *

EARTH = ('#A9704E', '#935C48', '#BE8458')
RED = (TOMATO, TOMATO_S, TOMATO_L)


def eyes(x, y, gap=9, r=3): return ''.join(circle(x+k*gap, y, r, INK)+circle(x+k*gap+1, y-1, r*.36, '#FFFFFF') for k in (-1, 1))


# ------------------------------------------------------------- countryside
def molehill():
    """its owner waits for the post; 130 wide, 92 high"""
    mole = path('M-22,0C-24,-34 -14,-46 0,-46C14,-46 24,-34 22,0Z', '#7C6675')+path('M4,-44C16,-40 23,-28 22,0H12C16,-20 12,-36 4,-44Z', '#9A8391')
    mole += oval(3, -27, 9, 6, '#E3A08E')+circle(3, -31, 4, '#C96F6C')+eyes(1, -37, 10, 2.4)+''.join(oval(x, -6, 7, 5, '#E3A08E') for x in (-19, 20))
    mole += path('M-20,-40C-14,-56 16,-56 21,-40Z', TEAL)+path('M10,-42H34C32,-37 22,-37 10,-38Z', TEAL_S)
    hill = 'M-66,4C-52,-6 -44,-30 -24,-36C-8,-40 12,-40 26,-34C44,-28 50,-4 66,4Z'
    b = group(mole, t='translate(0,-28)')+solid(hill, *EARTH, 12, 4, 70, 12)
    for x, y, s in ((-40, -8, 5), (-14, -20, 6), (12, -10, 5), (34, -14, 6), (0, -30, 4)): b += oval(x, y, s*1.3, s*.8, EARTH[1])
    return group(b, 'molehill')


def apple_crates():
    """picked this morning; 150 wide, 124 high"""
    def crate(x, y, seed):
        b = ''.join(circle(x-30+k*15, y-42-(k*7+seed) % 5, 10.5, (TOMATO, TOMATO_L, LEAF_L)[(k+seed) % 3])+stroke(f'M{x-30+k*15},{y-52}q1,-5 4,-7', WOOD_D, 2.4) for k in range(5))
        for k in range(3): b += rect(x-40, y-40+k*14, 80, 12, 3, WOOD_S)+rect(x-40, y-40+k*14, 80, 8.5, 3, WOOD)
        return b+rect(x-40, y-42, 8, 43, 2, WOOD_L)+rect(x+32, y-42, 8, 43, 2, WOOD_L)
    ladder = ''.join(stroke(f'M{x},0L{x+22},-132', WOOD_S, 7) for x in (44, 78))+''.join(stroke(f'M{46+y*.166:.1f},{-y}H{76+y*.166:.1f}', WOOD, 6) for y in (26, 54, 82, 110))
    return group(ladder+crate(-18, -42, 1)+crate(-30, 0, 0)+crate(54, 0, 3), 'apple-crates')


def duck_family():
    """one behind the other, and the last one knows a short cut; 220 wide, 56 high"""
    return group(use('duck', 66, 0, 1.25)+use('duck', 6, 0, .64)+use('duck', -30, 0, .6)+use('duck', -66, 0, .62)+use('duck', -106, 0, .6, sx=-.6), 'duck-family')


# ------------------------------------------------------------- city
def barrel_organ():
    """it knows one waltz; 130 wide, 150 high"""
    b = stroke('M52,-70L74,-60V-48', METAL_S, 6)+circle(74, -46, 6, WOOD_S)
    box = 'M-52,-108H48C52,-108 54,-106 54,-102V-38H-58V-102C-58,-106 -56,-108 -52,-108Z'
    pipes = ''.join(rect(-40+k*16, -96+abs(k-2)*6, 11, 44-abs(k-2)*6, 5, MUSTARD)+rect(-34+k*16, -94+abs(k-2)*6, 4, 40-abs(k-2)*6, 2, MUSTARD_L)+rect(-38+k*16, -62, 7, 5, 2, INK) for k in range(5))
    b += solid(box, TEAL, TEAL_S, None, 12, 5, inside=rect(-46, -100, 90, 54, 6, PLUM)+pipes)+rect(-62, -112, 120, 9, 4, MUSTARD_S)+rect(-62, -112, 120, 5, 2.5, MUSTARD_L)
    b += rect(-64, -42, 126, 10, 4, WOOD)+''.join(circle(x, -18, 19, WOOD_D)+circle(x, -18, 13, TOMATO_S)+circle(x, -18, 5, MUSTARD) for x in (-32, 30))
    return group(b+use('top-moppet', -6, -110, .8)+stroke('M-70,-128v-20l12,-4v20', PLUM, 3.4)+oval(-74, -127, 5, 4, PLUM)+oval(-62, -131, 5, 4, PLUM), 'barrel-organ')


def taxi_rank():
    """all free, none of them moves; 330 wide, 130 high"""
    return group(use('top-taxi', -110, 0, 1.5)+use('top-taxi', 14, 0, 1.5)+use('top-taxi', 128, 0, 1.5)+use('top-traffic-cone', 196, 0, .8), 'taxi-rank')


def chimneys():
    """three pots, and one lodger; 130 wide, 190 high"""
    body = 'M-52,2V-84H52V2Z'; bricks = ''.join(rect(-62+(r % 2)*14+k*28, -80+r*14, 25, 11, 2, ('#B98276', '#A8736C', '#C79182')[(k+r*2) % 3]) for r in range(6) for k in range(5))
    b = ''.join(solid(f'M{x-13},-90L{x-10},{-90-h}H{x+10}L{x+13},-90Z', '#C98468', '#A5644F', '#E0A386', 6, 2, 18, 4)+rect(x-13, -96-h, 26, 8, 4, '#A5644F') for x, h in ((-32, 34), (2, 48), (35, 30)))
    b += use('top-owl', 2, -142, .7)+path('M-38,-132C-52,-146 -30,-152 -42,-168C-24,-156 -38,-146 -26,-132Z', '#E9E2E6')
    return group(b+solid(body, '#9C6B66', '#7E5559', None, 12, 4, inside=bricks)+rect(-60, -94, 120, 13, 5, '#8D7475')+rect(-60, -94, 120, 6, 3, '#B9ACB2'), 'chimneys')


def flag_pole():
    """for the parade; 150 wide, 250 high"""
    b = rect(-5, -244, 10, 246, 5, CREAM_D)+rect(-1, -244, 6, 246, 3, CREAM)+circle(0, -248, 9, MUSTARD)+circle(2, -250, 4, MUSTARD_L)
    flag = 'M5,-236C40,-252 62,-220 104,-236V-172C62,-156 40,-188 5,-172Z'
    b += path(flag, TOMATO)+clip(flag, rect(0, -220, 120, 16, 0, CREAM)+rect(0, -188, 120, 16, 0, CREAM)+path('M60,-260H120V-150H70Z', INK, opacity='.08'))
    b += ''.join(path(f'M{x},{y}l16,3l-10,15Z', c) for x, y, c in ((-58, -84, TEAL), (-40, -94, MUSTARD), (-22, -102, PINK)))+stroke('M-62,-84C-44,-90 -20,-102 -2,-120', PLUM, 2.6)
    return group(b+path('M-24,4C-22,-12 22,-12 24,4Z', METAL_S), 'flag-pole')


# ------------------------------------------------------------- mountains
def hairpin():
    """a road sign that has been round the bend itself; 90 wide, 140 high"""
    sign = rounded([(0, -52), (50, 34), (-50, 34)], 10)
    b = posts([0], 90, 9)+group(path(sign, TOMATO_S, transform='translate(0,3)')+path(sign, TOMATO)+path(sign, CREAM, transform='translate(0,3) scale(.76)')+stroke('M-12,22C-14,2 22,8 16,-6C12,-16 -4,-8 -2,-22', INK, 7)+path('M-11,-18L-2,-34L8,-19Z', INK), t='translate(0,-92) rotate(-6)')
    return group(b, 'hairpin')


def cabin():
    """a cabin of the cable car, having its lunch break; 140 wide, 168 high"""
    body = 'M-58,-18V-92C-58,-106 -50,-112 -38,-112H38C50,-112 58,-106 58,-92V-18C58,-8 52,-4 44,-4H-44C-52,-4 -58,-8 -58,-18Z'
    win = ''.join(rect(x, -96, 34, 38, 7, '#9FCBD6')+path(f'M{x+14},-96h12l-14,38h-10Z', '#D5ECEC') for x in (-49, -6))+rect(36, -96, 34, 38, 7, '#9FCBD6')
    b = stroke('M0,-112V-146', METAL_S, 8)+stroke('M-26,-150H26', METAL_S, 9)+circle(-20, -150, 8, METAL)+circle(20, -150, 8, METAL)+rect(-22, -118, 44, 9, 4, METAL_S)
    return group(b+solid(body, *RED, 14, 5, 92, 8, win+rect(-70, -44, 140, 9, 0, CREAM))+use('top-teacup', 36, -52, .42)+rect(-48, -6, 96, 8, 4, PLUM), 'cabin')


def summit_flag():
    """the top, says the flag; there is another one behind it; 120 wide, 170 high"""
    b = stroke('M2,-50L8,-160', WOOD_S, 7)+path('M9,-158C32,-170 44,-146 72,-156L66,-112C44,-104 32,-126 6,-114Z', TEAL)+path('M7,-130C32,-142 44,-118 68,-128L66,-112C44,-104 32,-126 6,-114Z', TEAL_S)
    return group(b+use('cairn', 0, 0, 1.3), 'summit-flag')


# ------------------------------------------------------------- desert
def camel():
    """it carries two postcards and its head high; 190 wide, 180 high"""
    c, cs, cl = '#D9A066', '#B67C4C', '#F0C48E'
    b = ''.join(path(f'M{x-8},-66L{x-5},0H{x+8}L{x+10},-66Z', k)+rect(x-7, -6, 17, 8, 4, WOOD_D) for x, k in ((-50, cs), (26, cs), (-32, c), (44, c)))
    d = 'M-70,-74C-72,-98 -54,-104 -44,-112C-36,-132 -20,-134 -14,-114C-6,-104 2,-104 6,-114C14,-134 30,-132 36,-110C44,-94 56,-90 62,-104C68,-124 66,-142 74,-154C82,-166 104,-164 116,-154C122,-148 118,-138 106,-138C96,-138 92,-134 90,-122C88,-92 76,-62 44,-56C10,-50 -62,-44 -70,-74Z'
    b += stroke('M-68,-84C-82,-78 -80,-60 -84,-52', cs, 6)+solid(d, c, cs, cl, 10, 5, 150, 14)
    b += path('M-20,-112C-6,-104 0,-104 10,-112L16,-64C2,-58 -18,-58 -26,-64Z', TEAL)+stitch('M-20,-104L-23,-66M10,-104L13,-66', CREAM, 2.4)+rect(-16, -94, 26, 18, 2, CREAM)+rect(1, -91, 6, 6, 1, TOMATO)
    b += stroke('M90,-150q5,3 9,0', INK, 3)+stroke('M106,-145q5,0 7,-3', cs, 2.6)+path('M80,-160L76,-172L88,-164Z', cs)
    return group(b, 'camel')


def sandcastle():
    """built by somebody who had time; 150 wide, 130 high"""
    c = ('#E9C48A', '#C99A60', '#FBE0AE')
    tower = lambda x, w, h: solid(f'M{x-w},2L{x-w*.8:.1f},{-h}h{w*.4:.1f}v8h{w*.4:.1f}v-8h{w*.4:.1f}v8h{w*.2:.1f}v-8h{w*.2:.1f}L{x+w},2Z', *c, w*.3, 3, w*1.4, 5)
    b = tower(-44, 26, 66)+tower(46, 25, 58)+tower(2, 34, 92)+path('M-10,2V-22a12,12 0 0 1 24,0V2Z', '#A8744A')
    b += stroke('M2,-92V-124', WOOD_S, 3.4)+path('M3,-124L28,-115L3,-106Z', TOMATO)+''.join(rect(x, y, 7, 11, 3.5, '#A8744A') for x, y in ((-48, -44), (42, -38), (-2, -66)))
    pail = solid('M-17,-32H17L12,0H-12Z', TEAL, TEAL_S, TEAL_L, 6, 2, 24, 4)+stroke('M-16,-32C-14,-50 14,-50 16,-32', CREAM_D, 3)
    return group(b+group(pail, t='translate(92,0) rotate(14)'), 'sandcastle')


# ------------------------------------------------------------- jungle
def frog():
    """on its toadstool; it has waited all day for somebody to jump with; 100 wide, 112 high"""
    g, gs, gl = '#7FBC58', '#4F8F50', '#A8D878'
    stool = solid('M-12,2C-10,-20 -10,-30 -12,-40H14C12,-30 12,-20 14,2Z', CREAM, CREAM_D, None, 7, 2)+solid('M-50,-36C-46,-66 46,-66 52,-36C40,-28 -40,-28 -50,-36Z', *RED, 12, 3, 70, 10)
    stool += ''.join(oval(x, y, r, r*.6, CREAM) for x, y, r in ((-26, -46, 8), (8, -52, 7), (32, -44, 6)))
    b = solid('M-32,0C-38,-24 -20,-46 2,-46C24,-46 38,-24 32,0Z', g, gs, gl, 8, 3, 44, 10)+oval(2, -10, 17, 11, '#DCEBA8')
    b += ''.join(circle(x, -46, 9, g)+circle(x, -47, 6.4, '#FFFDF0')+circle(x+1.6, -47, 3.4, INK) for x in (-10, 14))+stroke('M-12,-30C-4,-24 8,-24 16,-30', gs, 3)
    b += ''.join(oval(x, -1, 12, 5, gs) for x in (-26, 28))
    return group(stool+group(b, t='translate(0,-50) scale(.9)'), 'frog')


def dandy():
    """a thousand years of good taste; 130 wide, 240 high"""
    return group(use('stone-moppet', 0, 0, 1.1)+use('top-top-hat', 2, -142, 1.3)+stroke('M70,2V-74C70,-92 94,-92 94,-76', WOOD_D, 8)+path('M-14,-46L-28,-56V-34ZM-6,-46L10,-56V-34Z', TOMATO)+circle(-10, -45, 5, TOMATO_S), 'dandy')


# ------------------------------------------------------------- autumn night
def ghost():
    """it says boo, but kindly; 100 wide, 150 high"""
    d = 'M-40,-14C-46,-70 -40,-132 2,-132C44,-132 48,-70 42,-14C36,-2 28,-18 20,-10C12,-2 6,-18 -2,-10C-10,-2 -16,-18 -24,-10C-32,-2 -38,-6 -40,-14Z'
    b = circle(0, -70, 84, '#E9DDF2', opacity='.12')+solid(d, '#EEE6F4', '#C6B6D6', '#FFFFFF', 10, 3, 60, 8)+eyes(6, -92, 12, 5)+oval(6, -72, 6, 8, '#7D6E9C')
    b += oval(-12, -80, 6, 4, PINK, opacity='.7')+oval(26, -80, 6, 4, PINK, opacity='.7')
    return group(b+group(rect(-15, -10, 30, 20, 2, CREAM)+stroke('M-14,-9L0,3L14,-9', CREAM_D, 2.4), t='translate(40,-44) rotate(12)'), 'ghost')


# ------------------------------------------------------------- winter
def snow_slide():
    """the sign is right; half of it has been right already; 130 wide, 130 high"""
    sign = rounded([(0, -50), (48, 32), (-48, 32)], 10)
    b = posts([0], 80, 9)+group(path(sign, MUSTARD_S, transform='translate(0,3)')+path(sign, MUSTARD)+path('M-26,22L-6,-16L30,22Z', PLUM)+circle(14, -2, 7, SNOW)+circle(24, 10, 5, SNOW), t='translate(0,-84) rotate(9)')
    snow = 'M-66,4C-60,-22 -40,-18 -30,-38C-18,-54 4,-44 12,-30C26,-40 40,-24 44,-12C56,-14 62,-4 66,4Z'
    return group(b+solid(snow, SNOW, SNOW_S, SNOW_L, 9, 5, 90, 8), 'snow-slide')


def ice_fisher():
    """a walrus? No, a postman on his day off; 150 wide, 150 high"""
    rod = stroke('M14,-52L70,-118', WOOD, 4)+stroke('M70,-118V-6', '#EAF2F6', 2)
    return group(rod+use('snow-moppet', -22, 0, .9)+oval(70, 0, 30, 7, '#8FB4CF')+oval(71, 1, 25, 5, '#5E87A8')+use('fish-a', 70, -26, .5, r=-80), 'ice-fisher')


# ------------------------------------------------------------- festive
def candy_cane():
    """somebody has licked it; 80 wide, 190 high"""
    line = 'M-16,0V-132C-16,-176 44,-176 44,-136'; b = stroke(line, CREAM_S, 25)+stroke(line, '#FFFDF6', 20)
    b += f'<path d="{line}" fill="none" stroke="{TOMATO}" stroke-width="20" stroke-dasharray="15 17"/>'+stroke('M-11,-8V-130C-11,-166 34,-168 38,-142', '#FFFFFF', 3.4, opacity='.7')
    bow = path('M0,0C-14,-18 -34,-16 -32,0C-34,14 -14,14 0,0C14,-18 34,-16 32,0C34,14 14,14 0,0Z', TEAL)+circle(0, 0, 7, TEAL_S)
    return group(b+group(bow, t='translate(-16,-74)')+path('M-44,4C-40,-12 8,-12 14,4Z', SNOW), 'candy-cane')


OF_WORLD = {
    'countryside': (molehill, apple_crates, duck_family), 'city': (barrel_organ, taxi_rank, chimneys, flag_pole), 'mountains': (hairpin, cabin, summit_flag),
    'desert': (camel, sandcastle), 'jungle': (frog, dandy), 'autumn-night': (ghost,), 'winter': (snow_slide, ice_fisher), 'festive': (candy_cane,)}


def drawings(): return ''.join(thing() for things in OF_WORLD.values() for thing in things)
