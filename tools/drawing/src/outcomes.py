"""How a drive ended: one little picture for each way to lose, 420 x 262, and who waited at the door."""
import cast, effects, folk, van
from drawings import use
from palette import *
from pictures.retry import oops
from shapes import *

W, H = 420, 262


def snail(x, y, s=1, flip=1, load=''):
    """in no hurry, and still ahead; its foot at x, y, it creeps to the right"""
    b = path('M-44,0C-52,-2 -50,-10 -40,-11H26C34,-12 36,-22 38,-32C44,-44 58,-40 58,-30C58,-14 52,0 34,0Z', '#B3CC6B')
    b += path('M-44,0C-52,-2 -50,-10 -40,-11C-20,-6 20,-4 44,-10C42,-3 38,0 34,0Z', '#7FA155')
    b += stroke('M44,-38L40,-56M52,-38L56,-55', '#B3CC6B', 5)+circle(40, -57, 4.5, INK)+circle(56, -56, 4.5, INK)
    b += circle(41.4, -58.4, 1.4, '#FFFDF6')+circle(57.4, -57.4, 1.4, '#FFFDF6')+stroke('M50,-22Q55,-20 57,-25', INK, 2.6)
    b += circle(-4, -30, 27, PLUM_L)+clip('M-31,-30a27,27 0 1 0 54,0a27,27 0 1 0 -54,0Z', circle(6, -38, 26, PLUM_XL)+circle(0, -32, 17, PLUM_L))
    b += stroke('M-4,-30C-4,-37 6,-37 6,-29C6,-18 -14,-17 -15,-31C-15,-46 6,-50 14,-38', PLUM, 4)
    return group(b+load, t=place(x, y, 0, s, s*flip))


def corner_of_land(sky=('#BDE0DB', '#DBEAD8'), hills=('#A2CBBB', '#C1DBB6'), grass='#9CC25F', road=('#F0D3A0', '#F9E3B8', '#E2BE88'), sun=True):
    """what lies behind all these pictures"""
    b = rect(0, 0, W, H, 0, sky[0])+path(f'M0,92C120,64 260,110 {W},70V{H}H0Z', sky[1])
    if sun: b += circle(344, 60, 44, '#FFF6DC', opacity='.6')+circle(344, 60, 28, '#FFFAEA')
    b += path(f'M0,150C90,116 200,140 {W},112V{H}H0Z', hills[0])+path(f'M250,122C320,116 380,112 {W},112V{H}H250C280,190 262,150 250,122Z', hills[1])
    b += path(f'M0,186C120,166 280,182 {W},166V{H}H0Z', grass)+path(f'M0,206C120,190 280,204 {W},188V{H}H0Z', road[0])
    b += path(f'M0,206C120,190 280,204 {W},188V194C280,210 120,197 0,213Z', road[1])
    return b+path(f'M0,240C140,228 280,238 {W},224V233C280,247 140,238 0,250Z', road[2])


def framed(inside): return clip(round_rect(0, 0, W, H, 26), inside)


def too_late():
    """the stars are gone, the sun is going, and the snail has the parcel"""
    b = corner_of_land(('#F2C9A0', '#F8DDB4'), ('#B9A6B4', '#D9B7A6'), '#A8AC62', ('#E6C08F', '#F3D5A4', '#D0A377'), sun=False)
    low = circle(322, 128, 66, '#FFE9B0', opacity='.45')+circle(322, 128, 42, '#FFDF96')
    b = b.replace(f'<path d="M0,150', low+'<path d="M0,150', 1)
    b += use('parcel-crate', 70, 214, .7)+shadow(126, 238, 70, 8, .7)+group(cast.figure(None, 'worried', cast.ARMS_ON_HEAD), t='translate(116,238) scale(.8)')
    b += shadow(300, 238, 84, 8, .7)+snail(300, 238, 1.5, load=use('parcel-gift', -6, -54, .62, r=-6))
    b += ''.join(stroke(f'M{x},{y}h{w}', '#FFF4DE', 4) for x, y, w in ((196, 194, 26), (186, 212, 34), (202, 228, 22)))
    return framed(b)


