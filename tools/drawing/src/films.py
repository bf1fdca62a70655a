"""Eight films of five seconds, each for a shop or an invention of the game's world, told without words.

A film is one stamp, 1500 x 800, on the screen of the theatre; its joke comes about 2.4 seconds after the stamp. Its places
are those of the story's panels, so what plays the comic plays the films as well."""
import math

import cast, folk, van
import parcels
from drawings import haze, measure, use
from festive import booth
from outcomes import snail
from palette import *
from pictures.comic import hills, track
from shapes import *
from story import HEART, Panel, Piece, burst, dashes, dots, meadow_corner, scattered, shadows, wobble

W, H = 1500, 800
CORNERS = [(210, 44), (1710, 44), (1710, 844), (210, 844)]
JOKE = 2.4                      # seconds


def film(name, scene, pieces):
    """nothing on it ever leaves the screen; what comes from beyond its edge comes whole"""
    for piece in pieces:
        (x, y, w, h), (right, up) = measure().box(piece.art), piece.come
        isBeyond = x+w+right <= 0 or x+right >= W or y+h-up <= 0 or y-up >= H
        piece.cut = True
        if isBeyond: piece.enter = 'arrive'
    return Panel(name, CORNERS, scene, pieces, (0, 900), 'screen')


def awning(w, c, cs, n=9, h=52):
    """striped roof of a stand, its front edge's middle at 0,0"""
    s = w/n; b = path(f'M{-w/2},0L{-w/2+34},-70H{w/2-34}L{w/2},0Z', CREAM)
    for k in range(n):
        x = -w/2+k*s; lean = lambda q: q*(1-68/w)
        if k % 2 == 0: b += path(f'M{num(x)},0L{num(lean(x))},-70H{num(lean(x+s))}L{num(x+s)},0Z', c)
    for k in range(n): b += path(f'M{num(-w/2+k*s)},-2h{num(s)}v{h-20}a{num(s/2)},{num(s*.44)} 0 0 1 {num(-s)},0Z', (c if k % 2 == 0 else CREAM))+rect(-w/2+k*s, -2, s, 9, 0, cs if k % 2 == 0 else CREAM_S)
    return b


def stand(w, h, goods, cloth, sign=''):
    """a stand at the roadside, foot at 0,0; goods lie on its counter and hang under its roof"""
    top = cloth[0], mix(cloth[0], INK, .22)
    return shadow(-8, 4, w*.6, 14, .8)+booth(w, h, goods, cloth)+group(awning(w+50, *top), t=f'translate(0,{-h+6})')+sign


def umbrella(c, cs, opened=True, turn=0):
    """its handle's end at 0,0"""
    if not opened:
        return group(stroke('M0,0V-96', WOOD_S, 6)+path('M-9,-30C-12,-60 -6,-96 0,-110C6,-96 12,-60 9,-30Z', c)+path('M-9,-30C-12,-60 -6,-96 0,-110C-2,-80 -3,-50 -2,-30Z', cs)+stroke('M0,0q-2,10 -12,8', WOOD_S, 6), t=f'rotate({turn})')
    d = 'M-104,-110C-98,-200 98,-200 104,-110C88,-124 66,-124 52,-110C38,-124 14,-124 0,-110C-14,-124 -38,-124 -52,-110C-66,-124 -88,-124 -104,-110Z'
    b = stroke('M0,-8V-176', WOOD_S, 7)+stroke('M0,-8q0,12 -14,10', WOOD_S, 7)+path(d, c)+clip(d, path('M-110,-100V-190H-30C-56,-160 -56,-130 -52,-100Z', cs)+path('M0,-180C30,-160 52,-140 52,-104H120V-190Z', mix(c, '#FFFFFF', .22)))
    return group(b+circle(0, -180, 6, MUSTARD), t=f'rotate({turn})')


