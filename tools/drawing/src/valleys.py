"""What one looks down on where the road has a hole: the land goes on in sheets, each lower, nearer and deeper in colour than the last.

One tile a world, 1024 px wide. Its upper edge lies just below the road; under the tile its lowest row of colours goes on."""
import math
import random

import ground
import scenery
from drawings import haze, use
from palette import *
from shapes import *
from tiles import PERIOD, thrice, tile

HEIGHT = 620
wave = ground.wave


def sheet(top, colour, light=None):
    """everything below a periodic line; its ridge catches the light"""
    line = follow(top, -PERIOD, 2*PERIOD, step=32)+f'V{HEIGHT+9}H{-PERIOD}Z'
    return scenery.lit_ridge(line, colour, light, 4) if light else path(line, colour)


def crowns(y, colour, light, seed, size):
    """a row of tree tops, cut so that it closes over the period"""
    top = wave((10, 1, seed), (6, 3, seed*2)); points = scenery.crowns(lambda x: y+top(x), 0, PERIOD-34*size, seed, size)
    return scenery.forest([(x+k*PERIOD, v) for k in (-1, 0, 1) for x, v in points]+[(2*PERIOD+points[0][0], points[0][1])], colour, light, HEIGHT+9)


def mist(y, colour, opacity, waves=2):
    line = wave((9, waves, waves)); return path(follow(lambda x: y+line(x), -PERIOD, 2*PERIOD, step=32)+f'V{HEIGHT+9}H{-PERIOD}Z', colour, opacity=opacity)


def glints(colour, dark, y0, seed):
    """light on water, the longer the nearer"""
    dice = random.Random(seed); b = ''
    for _ in range(30):
        y = dice.uniform(y0, HEIGHT-14); k = (y-y0)/(HEIGHT-y0); w = 20+50*k
        b += rect(dice.uniform(6, PERIOD-w-6), y, w, 3+k*2, 2, dice.choice(('#FFFBEA', mix(colour, dark, .3))))
    return b


def far(name, x, y, size, towards, k=.34):
    """a drawing with the colour of its sheet in it"""
    return group(haze(use(name), None, towards, k), t=place(x, y, 0, size))


def countryside():
    """a river between two meadows; the ducks of the pond are on an outing"""
    w = COUNTRYSIDE; a, c = mix(w['near'], '#5E8C6A', .16), mix(w['near'], '#5E8C6A', .34); water = w['water']
    far_bank, bank = wave((10, 1, 1), (5, 3, 0)), wave((12, 2, 2), (6, 3, 1)); at = lambda x: 120+bank(x)
    b = sheet(lambda x: 24+far_bank(x), a, w['nearL'])+stitch(follow(lambda x: 44+far_bank(x), -PERIOD, 2*PERIOD, step=32), '#E4EDC4', 2.6, '.7')
    b += thrice(''.join(far(name, x, at(x)+8, size, c) for name, x, size in (('round-bush', 90, .8), ('young-tree', 180, .42), ('round-bush', 420, .66), ('poplar', 610, .36), ('poplar', 648, .3), ('bramble-bush', 850, .7))))
    b += sheet(at, c, mix(w['nearL'], c, .4))+sheet(lambda x: 196+bank(x+300)*.6, mix(water, TEAL_S, .34))+sheet(lambda x: 204+bank(x+300)*.6, water)
    b += glints(water, TEAL_S, 226, 3)
    ducks = far('duck', 330, 304, .62, water, .12)+far('duck', 276, 310, .34, water, .12)+far('duck', 244, 304, .34, water, .12)+far('duck', 212, 311, .34, water, .12)
    lilies = ''.join(far('lily', x, y, s, water, .16) for x, y, s in ((560, 290, .6), (640, 380, .8), (900, 330, .7), (60, 420, .9), (470, 470, 1)))
    return b+thrice(ducks+lilies+far('reeds', 780, 470, .9, water, .14)+far('reeds', 120, 560, 1.1, water, .1))


