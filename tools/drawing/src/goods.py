"""What the shop sells, as pictures for its tiles and dialogs; foot at 0,0, about 260 wide."""
import van
from drawings import use
from items import flat_coins
from palette import *
from pictures import offer
from pictures.shop import tile_ground
from shapes import *


def coins_in(spots):
    """x, y, turn, scale"""
    return ''.join(use('coin', x, y, s, r=r) for x, y, r, s in spots)


def gem_cup():
    """a cup of gems, stirred, not counted"""
    b = shadow(-4, 2, 104, 10, .6)+oval(0, -9, 92, 13, CREAM_D)+oval(0, -12, 92, 13, '#FFFDF6')+oval(0, -13, 58, 7, CREAM_S)
    b += stroke('M62,-92C104,-100 104,-48 54,-46', TEAL_S, 17)+stroke('M62,-92C104,-100 104,-48 54,-46', TEAL, 12)
    b += clip('M-90,-260H90V-104H-90Z', use('gem', -34, -116, 1.35, r=-14)+use('gem', 36, -118, 1.35, r=12)+use('gem', 2, -136, 1.6, r=-3))
    b += stroke('M50,-112L82,-184', MUSTARD_S, 8)+stroke('M51,-113L83,-185', MUSTARD_L, 3)
    d = 'M-74,-108H74C74,-56 54,-18 22,-14H-22C-54,-18 -74,-56 -74,-108Z'
    b += solid(d, TEAL, TEAL_S, TEAL_L, 15, 0, 108, 6)+clip(d, rect(-80, -108, 160, 8, 0, TEAL_L)+rect(-80, -50, 160, 9, 0, CREAM))
    return b+clip(d, ''.join(circle(x, -74, 7, CREAM) for x in range(-64, 70, 26)))


def gem_cap():
    """the courier's cap is the largest purse he has"""
    b = shadow(-4, 2, 130, 11, .6)
    b += ''.join(use('gem', x, y, s, r=r) for x, y, s, r in ((-70, -104, 1.3, -16), (72, -104, 1.3, 14), (-34, -126, 1.5, 8), (36, -128, 1.5, -10), (0, -146, 1.7, 3)))
    d = 'M-108,-100H108C108,-40 70,0 0,0C-70,0 -108,-40 -108,-100Z'
    b += solid(d, MUSTARD, MUSTARD_S, MUSTARD_L, 20, 4, 150, 12, stroke('M-40,-100C-36,-50 -20,-16 0,0M40,-100C36,-50 20,-16 0,0', MUSTARD_S, 3))
    b += path('M-112,-108H112V-88C60,-78 -60,-78 -112,-88Z', TOMATO_S)+path('M-40,-108H112V-88C80,-82 20,-80 -30,-81Z', TOMATO)
    b += path('M104,-100C140,-108 172,-96 178,-82C150,-70 120,-74 100,-84Z', TEAL_L)+path('M104,-90C130,-80 156,-80 178,-82C150,-70 120,-74 100,-84Z', TEAL)
    return group(b+leaf_stroke(4, 2, 44, 150, LEAF_S), t='scale(.88)')


def coin_van():
    """van full: the driver has to sit somewhere"""
    heap = coins_in([(-150, -322, -10, 1.1), (-96, -330, 12, 1.1), (-40, -326, -6, 1.1), (18, -330, 10, 1.1), (72, -322, -14, 1.1),
                     (-122, -366, 8, 1.1), (-66, -372, -12, 1.1), (-8, -374, 6, 1.15), (46, -364, 14, 1.1), (-92, -408, -8, 1.1), (-36, -414, 10, 1.15), (18, -404, -12, 1.1), (-38, -452, 4, 1.15)])
    b = shadow(-14, 4, 262, 18, .8)+shadow(van.REAR_X, 2, 66, 11)+shadow(van.FRONT_X, 2, 66, 11)
    b += van.vehicle(heap, 14, face='face-cheering')
    glass = van.WINDOW
    b += clip(glass, coins_in([(van.WINDOW_X-46, van.WINDOW_Y+46, 10, .9), (van.WINDOW_X-4, van.WINDOW_Y+56, -8, .9), (van.WINDOW_X-62, van.WINDOW_Y+14, -14, .8)]))
    b += coins_in([(-232, -26, 16, 1.05), (238, -28, 14, 1.05)])
    b += ''.join(use('spark', x, y, s) for x, y, s in ((-216, -360, 2.4), (150, -400, 3), (226, -300, 1.6)))
    return group(b, t='scale(.52)')