# ------------------------------------------------------------- the films
def umbrellas():
    """Leek's umbrellas: they hold. It is only the customers who leave"""
    road = lambda x: 640+6*math.sin(x/260)
    b = hills(W, 300, 3, None, H, 370)
    for k, c in ((0, '#8FA3B4'), (1, '#A3B5C2')): b += path(f'M0,0H{W}V{150-k*46}'+''.join(f'q{-W/12:.0f},{44-k*10} {-W/6:.0f},0' for _ in range(6))+'Z', c)
    b += ''.join(stroke(f'M{(k*97)%W},{150+(k*61)%430}l-9,30', '#8FC0DA', 5, opacity='.8') for k in range(64))+track(road, -10, W+10, 92, H)
    colours = (TOMATO, TOMATO_S), (MUSTARD, MUSTARD_S), (TEAL, TEAL_S), (PINK, PINK_S)
    goods = ''.join(group(umbrella(c, cs, False), t=place(-108+k*72, -92, (-6, 5, -4, 7)[k], 1)) for k, (c, cs) in enumerate(colours))
    shop = stand(330, 300, goods, ((TEAL, CREAM)), group(umbrella(MUSTARD, MUSTARD_S), t='translate(0,-340) scale(.9)'))
    granny = folk.dandelion(((-28, -100), (-44, -86), (-52, -78)), ((26, -100), (50, -118), (56, -150)), (-70, 10), False, True, None)
    flying = group(umbrella(TOMATO, TOMATO_S), t='translate(54,-146) scale(1.15)')+granny
    pip = group(umbrella(PINK, PINK_S), t='translate(30,-112) scale(.72)')+use('pip')
    return film('umbrellas', b, shadows((1030, 706, 80), at=1)+[
        Piece('shop', group(shop, t=place(420, 690)), (420, 690), 'pop', at=0),
        Piece('seller', use('leek', 690, 706, 1.25), (690, 706), come=(-160, 0), at=.4, idle=dict(turn=2, every=1.4)),
        Piece('buyer', group(umbrella(TEAL, TEAL_S), t='translate(1076,560) scale(1.1)')+use('acorn', 1030, 706, 1.25), (1030, 706), come=(620, 0), at=.7, idle=dict(turn=2, every=1)),
        Piece('granny', group(flying, t=place(836, 408, 12, 1)), (856, 250), come=(-1160, -260), at=JOKE, idle=dict(turn=7, every=1.6)),
        Piece('pip', group(pip, t=place(1270, 300, -14, 1)), (1270, 210), come=(-1340, -300), at=JOKE+.5, idle=dict(turn=9, every=1.3)),
        Piece('front', meadow_corner(W, H, 6), (W/2, H), come=(0, -60), at=0)])


def alarm():
    """the loudest alarm clock in the land: it wakes everybody. Nearly"""
    wall = rect(0, 0, W, H, 0, '#6E6796')+''.join(rect(x, 0, 26, H, 0, '#665F8D') for x in range(20, W, 74))+rect(0, 640, W, 160, 0, '#8A6358')+rect(0, 640, W, 12, 0, '#6E4E52')
    for x in 210, 1130:
        wall += rect(x-14, 116, 264, 264, 26, WOOD_S)+rect(x-14, 110, 264, 260, 26, WOOD)+clip(round_rect(x, 124, 236, 232, 14), rect(x, 124, 236, 232, 0, '#33305C')+circle(x+176, 184, 26, '#FFE9B0')
            + ''.join(path(star(6, 3, cx=x+a, cy=c), '#FFE9B0') for a, c in ((40, 160), (90, 210), (60, 270), (200, 290)))+path(f'M{x},310Q{x+120},270 {x+240},316V360H{x}Z', '#4B4478'))
    clock = shadow(0, 4, 130, 14, .8)+stroke('M-66,-20L-92,2M66,-20L92,2', MUSTARD_S, 15)
    for side in -1, 1: clock += group(path('M-48,0A48,48 0 0 1 48,0Z', MUSTARD)+path('M-48,0A48,48 0 0 1 -6,-47C-26,-34 -30,-14 -28,0Z', MUSTARD_S)+circle(0, -48, 7, MUSTARD_S), t=f'translate({side*62},-196) rotate({side*32})')
    clock += circle(0, -100, 112, TOMATO_S)+circle(0, -104, 110, TOMATO)+circle(0, -104, 86, CREAM)+''.join(rect(-4, -182, 8, 16, 4, INK, transform=f'rotate({k*30} 0 -104)') for k in range(12))
    clock += stroke('M0,-104V-160M0,-104L38,-84', INK, 9)+circle(0, -104, 8, TOMATO)+rect(-7, -246, 14, 30, 6, PLUM)+circle(0, -250, 17, PLUM_L)
    bed = rect(-330, -150, 32, 150, 12, WOOD_S)+rect(290, -210, 36, 210, 12, WOOD)+rect(-320, -66, 620, 40, 10, WOOD)+rect(-320, -40, 620, 14, 7, WOOD_S)
    bed += rect(130, -122, 150, 62, 28, '#FFFDF6')+rect(130, -84, 150, 24, 12, '#DCE6EC')+group(use('face-asleep'), t='translate(176,-132) rotate(78) scale(1.1)')
    quilt = 'M-312,-58C-310,-130 -250,-158 -120,-150C0,-146 90,-150 112,-112L118,-56Z'
    bed += path(quilt, TEAL)+clip(quilt, ''.join(rect(x, -170, 62, 120, 0, c) for x, c in zip(range(-320, 130, 62), (TEAL, '#5DB3A8', PINK, MUSTARD, '#5DB3A8', TEAL, PINK, MUSTARD)))+''.join(stitch(f'M{x},-170V-50', CREAM, 3) for x in range(-258, 130, 62))+path('M-330,-40V-120C-200,-90 -40,-96 130,-74V-40Z', INK, opacity='.12'))
    awake = lambda art, x, y, s, r=0: group(art, t=place(x, y, r, s))
    return film('alarm', wall, [
        Piece('bed', shadow(760, 706, 380, 18, .8)+group(bed, t=place(780, 700)), (780, 700), at=0, idle=dict(turn=.6, every=3)),
        Piece('clock', group(clock, t=place(300, 706)), (300, 700), come=(-440, 0), at=.3, idle=dict(turn=8, every=.12)),
        Piece('noise', dashes(300, 596, 168, 214, 13, -170, -10, MUSTARD_L, 10), (300, 596), 'pop', at=1),
        Piece('goat', clip('M1130,60H1366V356H1130Z', awake(use('goat'), 1240, 396, 1.5)), (1240, 356), 'pop', at=JOKE, idle=dict(turn=3, every=.3)),
        Piece('moppets', awake(use('moppet-rosa'), 1190, 716, 1.35)+awake(use('moppet-dusk'), 1330, 726, 1.3), (1260, 716), come=(420, 0), at=JOKE+.2, idle=dict(move=(0, 14), every=.3)),
        Piece('clerk', clip('M210,60H446V356H210Z', awake(cast.clerk('stern'), 330, 416, 1.5)), (330, 356), 'pop', at=JOKE+.4, idle=dict(turn=3, every=.3))])