def city():
    """the quay wall of the canal, and a paper boat without a crew"""
    w = CITY; wall, dark, water = mix(w['mid'], w['soil'][0], .5), mix(w['mid'], w['soil'][2], .56), mix(w['water'], w['mid'], .2)
    b = rect(-PERIOD, 18, 3*PERIOD, HEIGHT, 0, wall)+rect(-PERIOD, 18, 3*PERIOD, 14, 0, mix(w['roadL'], wall, .4))
    for r in range(4):
        for x, width in ground.rep(ground.cuts(90+r, 66, 120), -PERIOD, 2*PERIOD):
            b += rect(x+3, 38+r*34, width-6, 28, 5, mix(wall, dark, ground.hsh(x % PERIOD+r*5, .04, .5)))
    for x in (200, 712):
        for k in (-1, 0, 1): b += path(f'M{x+k*PERIOD-58},180V112a58,58 0 0 1 116,0V180Z', mix(dark, INK, .34))+path(f'M{x+k*PERIOD-58},180V112a58,58 0 0 1 116,0V180h-12V114a46,46 0 0 0 -92,0V180Z', mix(wall, dark, .7))
    b += rect(-PERIOD, 172, 3*PERIOD, HEIGHT, 0, mix(water, TEAL_S, .4))+rect(-PERIOD, 184, 3*PERIOD, HEIGHT, 0, water)+glints(water, TEAL_S, 204, 8)
    boat = path('M-46,0L-60,-26L60,-26L46,0Z', CREAM)+path('M-30,-26L0,-66L30,-26Z', '#FFFBF0')+path('M0,-66L30,-26H0Z', CREAM_S)+path('M46,0L60,-26L0,-26L10,0Z', CREAM_S)
    b += thrice(group(haze(boat+rect(-14, -22, 28, 14, 2, TOMATO_L), None, water, .12), t=place(470, 300, -4, .9))+far('duck', 880, 268, .5, water, .14)+far('duck', 846, 274, .3, water, .14))
    return b


def mountains():
    """split walls, and a white river that falls between them"""
    w = MOUNTAINS; rock = [mix(w['near'], '#6A6079', k) for k in (.12, .26, .4, .54)]
    def wall(points, colour): return path(rounded(points, 6), colour)
    b = sheet(lambda x: 22+wave((12, 1, 0), (5, 3, 2))(x), rock[0], mix(w['nearL'], rock[0], .4)); folds = ''
    for x, s, k in ((96, 1, 0), (96, -1, 0), (470, 1, 1), (470, -1, 1)):
        out = lambda v: x+s*v
        folds += wall([(out(0), 40), (out(96), 78), (out(130), 170), (out(206), 206), (out(222), 330), (out(150), 420), (out(178), HEIGHT), (out(0), HEIGHT)], rock[1])
        folds += wall([(out(0), 130+k*30), (out(64), 150+k*30), (out(92), 260), (out(150), 300), (out(110), 400), (out(130), HEIGHT), (out(0), HEIGHT)], rock[2])
        folds += wall([(out(0), 300), (out(60), 330), (out(76), 450), (out(40), HEIGHT), (out(0), HEIGHT)], rock[3])
    river = lambda x: path(f'M{x+4},18C{x+20},110 {x-34},150 {x},196C{x+34},240 {x+8},300 {x+22},360C{x+40},440 {x+4},500 {x+16},{HEIGHT}H{x+86}C{x+84},520 {x+104},440 {x+84},360C{x+66},290 {x+74},240 {x+48},190C{x+22},150 {x+52},110 {x+40},16Z', '#DDEDF0')
    b += thrice(river(732)+stroke('M756,46C768,120 728,160 758,206M780,300C790,360 800,420 792,480', '#FFFFFF', 5, opacity='.8')+folds)
    b += thrice(far('larch', 96, 84, .3, rock[1])+far('larch', 130, 176, .36, rock[1])+far('dwarf-pine', 520, 86, .4, rock[1])+far('larch', 390, 96, .34, rock[1]))
    return b


def desert():
    """dunes, and at their foot a pool that nobody has told of"""
    w = DESERT; steps = [mix(w['near'], '#A8705A', k) for k in (0, .12, .24, .38)]; b = ''
    for k, (y, ph) in enumerate(((26, 0), (112, 2), (212, 4), (420, 1))):
        line = wave((16, 1, ph), (9, 2, ph*2)); b += sheet(lambda x: y+line(x), steps[k], mix(w['nearL'], steps[k], .4))
        b += stitch(follow(lambda x: y+22+line(x), -PERIOD, 2*PERIOD, step=32), '#FFF3D4', 2.6, '.6')
        if k == 2:
            for x in (230, 760):
                pool = oval(x, 356, 130, 34, mix(w['water'], TEAL_S, .3))+oval(x, 360, 124, 30, w['water'])+rect(x-60, 352, 44, 4, 2, '#FFFBEA')+rect(x+14, 366, 52, 4, 2, '#FFFBEA')
                b += thrice(pool+far('palm', x-70, 342, .5, steps[2], .2)+far('palm', x-34, 338, .38, steps[2], .2)+far('agave', x+104, 346, .4, steps[2], .2))
    return b


