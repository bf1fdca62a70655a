"""The campaign map: eight worlds on one long quilt, cut into pieces of 1340.

A chapter is a blanket with its own cloth. Its first level stands 150 from its left edge, the next ones 220 further each,
and where it ends, a thick thread sews it to the next, under the chapter's box at 1262. Every piece shows the seam
at its end and the first strip of the next blanket, so pieces simply lie side by side."""
import math, random

import scenery
from drawings import elements, haze, measure, use
from palette import *
from shapes import *

WIDE = 1340                     # from chapter to chapter
X0, X1 = -120, WIDE+180         # what a blanket is drawn for


def seam(y): return 1250+30*math.sin(y/105+.6)+(y-560)*.06


def wave(base, high, turns, ph, more=.35):
    """a ridge that comes back after a chapter"""
    k = 2*math.pi/WIDE
    return lambda x: base+high*math.sin(k*turns*x+ph)+high*more*math.sin(k*(2*turns+1)*x+ph*1.7)


ROWS = [wave(246, 16, 1, .4), wave(322, 20, 1, 2.1), wave(424, 22, 1, 3.9), wave(560, 18, 1, .9), wave(716, 18, 1, 2.6), wave(892, 13, 1, 4.4)]


def shades(colours, light, deep, thread):
    """cloth for the six rows from far to near: base, two lighter ones, one darker, the thread"""
    return [(c, mix(c, light, .22), mix(c, light, .46), mix(c, deep, .1), mix(thread, c, .3-.05*r)) for r, c in enumerate(colours)]


GREEN = [('#A8CFBC', '#B4D6BF', '#C3DDBA', '#9CC7B5', '#E4EFD8'), ('#A0C99A', '#AED09C', '#C0D79C', '#94C194', '#EDF3D2'), ('#A9CE8A', '#B5D48E', '#C7DB94', '#9EC784', '#F0F5D4'),
         ('#A4CB78', '#AFD07C', '#C0D784', '#99C372', '#EEF4CC'), ('#9CC467', '#A7CA6B', '#B7D172', '#91BC61', '#E8F0BC'), ('#8DB856', '#97BF5B', '#8DB856', '#85B052', '#DDE9A8')]
SAND = [('#EACDAA', '#F0D7B4', '#F5E0BD', '#E3C29F', '#FBF0D8'), ('#EBC99B', '#F0D3A6', '#F6DFB3', '#E3BE90', '#FCF0D4'), ('#EFCF9B', '#F3D7A6', '#F8E3B8', '#E8C590', '#FEF4DA'),
        ('#EFCB8E', '#F2D299', '#F7DEAC', '#E7C083', '#FEF2D2'), ('#EAC17C', '#EEC987', '#F3D69A', '#E2B671', '#FBEBC4'), ('#DFB26A', '#E4BA73', '#DFB26A', '#D7A962', '#F3DEAE')]
CLOTH = {
    'countryside': GREEN, 'desert': SAND,
    'city': shades(['#BFCBD0', '#C9CCC8', '#D2CBBE', '#D3C6B3', '#C9BAA8', '#BBAB9C'], '#F4E6CC', '#6E7F94', '#FFFDF4'),
    'mountains': shades(['#A9C0D4', '#A2C0C6', '#9CC1B2', '#94BC9C', '#88B087', '#7AA276'], '#DCEBD2', '#3E6A84', '#F4FAF0'),
    'jungle': shades(['#A4D6C0', '#8BCBA8', '#78C092', '#66B37F', '#57A56E', '#48965F'], '#CFE58A', '#1F5F52', '#E2F5CC'),
    'autumn-night': shades(['#6A6394', '#75608C', '#835D7E', '#8E5E6C', '#96625A', '#8A5849'], '#E0A060', '#35274E', '#F4D9B0'),
    'winter': shades(['#C6D7E7', '#D2DFEB', '#DDE7EF', '#E6EDF3', '#ECF1F6', '#E4EBF2'], '#FFFFFF', '#6C98BE', '#FFFFFF'),
    'festive': shades(['#8DA3C6', '#98ACD0', '#A6B7DA', '#B3C2E3', '#BFCCE9', '#B1BFDF'], '#E9ECF8', '#4D5F96', '#FFF3D4')}