def starter():
    """first things first: a lunch box, packed with everything that one needs"""
    b = shadow(-4, 2, 126, 11, .6)
    lid = 'M-104,-112C-112,-190 -92,-212 0,-214C92,-212 112,-190 104,-112Z'
    b += solid(lid, TOMATO_S, TOMATO_D, None, 8, 0)+clip(lid, path('M-88,-112C-96,-180 -80,-198 0,-200C80,-198 96,-180 88,-112Z', '#7E3440'))
    b += stroke('M-18,-206C-14,-186 14,-186 18,-206', MUSTARD, 7)
    b += coins_in([(-74, -112, -10, 1), (-38, -128, 8, 1), (76, -112, 12, 1)])+use('shard-rare', 36, -136, 1.5, r=10)+use('shard-common', 2, -142, 1.3, r=-8)
    d = round_rect(-112, -106, 224, 106, 22)
    b += solid(d, TOMATO, TOMATO_S, TOMATO_L, 14, 0, 196, 10, rect(-120, -106, 240, 12, 0, TOMATO_L)+rect(-120, -34, 240, 10, 0, CREAM))
    b += circle(0, -62, 31, CREAM_D)+circle(0, -64, 31, CREAM)+van.berry(0, -68, 1.6)+rect(-16, -114, 32, 20, 6, MUSTARD)+rect(-16, -114, 32, 6, 3, MUSTARD_L)
    return b


def magic():
    """something up the sleeve: crystals, and rather more coins than an arm has room for"""
    b = shadow(-4, 2, 118, 11, .6)
    arm = 'M-96,0C-104,-60 -96,-110 -58,-150L32,-118C8,-84 8,-44 22,0Z'
    b += solid(arm, TEAL, TEAL_S, '#5DB3A8', 20, 0, 92, 8)
    b += circle(-66, -30, 7, MUSTARD)+circle(-64, -58, 7, MUSTARD)+circle(-65, -33, 2.6, MUSTARD_L)+circle(-63, -61, 2.6, MUSTARD_L)
    b += coins_in([(46, -124, 12, 1), (76, -76, -16, .95), (96, -28, 10, 1), (60, -30, -6, .9)])
    b += use('shard-epic', 10, -204, 1.9, r=14)+use('shard-rare', 62, -172, 1.3, r=44)+use('shard-rare', -48, -206, 1.3, r=-24)
    cuff = 'M-76,-168C-70,-182 -58,-184 -46,-180L38,-148C48,-144 50,-132 44,-122L36,-110C30,-102 20,-102 10,-106L-64,-134C-78,-140 -82,-154 -76,-168Z'
    b += solid(cuff, CREAM, CREAM_D, '#FFFDF6', 10, 6, 60, 20)
    return b+''.join(use('spark', x, y, s) for x, y, s in ((108, -196, 2), (-104, -186, 1.5), (78, -232, 1.2)))


def own_pick():
    """Bramble's own pick: he has eaten only half of it"""
    b = shadow(-4, 2, 126, 11, .6)
    b += stroke('M-84,-84C-80,-226 80,-226 84,-84', WOOD_S, 17)+stroke('M-82,-86C-78,-222 78,-222 82,-86', WOOD_L, 7)
    for x, y, s in ((-66, -100, 1.9), (-30, -112, 2.1), (66, -100, 1.9)): b += van.berry(x, y, s)
    b += use('shard-epic', 20, -132, 1.5, r=6)+use('coin', 44, -104, 1, r=12)+use('coin', -8, -100, 1, r=-10)+leaf_stroke(-84, -104, 40, 200, LEAF)+leaf_stroke(84, -104, 40, -30, LEAF_S)
    d = 'M-104,-92H104L86,-8C84,-2 80,0 74,0H-74C-80,0 -84,-2 -86,-8Z'
    weave = ''.join(rect(x+(13 if r % 2 else 0), -92+r*19, 22, 15, 5, WOOD_L) for r in range(5) for x in range(-118, 120, 27))
    b += solid(d, WOOD, WOOD_S, None, 12, 0, inside=weave+path('M-110,-96H-62C-70,-60 -66,-30 -54,4H-110Z', WOOD_S, opacity='.6'))
    return b+rect(-112, -100, 224, 18, 9, WOOD_S)+rect(-112, -101, 224, 13, 6.5, WOOD_L)+van.berry(128, -12, 1.5)