def jungle():
    """crown behind crown, mist between"""
    w = JUNGLE; b = ''
    for k, y in enumerate((34, 104, 196, 306, 440)):
        c = mix(w['near'], '#2A7A62', .1+k*.15); b += crowns(y, c, mix(c, w['leafL'], .26), 12+k, .8+k*.22)
        if k < 4: b += mist(y+46, '#F4F6DC', num(.26-k*.05), 2+k % 2)
    return b


def eyes(x, y, size): return ''.join(oval(x+d*size, y, 5*size, 6*size, '#FFE08A')+oval(x+d*size+1, y, 2.4*size, 4*size, INK) for d in (-8, 8))


def autumn_night():
    """a wood at night; it looks back"""
    w = NIGHT; b = ''
    for k, y in enumerate((34, 112, 214, 340, 470)):
        c = mix(mix(w['near'], '#7A4A5E', .2), '#352740', .08+k*.17); b += crowns(y, c, mix(c, '#C9805E', .2), 31+k, .8+k*.2)
        b += thrice(''.join(eyes((x+k*290) % 940+40, y+58+k*8, .8+k*.16) for x in ((120, 610) if k else (400,))))
        if k < 4: b += mist(y+60, '#C08A90', num(.14-k*.02), 2+k % 2)
    return b


def snowy(w, tree, ice, lamps=()):
    """slopes under snow, and a frozen brook"""
    steps = [mix(mix(w['near'], w['nearL'], .4), w['soil'][1], k) for k in (0, .1, .22, .36)]; b = ''
    for k, (y, ph) in enumerate(((28, 0), (118, 2), (222, 4), (400, 1))):
        line = wave((14, 1, ph), (8, 2, ph*2)); trees = ((70, .3), (112, .24), (520, .28), (790, .22)) if k % 2 else ((250, .26), (620, .3), (660, .22), (930, .26))
        if k: b += thrice(''.join(far(tree, (x+k*60) % 960+30, y+line((x+k*60) % 960+30)+12, s*(1+k*.3), steps[k], .3) for x, s in trees))
        b += sheet(lambda x: y+line(x), steps[k], mix(w['nearL'], '#FFFFFF', .3))
        for i in range(len(lamps)*5 if k < 3 else 0):
            x = (i+.5)*PERIOD/(len(lamps)*5)
            b += thrice(circle(x, y+26+line(x)+5*math.sin(i), 9, '#FFE08A', opacity='.22')+circle(x, y+26+line(x)+5*math.sin(i), 3.6, lamps[i % len(lamps)]))
        if k == 2:
            brook = wave((12, 2, 3)); b += sheet(lambda x: 304+brook(x), mix(ice, '#FFFFFF', .5))+sheet(lambda x: 311+brook(x), ice)
            b += thrice(''.join(stroke(f'M{x},{y}l{d},-{e}', '#F4FBFD', 3.4, opacity='.8') for x, y, d, e in ((90, 372, 40, 14), (140, 378, 30, 10), (420, 352, 46, 16), (700, 376, 36, 12), (742, 380, 28, 10), (930, 350, 40, 14))))
    return b


def winter(): return snowy(WINTER, 'spruce', mix(WINTER['water'], WINTER['mid'], .3))


def festive(): return snowy(FESTIVE, 'fir', mix(FESTIVE['water'], FESTIVE['mid'], .3), ('#FFE08A', '#F7A072', '#9BD9C4', '#F6B7B0'))


VALLEYS = {'countryside': countryside, 'city': city, 'mountains': mountains, 'desert': desert, 'jungle': jungle,
    'autumn-night': autumn_night, 'winter': winter, 'festive': festive}


def valley(world):
    """(name, height, svg)"""
    return f'{world}-valley', HEIGHT, tile(HEIGHT, group(VALLEYS[world](), t='translate(0,28)'), f'{world}-valley')