# how the patches of each row are woven
WEAVES = {
    'countryside': [('', 'rows', '', 'furrow'), ('furrow', 'ticks', '', 'rows', 'dots'), ('', '', 'furrow', 'dots'), ('', '', 'rows', ''), ('', 'ticks', '', 'dots'), ('',)],
    'city': [('', 'bricks'), ('bricks', 'furrow', ''), ('bricks', '', 'dots'), ('', 'bricks', ''), ('bricks', 'rows', ''), ('',)],
    'mountains': [('', 'ticks'), ('ticks', '', 'furrow'), ('', 'ticks', ''), ('', 'ticks', 'rows'), ('ticks', '', 'dots'), ('',)],
    'desert': [('', 'rows', 'furrow'), ('rows', 'furrow', ''), ('', 'rows', ''), ('', 'dots', 'rows'), ('rows', '', 'dots'), ('',)],
    'jungle': [('', 'ticks'), ('ticks', 'dots', ''), ('', 'ticks', ''), ('dots', '', 'ticks'), ('ticks', '', ''), ('',)],
    'autumn-night': [('', 'furrow'), ('furrow', 'dots', ''), ('', 'furrow', ''), ('dots', '', 'furrow'), ('', 'ticks', 'dots'), ('',)],
    'winter': [('', 'dots'), ('dots', '', 'ticks'), ('', 'dots', ''), ('', '', 'rows'), ('dots', '', ''), ('',)],
    'festive': [('', 'dots'), ('ticks', 'dots', ''), ('', 'rows', 'dots'), ('', 'dots', ''), ('ticks', '', 'dots'), ('',)]}


# one patch in six is cut from another cloth: parks, clover, clay
RARE = {'countryside': '#DADBA4', 'city': '#9DBC8E', 'mountains': '#C7D3A6', 'desert': '#E0AF8C', 'jungle': '#B6D67A', 'autumn-night': '#B27A50', 'winter': '#CBE2EA', 'festive': '#D3BFD8'}


def row_of_patches(r, hill, cloth, dice, kinds, rare, seen):
    a, b, light, deep, thread = cloth; x = X0-200; seams = []; patches = []; last = None
    while x < X1+300:
        seams.append((x, x+dice.uniform(-34, 34)+(30 if r % 2 else -30))); x += dice.uniform(170, 260)
    for left, right in zip(seams, seams[1:]):
        c = dice.choice([q for q in (a, b, light) if q != last]); last = c; kind = dice.choice(kinds)
        if r < 5 and dice.random() < .16: c = mix(rare, a, .5-.08*r); kind = 'ticks' if kind == 'bricks' else kind
        if max(right) < seen[0] or min(left) > seen[1]: kind = ''
        patches.append((c, kind, mix(c, deep if c != light else b, .55 if kind in ('furrow', 'rows', 'bricks') else .9)))
    depth = (130, 150, 190, 215, 230)[r] if r < 5 else None
    return scenery.quilt(hill, ROWS[r], ROWS[r](0)+depth if depth else 1120, seams, patches, thread, 2.8 if r else 2.2)


# ------------------------------------------------------------- what stands in each chapter; three things are its landmarks
def at(row, *things, dy=6):
    """name, x, scale; on the ridge of a row"""
    return ''.join(use(name, x, ROWS[row](x)+dy, s) for name, x, s in things)


def pond(x, y, water='#B9E0DB', shade='#9CCFCF', bank='#6F9F5C', life='', wide=1):
    d = smooth([(-170, 4), (-120, -34), (-30, -42), (70, -36), (160, -14), (176, 16), (100, 40), (0, 46), (-110, 36)])
    i = path(d, shade, transform='translate(0,-64)')
    i += ''.join(rect(a, b, w, 4.5, 2.2, '#FFF8E0') for a, b, w in ((-70, 10, 46), (20, 24, 60), (60, -2, 34), (-130, 0, 26), (-20, -16, 40)))
    return group(path(d, bank, transform='translate(0,-7)')+path(d, water)+clip(d, i)+life, t=place(x, y, 0, 1, wide))