def burr_glue():
    """Burdock's burr glue holds every load. It holds everything else, too"""
    road = lambda x: 640+5*math.sin(x/230)
    b = hills(W, 280, 7, (1280, 130), H, 370)+use('cloud', 300, 150, 1)+track(road, -10, W+10, 92, H)
    arch = stroke('M560,660V150Q560,92 620,92H1130Q1190,92 1190,150V660', WOOD_S, 34)+stroke('M566,660V150Q566,96 622,96H1128Q1184,96 1184,150V660', WOOD, 20)+rect(520, 640, 90, 28, 8, '#9A8B90')+rect(1140, 640, 90, 28, 8, '#9A8B90')
    load = use('parcel-crate', -92, 0)+group(parcels.with_face('cube', 'scared'), t='translate(18,0)')+use('parcel-cube', 118, 0)+use('parcel-long', -40, -84)+group(parcels.with_face('hat', 'scared'), t='translate(80,-84)')
    hung = group(van.vehicle(group(load, t='translate(-36,-301) scale(.8)'), 20, face='face-shocked'), t='translate(870,110) rotate(180) scale(-.86,.86)')
    pot = shadow(0, 3, 70, 10, .8)+solid('M-58,0C-66,-50 -60,-90 -52,-104H52C60,-90 66,-50 58,0Z', PLUM_L, PLUM, PLUM_XL, 11, 0, 84, 6)+rect(-60, -112, 120, 18, 9, MUSTARD)
    pot += circle(0, -50, 28, CREAM)+''.join(stroke(f'M0,-50L{num(24*math.cos(a))},{num(-50+24*math.sin(a))}', PLUM, 4) for a in (k*math.pi/6 for k in range(12)))+circle(0, -50, 11, PLUM)
    pot += path('M-46,-112C-40,-134 44,-134 48,-112Z', '#E9D9A8')+path('M-52,-104C-54,-70 -44,-70 -44,-92C-42,-104 -30,-104 -28,-92V-84C-26,-74 -18,-74 -18,-84L-16,-104Z', '#E9D9A8')
    stuck = use('toucan', 0, 0, 1.1)+use('duck', 84, 4, 1.1)
    return film('burr-glue', b, shadows((1360, 712, 80), at=.9)+[
        Piece('arch', arch, (870, 650), at=0),
        Piece('van', hung, (870, 118), come=(0, 800), at=.4, idle=dict(turn=2.5, every=1.4)),
        Piece('pot', group(pot, t=place(300, 712, 0, 1.6)), (300, 712), 'pop', at=.2),
        Piece('seller', use('burdock', 1360, 712, 1.4), (1360, 712), come=(360, 0), at=.6, idle=dict(turn=2, every=1.3)),
        Piece('goat', group(use('goat'), t=place(548, 400, -90, 1.4)), (548, 400), come=(-560, 60), at=JOKE, idle=dict(turn=4, every=.5)),
        Piece('birds', group(stuck, t=place(700, 72, 0, 1.1)), (740, 72), come=(-300, 300), at=JOKE+.5, idle=dict(turn=3, every=.4)),
        Piece('front', meadow_corner(W, H, 9), (W/2, H), come=(0, -60), at=0)])