def pass_ticket():
    """the VIP pass: a golden ticket with a crown, somebody has already bitten off a corner"""
    w, h = 250, 150; notch = 15
    d = f'M-{w/2-18},-{h}H{w/2-44}a16,16 0 0 0 22,12a16,16 0 0 0 14,20V-{h/2+notch}a{notch},{notch} 0 0 0 0,{2*notch}V-18a18,18 0 0 1 -10,18H-{w/2-18}a18,18 0 0 1 -18,-18V-{h/2-notch}a{notch},{notch} 0 0 0 0,-{2*notch}V-{h-18}a18,18 0 0 1 18,-18Z'
    b = path(d, INK, opacity='.22', transform='translate(0,10)')+path(d, MUSTARD_S, transform='translate(0,5)')
    b += path(d, MUSTARD)+clip(d, ''.join(path(f'M{x},10l90,-180h26l-90,180Z', MUSTARD_L, opacity='.55') for x in range(-220, 160, 58)))
    b += f'<path d="M-72,-{h-14}V-14" stroke="{MUSTARD_S}" stroke-width="4" stroke-dasharray="8 9" stroke-linecap="round"/>'
    b += circle(20, -h/2, 50, MUSTARD_S)+circle(20, -h/2-2, 50, CREAM)+group(use('icon-vip', 0, 0, 1.2), t=f'translate(20,{-h/2+2})')+van.berry(-97, -h/2-4, .9)
    return group(b, t='rotate(-6)')


def box_and_coins():
    """the seventh day"""
    b = shadow(-4, 2, 116, 11, .7)+use('loot-rare', -8, 0, .98)
    return b+coins_in([(-84, -28, -10, .95), (70, -28, 12, 1.05), (106, -24, -6, .82), (-52, -20, 8, .72)])+use('spark', 100, -132, 1.5)+use('spark', -112, -104, 1.1)


def coins_and_gem():
    """a day that brings both"""
    return shadow(-4, 2, 96, 10, .6)+flat_coins(3, -50, -3)+flat_coins(5, 12, -10)+coins_in([(-22, -28, -10, 1)])+use('gem', 52, -42, 1.7, r=8)+use('spark', 92, -92, 1.3)


PICTURES = {'box-and-coins': box_and_coins, 'coins-and-gem': coins_and_gem, 'gem-cup': gem_cup, 'gem-cap': gem_cap, 'coin-van': coin_van, 'offer-starter': starter, 'offer-magic': magic, 'offer-bramble': own_pick, 'vip-pass': pass_ticket}


# ------------------------------------------------------------- behind the goods
GROUNDS = dict(blue=('#CFE3EA', '#DDEDF0'), lilac=('#E4DCE6', '#ECE6EE'), plum=('#7F5886', '#8E6796'), yellow=('#F9DDB0', '#FCE8C6'),
               green=('#CFE2C4', '#DDEBD2'), pink=('#F7D3CB', '#FBE2DA'))


def ground(colour): return tile_ground(*GROUNDS[colour])


def stage():
    """what a van on offer stands on, 800 x 775; its wheels at 396,679"""
    x, y = 396, 671
    b = offer.scene(0, 0, 800, 775)+oval(x+4, y+14, 366, 50, INK, opacity='.16')+oval(x+4, y+4, 366, 50, TEAL_S)+oval(x+4, y, 366, 50, TEAL)
    return b+oval(x+4, y, 340, 43, CREAM)+oval(x+4, y, 330, 40.5, TEAL)