def duck_pond(x, y):
    return pond(x, y, life=use('lily', -70, 22, .8)+use('lily', 96, 18, .66)+use('duck', 10, 6, .92)+use('duck', -34, 8, .5)+use('duck', -60, 10, .5)+use('reeds', 150, 6, .52))


def scattered(names, spots):
    """small things of the front meadow"""
    dice = random.Random(5)
    return ''.join(use(dice.choice(names), x, y, dice.uniform(.8, 1.1)) for x, y in spots)


FRONT = ((90, 1010), (150, 966), (300, 1034), (360, 980), (470, 1050), (560, 990), (660, 1030), (760, 966), (860, 1046), (940, 990), (1040, 1036), (1120, 972))


def countryside():
    """mill, crooked house, duck pond"""
    yield 0, at(0, ('poplar-far', 150, .3), ('young-tree-far', 178, .34), ('crooked-house-far', 500, .7), ('poplar-far', 544, .32), ('young-tree-far', 1010, .36), ('young-tree-far', 1036, .28))
    yield 1, at(1, ('cottage-far', 80, 1), ('young-tree-mid', 30, .5), ('poplar-mid', 134, .46), ('young-tree-mid', 330, .52), ('mill', 840, 1), ('young-tree-mid', 912, .46),
                ('poplar-mid', 680, .4))+use('mill-sails', 840, ROWS[1](840)-83, 1)
    yield 2, at(2, ('young-tree-mid', 240, .78), ('round-bush-mid', 290, .7), ('cottage', 560, 1.1), ('poplar-mid', 620, .6), ('round-bush-mid', 510, .6), ('young-tree-mid', 1110, .7))
    yield 3, at(3, ('poplar', 36, .66), ('round-bush', 80, .62))
    yield 4, duck_pond(760, 820)
    yield 5, (at(5, ('round-bush', 250, .9), ('bramble-bush', 330, .9))+scenery.fence_line(lambda x: ROWS[5](x)+8, 420, 1040, 40)+at(5, ('young-tree', 1080, .74), ('round-bush', 1130, .8))
              + scattered(['flower-white', 'flower-pink', 'flower-red', 'grass-tuft', 'grass-tuft-small'], FRONT))


def city():
    """a street of tall houses, the tug on its canal, the flower market"""
    yield 0, at(0, *((f'th-{k}', x, s) for k, x, s in ((2, 130, .2), (4, 170, .24), (1, 212, .22), (5, 248, .2), (3, 760, .22), (2, 800, .26), (4, 846, .22), (1, 1080, .2), (3, 1112, .22))))
    yield 1, at(1, ('th-3', 420, .42), ('th-1', 478, .46), ('th-4', 544, .46), ('th-5', 600, .42), ('street-tree', 366, .28), ('street-tree', 648, .3), ('street-tree', 1000, .3), ('th-2', 60, .36))
    yield 2, at(2, ('street-tree', 70, .42), ('box-tree', 124, .5), ('quay-lamp', 820, .55), ('street-tree', 900, .46), ('letterbox', 980, .5))
    yield 3, at(3, ('ball-tree', 40, .6))
    bank = '#9A8E8C'
    yield 4, pond(690, 826, '#A9CFD6', '#8FBAC6', bank, use('tug', 16, 16, .58)+use('duck', -96, 10, .6)+use('duck', 118, 22, .5), 1.5)
    yield 5, (at(5, ('ball-tree', 60, .8), ('flower-cart', 190, .9), ('cafe-table', 1020, .86), ('tulip-box', 1120, .8), dy=12)
              + scattered(['grass-tuft-small'], FRONT[::2]))