def shorn_sheep():
    """somebody had to give the wool; looks to the left, 190 wide, 170 high, foot at 0,0"""
    skin, shade, light, dark = '#F6C9BE', '#DFA096', '#FCE2D8', '#54405D'; b = ''
    for x, knee in ((-44, -5), (-20, 6), (34, -6), (58, 5)):
        b += stroke(f'M{x},-58L{x+knee},-30L{x},-6', shade if x in (-20, 58) else skin, 13)+rect(x-9, -9, 18, 11, 4, dark)
    b += solid('M-62,-92C-64,-126 -30,-132 6,-128C50,-132 84,-120 82,-86C80,-54 50,-46 8,-48C-36,-46 -62,-58 -62,-92Z', skin, shade, light, 10, 8, 54, 24)
    coat = 'M-48,-122C-20,-134 40,-134 66,-120C74,-96 72,-66 60,-54C30,-44 -14,-44 -42,-56C-54,-76 -56,-102 -48,-122Z'
    b += path(coat, TOMATO)+clip(coat, path('M-60,-40V-130H-26C-44,-100 -40,-60 -20,-40Z', TOMATO_S)+rect(-60, -98, 140, 15, 0, CREAM)+rect(-60, -72, 140, 7, 0, CREAM)+''.join(circle(x, -110, 4, MUSTARD) for x in range(-40, 70, 18)))
    b += circle(88, -96, 12, '#FFFDF6')+circle(92, -100, 5, '#FFFFFF')
    head = 'M-62,-144C-46,-152 -30,-142 -32,-122C-34,-100 -52,-88 -72,-88C-92,-88 -98,-100 -92,-110C-86,-122 -76,-138 -62,-144Z'
    b += group(path('M0,0C14,-10 34,-6 38,4C26,14 8,12 0,0Z', dark)+path('M8,1C16,-4 28,-3 31,4C24,8 14,8 8,1Z', '#E59F9A'), t='translate(-38,-132) rotate(18)')
    b += path(head, dark)+clip(head, path('M-110,-80V-106C-90,-94 -60,-94 -36,-110V-80Z', '#3F2F49'))
    b += path(lobed(ring(-50, -150, 22, 13, 7, 4, .15)), '#FFFDF6')+clip(lobed(ring(-50, -150, 22, 13, 7, 4, .15)), path('M-80,-146C-60,-138 -40,-138 -20,-146V-130H-80Z', '#DCD3DC'))
    b += circle(-66, -122, 8, '#FFFDF6')+circle(-48, -124, 8, '#FFFDF6')+circle(-69, -121, 4, INK)+circle(-51, -123, 4, INK)+stroke('M-76,-134L-62,-137M-54,-139L-41,-135', '#8A7383', 4)
    return b+stroke('M-86,-101q4,-6 8,0t8,0t8,0', '#E59F9A', 3.4)+path('M-40,-106C-34,-98 -34,-92 -38,-89C-44,-88 -46,-96 -40,-106Z', '#8FC6E0')