def upside_down():
    """four wheels in the air, and somebody has moved in at once"""
    b = corner_of_land()
    b += shadow(206, 236, 168, 10, .8)+group(van.vehicle('', 24, face='face-shocked'), t='translate(206,112) rotate(176) scale(.44)')
    bird = solid('M-16,0C-22,-12 -12,-24 2,-24C14,-24 20,-14 18,-4L30,-8L22,4C12,10 -8,10 -16,0Z', TEAL, TEAL_S, TEAL_L, 5, 3)
    bird += circle(-4, -22, 11, TEAL)+path('M-14,-24L-26,-20L-14,-16Z', MUSTARD)+circle(-7, -24, 2.6, INK)+stroke('M0,6V14M8,6V14', MUSTARD_S, 3)
    b += group(bird, t='translate(262,94) scale(1.15)')
    note = stroke('M0,0V-22L14,-26V-4', PLUM, 4)+oval(-4, 1, 6, 4.6, PLUM)+oval(10, -3, 6, 4.6, PLUM)
    b += group(note, t='translate(222,62) rotate(-8) scale(.9)')+group(note, t='translate(300,58) rotate(12) scale(.7)')
    return framed(b+use('parcel-hat', 54, 232, .66, r=-14)+use('parcel-cube', 372, 226, .62, r=18))


def fallen_in():
    """the pond has kept the van; a duck has kept the cap"""
    b = corner_of_land()
    lake = 'M0,186C90,168 330,170 420,182V262H0Z'
    b += path(lake, '#6F9F5C', transform='translate(0,-9)')+path(lake, '#9CCFCF')
    b += clip(f'M0,0H{W}V206H0Z', group(van.vehicle('', 24, face='face-worried'), t='translate(168,262) rotate(-13) scale(.5)'))
    front = 'M0,204C60,196 110,210 170,203C240,196 300,210 420,200V262H0Z'
    b += path(front, '#B9E0DB')
    b += ''.join(rect(x, y, w, 4.5, 2.2, '#FFF8E0') for x, y, w in ((22, 226, 44), (120, 240, 70), (238, 222, 36), (300, 246, 60), (70, 212, 26)))
    duck = use('duck', 0, 0, 1.5)
    cap = path('M-19,0C-20,-18 -8,-26 3,-26C15,-26 23,-16 22,0Z', MUSTARD)+path('M-19,0C-20,-18 -8,-26 3,-26C-6,-20 -8,-8 -7,0Z', MUSTARD_S)
    cap += path('M16,-4C30,-8 42,-4 46,2C34,5 22,4 14,2Z', TEAL_L)+leaf_stroke(2, -25, 18, -50, LEAF)
    b += group(duck+group(cap, t='translate(28,-52) rotate(-4) scale(.84)'), t='translate(316,232)')
    return framed(b+use('parcel-gift', 246, 216, .6, r=14)+rect(214, 214, 66, 10, 0, '#B9E0DB'))


PICTURES = dict(parcels=lambda: oops(W, H), time=too_late, roof=upside_down, fall=fallen_in)


# ------------------------------------------------------------- portraits
# the middle of the face, how large it is drawn, the ground behind it
FACES = dict(dandelion=(-2, -128, 1.36, '#F3D9C4'), leek=(0, -186, 1.12, '#DCE8B8'), pip=(4, -92, 1.42, '#F9DDB0'), tulip=(-2, -136, 1.36, '#BFDFD8'),
             fig=(-2, -170, 1.36, '#F8D9A0'), fern=(2, -150, 1.3, '#F6CFC0'), acorn=(2, -152, 1.3, '#CFE0E8'), snowdrop=(2, -226, .92, '#7FA9C2'),
             burdock=(-6, -154, 1.28, '#F5C98A'))


def portrait(name):
    """a recipient in a round frame, radius 86"""
    x, y, s, ground = FACES[name]
    rays = group(effects.wedges(110, 14, '#FFFFFF', .2), t='translate(0,6)')
    return cast.portrait((ground, rays+group(use(name), t=f'scale({s}) translate({-x},{-y})')), 86)