def mountains():
    """the white summit, the alpine hut, the goat that delivers itself"""
    peak = lambda x, h, w, c, s: (path(f'M{x-w},300L{x-w*.3},{300-h*.72}L{x},{300-h}L{x+w*.34},{300-h*.62}L{x+w},300Z', c)+path(f'M{x},{300-h}L{x+w*.34},{300-h*.62}L{x+w},300H{x+w*.2}L{x-w*.06},{300-h*.5}Z', s)
        + path(f'M{x-w*.17},{300-h*.84}L{x},{300-h}L{x+w*.2},{300-h*.78}L{x+w*.1},{300-h*.7}L{x+w*.01},{300-h*.78}L{x-w*.07},{300-h*.69}Z', '#FFFFFF'))
    yield -1, peak(250, 150, 170, '#8FA8C6', '#AFC3D8')+peak(800, 214, 250, '#869FC0', '#A9BDD6')+peak(1040, 150, 170, '#93ABC8', '#B3C6DA')+peak(500, 120, 150, '#98B0CB', '#B8CADC')
    yield 0, at(0, ('larch', 120, .22), ('larch', 146, .28), ('larch', 410, .24), ('larch', 1120, .26))
    yield 1, at(1, ('chalet', 560, .6), ('larch', 480, .38), ('larch', 646, .42), ('larch', 680, .34), ('larch', 60, .4), ('larch', 1010, .38))
    yield 2, at(2, ('larch', 210, .56), ('larch', 256, .44), ('boulder', 900, .6), ('dwarf-pine', 1110, .6), ('way-mark', 320, .6))
    yield 3, at(3, ('dwarf-pine', 50, .74))
    yield 4, at(4, ('boulder', 740, 1.2), dy=118)+use('goat', 740, ROWS[4](740)+66, .95)+pond(330, 836, '#A8D2E2', '#8CBFD4', '#678A66', use('duck', 60, 8, .6), .9)
    yield 5, (at(5, ('alpine-roses', 90, .95), ('milk-cans', 560, .9), ('trough', 900, .9), ('cairn', 1010, .95), ('larch', 1110, .62), dy=10)
              + scattered(['star-flower', 'blue-bell', 'grass-tuft-small'], FRONT))


def desert():
    """table mountains, the clay town, the oasis"""
    yield 0, at(0, ('mesa', 250, .8), ('mesa', 900, .94), ('mesa', 1100, .5))
    yield 1, at(1, ('mud-1', 520, .46), ('mud-2', 618, .52), ('mud-3', 700, .44), ('palm', 446, .3), ('palm', 768, .34), ('saguaro', 90, .5), ('saguaro', 130, .36), ('saguaro', 1080, .44))
    yield 2, at(2, ('saguaro', 230, .78), ('well', 880, .6), ('prickly-pear', 1110, .7), ('saguaro', 330, .56))
    yield 3, at(3, ('rocks', 60, .8))
    yield 4, pond(640, 828, '#9AD3CB', '#7FC0BA', '#83AB7C', use('palm', -150, -10, .44)+use('palm', 160, -6, .4)+use('duck', 30, 8, .7)+use('lily', -40, 20, .8))
    yield 5, (at(5, ('barrel-cactus', 50, .9), ('carpets', 180, .85), ('tortoise', 860, .9), ('melon-stall', 990, .9), ('saguaro', 1120, .66), dy=10)
              + scattered(['grass-tuft-small', 'barrel-cactus'], FRONT[::3]))


def jungle():
    """the moss-grown moppet, huts on stilts, the canoe on its river"""
    yield -1, ''.join(path(f'M{x-w},330C{x-w},{y+40} {x-w*.7},{y} {x},{y}C{x+w*.7},{y} {x+w},{y+40} {x+w},330Z', c) for x, y, w, c in ((170, 150, 54, '#9CD2BE'), (250, 190, 44, '#A8D8C2'), (700, 130, 62, '#96CDB8'), (800, 176, 50, '#A4D6C0'), (1060, 168, 50, '#9CD2BE')))
    yield 0, at(0, ('tree-fern', 110, .26), ('tree-fern', 340, .3), ('tree-fern', 560, .26), ('tree-fern', 980, .3), ('tree-fern', 1120, .24))
    yield 1, at(1, ('stilt-hut', 470, .56), ('stilt-hut', 590, .46), ('tree-fern', 380, .44), ('banana', 670, .42), ('tree-fern', 70, .42), ('banana', 1060, .42))
    yield 2, at(2, ('banana', 220, .62), ('stone-moppet', 860, .92), ('tree-fern', 960, .56), ('split-leaf', 1110, .6), ('split-leaf', 780, .5))
    yield 3, at(3, ('banana', 46, .66))
    yield 4, pond(620, 826, '#9ADBCB', '#7CC9B8', '#317B5E', use('canoe', 0, 20, .78)+use('lily', -120, 14, .8)+use('lily', 128, 6, .7), 1.5)
    yield 5, (at(5, ('split-leaf', 110, .95), ('mushrooms', 230, .8), ('toucan', 860, 1), ('hammock', 1010, .9), ('split-leaf', 1130, .8), dy=10)
              + scattered(['orchid', 'grass-tuft-small'], FRONT[::2]))