def woollen_wheels():
    """Mama Fig's woollen wheels: so soft that one hears nothing but the sheep"""
    road = lambda x: 640+6*math.sin(x/250+1)
    b = hills(W, 290, 5, (1230, 120), H, 370)+use('cloud-small', 480, 130, 1.3)+use('young-tree-mid', 1080, 420, 1.3)+track(road, -10, W+10, 92, H)
    wool = lambda c, cs, cl: circle(0, 0, 66, cs)+circle(2, -2, 63, c)+''.join(f'<circle r="{r}" fill="none" stroke="{cl if k % 2 else cs}" stroke-width="4" stroke-dasharray="12 8" stroke-linecap="round"/>' for k, r in enumerate((56, 46, 36)))+circle(0, 0, 24, CREAM)+circle(0, 0, 12, MUSTARD)
    van_ = van.vehicle('', 10, face='face-asleep')
    soft = ''.join(group(wool(*c), t=f'translate({x},{van.AXLE_Y})') for x, c in ((van.REAR_X, (PINK, PINK_S, PINK_L)), (van.FRONT_X, (TEAL_L, TEAL, '#BFE6D8'))))
    ball = lambda x, y, c, cs, cl, s=1: group(circle(0, -30, 32, cs)+circle(2, -32, 30, c)+''.join(stroke(d, cl, 4) for d in ('M-22,-46Q0,-62 24,-44', 'M-28,-32Q0,-46 30,-30', 'M-24,-18Q0,-30 26,-16')), t=place(x, y, 0, s))
    return film('woollen-wheels', b, shadows((700, 708, 210), at=.2)+shadows((1260, 716, 90), at=JOKE)+[
        Piece('van', group(van_+soft, t=place(700, 704, 0, 1.16)), (700, 704), come=(-1100, 0), at=.1, idle=dict(move=(0, 12), every=1.2)),
        Piece('seller', use('fig', 200, 716, 1.5), (200, 716), come=(-360, 0), at=.5, idle=dict(turn=2, every=1.4)),
        Piece('wool', ball(1020, 750, MUSTARD, MUSTARD_S, MUSTARD_L, 1.3)+ball(1100, 764, PLUM_XL, PLUM_L, '#C9B2CE', 1), (1060, 760), 'pop', at=.6),
        Piece('sheep', group(shorn_sheep(), t=place(1260, 714, 0, 1.25)), (1260, 712), come=(560, 0), at=JOKE, idle=dict(turn=2, every=.14)),
        Piece('shiver', wobble(1240, 640, 128, 160, 205, '#FFFDF4', 8)+wobble(1290, 640, 118, -30, 20, '#FFFDF4', 8), (1260, 640), 'pop', at=JOKE+.7),
        Piece('front', meadow_corner(W, H, 11), (W/2, H), come=(0, -60), at=0)])