def autumn_night():
    """the night mill, the owl's tree, the field of pumpkins"""
    yield 0, at(0, ('night-mill', 850, 1), ('maple', 130, .22), ('maple', 420, .24), ('maple', 1090, .24))
    yield 1, at(1, ('house-burdock', 540, .4), ('maple', 60, .36), ('maple', 330, .34), ('young-maple', 650, .4), ('maple', 1030, .36))
    yield 2, at(2, ('maple', 220, .5), ('hay', 340, .5), ('owl-tree', 880, .62), ('lamp-post', 1110, .66))
    yield 3, at(3, ('young-maple', 50, .66))
    lamps = ''.join(use('pumpkin-lamp', x, y, s) for x, y, s in ((690, 800, .8), (780, 816, 1), (880, 802, .84), (970, 824, 1.05), (1060, 806, .8)))
    yield 4, lamps+use('scarecrow', 834, 796, .84)+''.join(leaf_stroke(x, y, 22, t, '#A8744E') for x, y, t in ((730, 826, 20), (838, 830, 160), (926, 834, 10), (1030, 832, 170)))
    yield 5, (at(5, ('gourds', 120, 1), ('lamp-post', 230, .9), ('hay', 560, .9), ('young-maple', 1120, .66), dy=10)
              + scattered(['asters'], FRONT[::3]))


def winter():
    """the snowman in uniform, the ice house, a pond for one skater"""
    yield 0, at(0, ('spruce', 110, .26), ('spruce', 140, .2), ('spruce', 470, .26), ('spruce', 880, .24), ('spruce', 912, .3), ('spruce', 1110, .24))
    yield 1, at(1, ('house-snowdrop', 540, .48), ('spruce', 450, .42), ('spruce', 640, .46), ('spruce', 674, .36), ('birch', 70, .38), ('spruce', 1020, .42))
    yield 2, at(2, ('spruce', 230, .56), ('spruce', 276, .44), ('snow-courier', 880, .72), ('bird-house', 1110, .7), ('wood-pile', 340, .56))
    yield 3, at(3, ('spruce', 46, .6))
    skater = use('bramble-cheering', 0, 0, .5)+stroke('M-24,2h26M4,-4l24,-4', '#8FB4D0', 5)
    yield 4, pond(760, 826, '#C4E2F0', '#AFD3E6', '#B6CBDD', stroke('M-120,10C-80,-16 -40,26 10,4S90,-10 130,14', '#FFFFFF', 4)+group(skater, t='translate(30,10)'), 1.2)
    yield 5, (at(5, ('snow-bush', 110, 1), ('skis', 230, .85), ('wood-pile', 900, .9), ('sledge', 1010, .9), ('spruce', 1120, .56), dy=12)
              + scattered(['snow-bush'], ((420, 1046), (800, 1010))))


def festive_():
    """the big wheel, the gingerbread house, the market round the tree"""
    yield 0, at(0, ('big-wheel', 850, .92), ('fir', 120, .24), ('lit-fir', 150, .26), ('fir', 430, .26), ('fir', 1100, .24))
    yield 1, at(1, ('gingerbread-house', 530, .6), ('lit-fir', 430, .42), ('fir', 636, .44), ('lit-fir', 70, .42), ('fir', 1030, .4))
    yield 2, at(2, ('lit-fir', 230, .56), ('snow-lantern', 320, .7), ('snow-moppet', 890, .76), ('fir', 980, .5), ('snow-lantern', 1110, .7))
    yield 3, at(3, ('fir', 46, .6))
    yield 4, use('stall-sweets', 740, 858, .6)+use('decorated-tree', 892, 858, .62)+use('stall-toys', 1040, 858, .62)
    yield 5, (at(5, ('holly', 90, 1), ('gift-sledge', 220, .85), ('presents', 890, .5), ('wreath-lamp', 510, .7), ('snow-roses', 590, 1), ('holly', 1130, .9), dy=12)
              + scattered(['snow-roses'], ((430, 1040), (800, 1020))))


CHAPTERS = dict(countryside=countryside, city=city, mountains=mountains, desert=desert, jungle=jungle)
CHAPTERS.update({'autumn-night': autumn_night, 'winter': winter, 'festive': festive_})
LIGHT = dict(countryside=(1050, 150, 44), desert=(560, 150, 60), winter=(1050, 140, 40))          # sun: x, y, radius
MOON = {'autumn-night': (330, 130, 46), 'festive': (330, 120, 38)}
CLOUDS = dict(countryside=((250, 170, .8), (680, 140, .6)), city=((330, 130, .66), (960, 170, .7)), mountains=((420, 170, .6), (1140, 120, .5)), desert=((960, 120, .5),),
              jungle=((460, 150, .7), (930, 120, .6)), winter=((300, 150, .7), (720, 120, .6)))


def heaven(world):
    """the sky is cloth as well"""
    a, b, c, d = WORLDS[world]['sky']; s = rect(X0, 0, X1-X0, 620, 0, a)
    for colour, fn in ((b, wave(104, 10, 1, .3)), (c, wave(168, 12, 1, 2)), (d, wave(216, 10, 1, 4))): s += path(follow(fn, X0, X1, step=60)+f'V620H{X0}Z', colour)
    for spots, colour, ring_ in (LIGHT, '#FFFAEA', '#FFF6DC'), (MOON, '#FFE9B0', '#FFE3B0'):
        if world in spots:
            x, y, r = spots[world]; s += circle(x, y, r*2.3, ring_, opacity='.25')+circle(x, y, r*1.6, ring_, opacity='.4')+circle(x, y, r, colour)
    if world in MOON:
        dice = random.Random(4); s += ''.join(path(star(r, r*.5, cx=x, cy=y), '#FFE9B0') for x, y, r in ((dice.uniform(30, 1200), dice.uniform(30, 190), dice.uniform(4, 8)) for _ in range(16)))
        return s+''.join(use('night-cloud-small', x, y, q) for x, y, q in ((620, 150, .6), (1060, 120, .7)))
    return s+''.join(use('cloud' if k == 0 else 'cloud-small', x, y, q) for k, (x, y, q) in enumerate(CLOUDS.get(world, ())))


def in_the_haze(things, row, world):
    """far things take on the colour of their row; the countryside has far copies of its own"""
    k = (.4, .26, .12)[row] if row < 3 and world != 'countryside' else 0
    return haze(group(things), None, CLOTH[world][row][0], k).replace(' id="None"', '') if k and things else things


def in_sight(things, seen):
    """without what stands elsewhere"""
    def is_seen(thing):
        x, _, w, _ = measure().box(thing); return x < seen[1] and x+w > seen[0]
    return ''.join(thing for thing in elements(things) if is_seen(thing))


def blanket(world, seen):
    """sky and six rows of patches, with everything that stands on them; the chapter's first level at x = 150. seen = from x to x"""
    things = {row: in_sight(art, seen) for row, art in CHAPTERS[world]()}; dice = random.Random(list(CHAPTERS).index(world)+11)
    far = wave(214, 18, 1, 1.2); w = WORLDS[world]
    b = heaven(world)+things.get(-1, '')+path(follow(far, X0, X1, step=60)+f'V620H{X0}Z', mix(w['farL'], CLOTH[world][0][0], .55))
    for r, fn in enumerate(ROWS):
        hill = follow(fn, X0, X1, step=50)+f'V1120H{X0}Z'; cloth = CLOTH[world][r]
        b += path(hill, cloth[2])+group(path(hill, cloth[0])+row_of_patches(r, hill, cloth, dice, WEAVES[world][r], RARE[world], seen), t='translate(0,4)')+in_the_haze(things.get(r, ''), r, world)
    return b