def snail_express():
    """the snail express: it always arrives. Pip has waited for his toy car"""
    road = lambda x: 640+5*math.sin(x/240+2)
    b = hills(W, 290, 4, (240, 130), H, 370)+use('cloud', 900, 140, 1)+use('house-pip', 1240, 664, 1.05)+track(road, -10, W+10, 92, H)
    racer = snail(0, 0, 2.6, load=use('parcel-gift', -6, -54, .62, r=-6)+path('M24,-44C34,-52 44,-52 50,-46L46,-38H28Z', TOMATO))
    beard = path('M-34,-84C-40,-50 -32,2 2,8C36,2 40,-50 32,-84C20,-68 -20,-68 -34,-84Z', '#FFFDF6')+path('M-34,-84C-40,-50 -32,2 2,8C-12,-10 -20,-40 -20,-74Z', '#DCD3DC')
    old = use('pip')+beard+stroke('M-14,-74Q0,-66 12,-74', '#7A2E3E', 4)+path('M-22,-98q7,-8 13,-2M6,-99q7,-7 13,0', 'none', stroke='#FFFDF6', stroke_width=6, stroke_linecap='round')+stroke('M52,0V-66Q52,-82 38,-80', WOOD_S, 7)
    sheet = lambda c: rect(-34, -40, 68, 76, 7, CREAM_D)+rect(-34, -42, 68, 74, 7, '#FFFDF6')+rect(-34, -42, 68, 20, 7, c)+''.join(rect(-24+k % 3*18, -12+k//3*17, 12, 11, 3, CREAM_S) for k in range(6))
    spots = [(430, 250, -12, 1), (560, 190, 9, 1.1), (700, 240, -6, .95), (830, 176, 12, 1.05), (960, 236, -10, 1)]
    return film('snail-express', b, shadows((400, 712, 170), at=.2)+shadows((1090, 712, 60), at=JOKE)+[
        Piece('snail', group(racer, t=place(400, 708)), (400, 708), come=(-700, 0), at=.1, idle=dict(move=(10, 0), every=1.6)),
        Piece('speed', ''.join(stroke(f'M{x},{y}h{w}', '#FFFDF4', 9) for x, y, w in ((120, 600, 90), (96, 640, 70), (130, 680, 80))), (160, 640), 'fade', at=.8),
        *[Piece('sheet', sheet(TOMATO), (x, y), 'slide', (-30, 300), round(.7+.28*k, 2), dict(turn=8, every=1.3+.1*k), turn=t, scale=s, shared=True) for k, (x, y, t, s) in enumerate(spots)],
        Piece('pip', group(old, t=place(1080, 712, 0, 1.7)), (1080, 712), 'pop', at=JOKE, idle=dict(turn=2, every=2)),
        Piece('front', meadow_corner(W, H, 15), (W/2, H), come=(0, -60), at=0)])


def calming_tea():
    """Miss Tulip's tea calms every parcel. Drivers should not have any"""
    road = lambda x: 640+5*math.sin(x/250+.5)
    b = hills(W, 290, 8, (1200, 130), H, 370)+use('cloud-small', 300, 140, 1.4)+use('house-tulip', 170, 664, .9)+track(road, -10, W+10, 92, H)
    cup = solid('M-44,-52H44C44,-20 30,0 0,0C-30,0 -44,-20 -44,-52Z', PINK, PINK_S, PINK_L, 10, 0, 66, 4)+stroke('M44,-42C68,-46 66,-16 34,-14', PINK_S, 9)+oval(0, -52, 44, 9, '#B9703F')+oval(0, 4, 58, 8, CREAM)
    steam = ''.join(stroke(f'M{x},-70c-14,-20 14,-30 0,-52', '#FFFDF6', 8, opacity='.85') for x in (-16, 14))
    calm = group(parcels.with_face('cube', 'asleep'), t='translate(-70,0)')+group(parcels.with_face('crate', 'asleep'), t='translate(40,0)')+group(parcels.with_face('hat', 'asleep'), t='translate(-50,-84)')+group(parcels.with_face('plant', 'asleep'), t='translate(60,-84)')
    z = stroke('M-16,-18H16L-16,18H16', PLUM_XL, 10)
    return film('calming-tea', b, shadows((830, 708, 220), at=.2)+shadows((330, 716, 80), at=.7)+[
        Piece('van', group(van.vehicle(group(calm, t='translate(-36,-301) scale(.9)'), 10, face='face-asleep'), t=place(830, 704, 0, 1.08)), (830, 704), come=(-1200, 0), at=.1, idle=dict(move=(0, 8), every=1.8)),
        Piece('seller', use('tulip', 330, 716, 1.5), (330, 716), come=(-430, 0), at=.4, idle=dict(turn=2, every=1.5)),
        Piece('cup', group(cup+steam, t=place(486, 560, -6, 1.3)), (486, 560), 'pop', at=.9, idle=dict(turn=4, every=1.4)),
        *scattered('sleep', z, ((970, 250, 8, 1), (1030, 180, -6, 1.3), (1110, 120, 10, 1.6)), 1.3, 'pop', idle=dict(move=(8, 12), every=1.8)),
        Piece('snail', snail(1230, 712, 2, load=use('parcel-cube', -4, -56, .6)), (1230, 712), come=(-1360, 0), at=JOKE, idle=dict(move=(10, 0), every=1.4)),
        Piece('front', meadow_corner(W, H, 19), (W/2, H), come=(0, -60), at=0)])


def pea_shooter():
    """Pip's parcel shooter: delivered before the bell rings, and in place of it"""
    road = lambda x: 640+5*math.sin(x/250+3)
    b = hills(W, 290, 2, (700, 120), H, 370)+use('cloud', 420, 130, .9)+use('house-acorn', 1270, 664, 1.24)+track(road, -10, W+10, 92, H)
    gun = shadow(0, 4, 150, 14, .8)+group(rect(-80, -46, 300, 92, 30, LEAF_S)+rect(-80, -46, 300, 78, 30, LEAF)+rect(-60, -40, 250, 16, 8, LEAF_L)+oval(218, -2, 20, 46, LEAF_D)+''.join(circle(x, -4, 19, LEAF_L) for x in (-30, 24, 78, 132)), t='translate(0,-150) rotate(-28)')
    gun += use('wheel', -20, -54, 1)+use('wheel-light', -20, -54, 1)+stroke('M-118,-112L-176,-4', WOOD, 17)
    hole = path(smooth([(-46, -6), (-34, -40), (0, -30), (30, -48), (44, -8), (56, 26), (16, 32), (-8, 50), (-40, 30)]), '#5C4561')
    return film('pea-shooter', b, shadows((500, 712, 60), at=.4)+shadows((1080, 716, 70), at=JOKE+.3)+[
        Piece('gun', group(gun, t=place(290, 712, 0, 1.25)), (290, 712), come=(-570, 0), at=0, idle=dict(turn=2, every=.5)),
        Piece('pip', use('pip', 500, 716, 1.45), (500, 716), 'pop', at=.4, idle=dict(move=(0, 14), every=.5)),
        Piece('arc', dots('M560,350C760,130 1010,130 1190,330', 22, 5), (860, 200), 'pop', at=1.2),
        Piece('bang', dashes(552, 372, 40, 96, 7, -100, 30, MUSTARD_L, 12), (552, 372), 'pop', at=1),
        Piece('hole', group(hole, t=place(1272, 352, 0, 1.15)), (1272, 352), 'pop', at=JOKE-.2),
        Piece('parcel', group(parcels.with_face('cube', 'happy'), t=place(1272, 388, 14, .9)), (1272, 350), come=(-700, 100), at=JOKE-.5, idle=dict(turn=6, every=.4)),
        Piece('professor', use('acorn', 1080, 720, 1.5), (1080, 720), come=(0, -500), at=JOKE+.3, idle=dict(turn=3, every=.3)),
        Piece('front', meadow_corner(W, H, 23), (W/2, H), come=(0, -60), at=0)])


def winter_ice():
    """Snowdrop's ice cream: open in winter only, and it really keeps"""
    b = rect(0, 0, W, H, 0, '#A6C7E3')+path(f'M0,150C400,100 900,210 {W},130V{H}H0Z', '#C2D9EA')+path(f'M0,300C400,240 900,350 {W},270V{H}H0Z', '#DEE9EE')
    b += path(f'M0,430C300,370 700,450 {W},380V{H}H0Z', '#C3D6E7')+''.join(use('spruce', x, 520, s) for x, s in ((90, .8), (190, .6), (1390, .9)))+path(f'M0,520C500,480 1000,540 {W},500V{H}H0Z', '#EEF3F6')+path(f'M0,660C500,630 1000,680 {W},650V{H}H0Z', '#FFFFFF')
    b += ''.join(circle((k*173) % W, (k*97) % 560, 4+k % 4, '#FFFFFF') for k in range(46))
    cone = lambda x, y, c, s=1: group(path('M-16,0L0,46L16,0Z', WOOD_L)+stroke('M-9,6L4,34M9,6L-4,34', WOOD_S, 2.6)+circle(0, -8, 19, c)+circle(6, -14, 6, '#FFFFFF', opacity='.6'), t=place(x, y, 0, s))
    shop = stand(330, 300, ''.join(cone(x, -136, c) for x, c in ((-100, PINK), (-46, '#BFE6D8'), (8, MUSTARD_L), (62, PLUM_XL), (112, '#FFFDF6'))), ('#5E9FCB', CREAM), cone(0, -420, PINK, 2.4))
    man = cast.figure(None, 'pleased', (((-68, 50), (-62, 84), 188, False, False), ((80, 18), (88, -36), 12, True, False)))
    frozen = haze(group(man, t='translate(0,0) scale(1.3)'), None, '#9FD0E6', .6).replace(' id="None"', '')
    block = rounded([(-170, 14), (-160, -330), (-110, -372), (140, -376), (178, -320), (182, 12)], 26)
    ice = path(block, '#7CC0DC', opacity='.5')+path(rounded([(-150, 0), (-142, -316), (-104, -352), (-86, -350), (-112, -300), (-120, 0)], 12), '#FFFFFF', opacity='.6')+path(rounded([(120, -350), (150, -318), (156, -200), (140, -200)], 8), '#FFFFFF', opacity='.5')
    return film('winter-ice', b, shadows((980, 728, 180), at=.9)+[
        Piece('shop', group(shop, t=place(330, 700, 0, 1.1)), (330, 700), 'pop', at=0),
        Piece('seller', use('snowdrop', 640, 716, 1.16), (640, 716), come=(-300, 0), at=.4, idle=dict(turn=2, every=1.5)),
        Piece('hero', group(man, t=place(980, 724, 0, 1.3)), (980, 724), come=(640, 0), at=.6),
        Piece('cone', cone(1100, 480, PINK, 2), (1100, 520), 'pop', at=1.3),
        Piece('ice', group(frozen+ice, t=place(980, 724)), (980, 724), 'pop', at=JOKE),
        Piece('bird', group(use('toucan', 0, 0, 1.2), t=place(1010, 346)), (1010, 346), come=(540, 200), at=JOKE+.6, idle=dict(turn=4, every=.8))])


FILMS = umbrellas, alarm, burr_glue, woollen_wheels, snail_express, calming_tea, pea_shooter, winter_ice


def panels(): return [draw() for draw in FILMS]


# ------------------------------------------------------------- the theatre
def theatre():
    """dark hall with a screen; who watches sits below it"""
    b = rect(0, 0, WIDTH, HEIGHT, 0, '#33243D')+''.join(rect(x, 0, 50, HEIGHT, 0, '#2D1F37') for x in range(0, WIDTH, 100))
    b += rect(176, 14, 1568, 868, 30, '#2B1E33')+rect(186, 20, 1548, 852, 26, MUSTARD_S)+rect(186, 20, 1548, 844, 26, MUSTARD)+rect(198, 32, 1524, 822, 18, '#46304F')
    b += path('M0,1080V930C400,890 1520,890 1920,930V1080Z', '#2B1E33')
    return b


def audience():
    """the first row, seen from behind; 1920 wide, lies below the screen"""
    b = ''; dark, rim = '#1F1526', '#64497A'
    for k, (x, s) in enumerate(((90, 1.25), (290, 1), (480, 1.15), (1430, 1.05), (1630, 1.2), (1830, 1))):
        mop = path(lobed(ring(0, -150, 62, 30, 9, k+2, .2)), rim)+path(lobed(ring(-4, -146, 62, 30, 9, k+2, .2)), dark)
        if k == 2: mop = path('M-64,-120C-64,-176 -30,-190 2,-190C40,-190 66,-172 64,-120Z', rim)+path('M-68,-118C-68,-170 -34,-184 -2,-184C36,-184 62,-168 60,-118Z', dark)+path('M56,-130L116,-124L60,-110Z', dark)
        if k == 4: mop = stroke('M-16,-130L-34,-196M16,-130L38,-194', dark, 11)+circle(-36, -200, 12, dark)+circle(40, -198, 12, dark)
        b += group(path('M-78,20C-84,-80 -60,-150 0,-150C60,-150 84,-80 78,20Z', rim)+path('M-82,20C-88,-78 -64,-144 -4,-144C54,-144 78,-78 74,20Z', dark)+mop, t=place(x, 1086, 0, s))
    return b


def curtain(side):
    """half of the curtain, 980 x 1080; side -1 is the left one, its inner edge at 0,0"""
    w = 980; b = rect(0, 0, w, HEIGHT, 0, TOMATO_S)
    for k in range(0, w, 98): b += path(f'M{k+8},0H{k+62}C{k+70},400 {k+54},760 {k+66},1080H{k+4}C{k+14},760 {k+2},400 {k+8},0Z', TOMATO)+path(f'M{k+40},0H{k+56}C{k+64},400 {k+50},760 {k+60},1080H{k+46}C{k+50},760 {k+40},400 {k+40},0Z', TOMATO_L, opacity='.5')
    b += rect(0, 1010, w, 70, 0, MUSTARD_S)+rect(0, 1010, w, 12, 0, MUSTARD_L)+''.join(rect(x, 1030, 9, 50, 4, MUSTARD) for x in range(6, w, 20))
    inner = rect(w-26, 0, 26, HEIGHT, 0, TOMATO_D)+rect(w-26, 0, 8, HEIGHT, 0, MUSTARD)
    b += inner
    return group(b, t=f'translate({-w if side < 0 else w},0) scale({1 if side < 0 else -1},1)')


def banner():
    """a still strip, 970 x 120: the van pulls a cloth with room for one line (from 330 to 930); the snail is passenger"""
    b = rect(0, 6, 970, 120, 26, INK, opacity='.25')+rect(0, 0, 970, 120, 26, CREAM_D); d = round_rect(6, 5, 958, 106, 22)
    i = rect(0, 0, 970, 120, 0, '#BDE0DB')+path('M0,60C200,30 500,70 970,36V120H0Z', '#A2CBBB')+path('M0,88C300,74 600,92 970,80V120H0Z', '#9CC25F')+rect(0, 98, 970, 30, 0, '#F0D3A0')
    cloth = 'M300,22C420,12 520,34 640,24S860,14 948,26L930,56L948,88C860,78 740,96 640,86S420,74 300,84Z'
    i += path(cloth, MUSTARD_S, transform='translate(0,4)')+path(cloth, '#FFF6DC')+stitch('M314,32C430,22 530,44 640,34S850,24 930,34M314,75C430,66 530,86 640,77S850,68 930,78', MUSTARD_S, 2.6)
    i += stroke('M300,30L226,66M300,78L226,70', WOOD_S, 3.4)+group(van.vehicle(snail(-40, -302, 1.4), 10), t='translate(134,104) scale(-.25,.25)')
    return b+path(d, CREAM)+clip(d, i)