# ------------------------------------------------------------- sewn together
def cross_stitch(x, y, q):
    """one stitch of the seam between two chapters"""
    d = f'M{num(x-q)},{num(y-q)}l{num(2*q)},{num(2*q)}m0,{num(-2*q)}l{num(-2*q)},{num(2*q)}'
    return stroke(d, '#B98A58', num(q*.49), transform='translate(0,3)')+stroke(d, '#FFF6E2', num(q*.49))


def thread():
    """the thick thread from the sky down to us: the nearer, the larger its crosses"""
    size = lambda y: .5+.68*max(0, min(1, (y-150)/800)); b = ''
    for y in range(-10, 1090, 50): b += stroke(f'M{num(seam(y))},{y}L{num(seam(y+25))},{y+25}L{num(seam(y+51))},{y+51}', '#C99A63', num(4.4*size(y)))
    y = 14
    while y < 1100: b += cross_stitch(seam(y), y, 11*size(y)); y += 36*size(y)
    return b


RIGHT = 'M'+'L'.join(f'{num(seam(y))},{y}' for y in range(-20, 1121, 20))+f'H{X1+WIDE}V-20Z'


def unsewn():
    """behind the last chapter: cloth that nobody has sewn yet, and who is going to"""
    w = 1340; b = rect(X0, -20, w+300, 1140, 0, '#EAD3AA')
    b += ''.join(rect(X0, y, w+300, 4, 0, '#E2C99C') for y in range(0, 1100, 18))+''.join(rect(x, -20, 3, 1140, 0, '#E6CEA3') for x in range(X0, w+200, 18))
    chalk = dict(stroke_dasharray='18 13')
    for r, fn in enumerate(ROWS): b += stroke(follow(fn, X0, w, step=50), '#FFFDF6', 4, **chalk)
    for x0, x1 in ((150, 190), (420, 370), (700, 760)): b += stroke(f'M{x0},{num(ROWS[2](x0))}L{x1},1080', '#FFFDF6', 4, **chalk)
    b += stroke('M250,330V250L290,214L330,250V330M278,330V292H302V330M520,322C470,322 470,250 520,240C540,190 610,200 616,246C660,256 656,322 612,322ZM566,322V380', '#FFFDF6', 5, **chalk)
    b += stroke('M420,150m-44,0a44,44 0 1 0 88,0a44,44 0 1 0 -88,0M420,82V64M420,236V218M352,150H334M506,150H488', '#FFFDF6', 5, **chalk)
    pin = lambda x, y, c: stroke(f'M{x},{y}l22,30', '#A99AA8', 4)+circle(x, y, 8, c)
    b += ''.join(pin(*p) for p in ((96, 420, TOMATO), (110, 640, TEAL), (70, 880, MUSTARD), (360, 560, PINK_S), (640, 430, TOMATO)))
    spool = lambda x, y, c, cs: (shadow(x, y+3, 46, 7, .6)+rect(x-36, y-14, 72, 14, 6, WOOD)+rect(x-27, y-70, 54, 60, 4, c)+''.join(rect(x-27, y-64+k*11, 54, 4, 0, cs) for k in range(5))+rect(x-36, y-80, 72, 14, 6, WOOD_L))
    b += spool(300, 760, '#FFF6E2', '#D9BC8C')+spool(560, 850, TEAL, TEAL_S)+shadow(430, 802, 70, 9, .6)+use('moppet-tall', 430, 800, 1.5)
    b += stroke('M300,700C340,640 372,700 396,708', '#FFF6E2', 5)+stroke('M384,722L420,676', '#8F8496', 6)+stroke('M386,719L421,675', '#E4DEE6', 2.2)
    return b


def piece(k, more=0):
    """chapter k (from 0) as it lies on the map, 1340 x 1080 and a little more at both sides; the eighth ends where the sewing does"""
    names = list(CHAPTERS); after = blanket(names[k+1], (-190, more)) if k+1 < len(names) else unsewn()
    b = blanket(names[k], (-more, 1345))+clip(RIGHT, group(after, t=f'translate({WIDE},0)'))+thread()
    return clip(f'M{-more},0H{WIDE+more}V1080H{-more}Z', b)
