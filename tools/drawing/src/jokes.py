"""One drawing for each dialog that needs one, each with a small joke. About 260 wide, 210 high; foot at 0,0."""
import math

import cast, van
from drawings import use
from outcomes import snail
from palette import *
from pictures.comic import HAND_ON_HEART
from shapes import *
from story import HEART


def ground(rx=110, x=-4): return shadow(x, 2, rx, 10, .6)


def person(x, y, mood, arms, s=.74): return group(cast.figure(None, mood, arms), t=place(x, y, 0, s))


def projector():
    """a film is coming; one of its reels belongs to the van"""
    b = path('M78,-112L150,-168V-26Z', '#FFE9AE', opacity='.55')+path('M78,-106L150,-130V-72Z', '#FFF6D2', opacity='.7')+ground()
    b += stroke('M-10,-52L-62,0M10,-52L60,0M0,-52V-2', WOOD_S, 9)
    reel = circle(0, 0, 40, PLUM_D)+circle(0, -1, 37, PLUM_L)+''.join(circle(20*math.cos(a), 20*math.sin(a)-1, 9, PLUM) for a in (k*2*math.pi/5 for k in range(5)))+circle(0, -1, 7, MUSTARD)
    b += group(reel, t='translate(-54,-162)')+use('wheel', 36, -164, .74)+use('wheel-light', 36, -164, .74)+stroke('M-88,-140Q-92,-112 -62,-112', PLUM_D, 5)
    d = round_rect(-70, -134, 132, 86, 14)
    b += solid(d, TEAL, TEAL_S, TEAL_L, 12, 0, 112, 6)+rect(58, -118, 26, 38, 6, PLUM)+rect(58, -118, 26, 10, 5, PLUM_L)
    b += circle(-14, -90, 20, CREAM)+van.berry(-14, -92, .98)+stroke('M-70,-76H-92V-62', MUSTARD_S, 7)+circle(-92, -60, 7, TOMATO)
    return b+use('moppet-bun', -108, 0, .82)


def new_parts():
    """the new version flies. Nearly"""
    feather = lambda k: ''.join(path(f'M0,0C{-18-k*16},{-14-k*4} {-58-k*18},{-30+k*14} {-86-k*14},{-22+k*22}C{-66-k*10},{-4+k*16} {-30},{8+k*4} 0,0Z', c) for c in (('#FFFDF6', CREAM_S, CREAM_D)[k],))
    wing = feather(2)+feather(1)+feather(0)+stroke('M-8,-6L-26,-14M-2,-2L-14,12', TOMATO, 4)
    b = shadow(-6, 2, 100, 8, .5)+group(van.vehicle('', 10, face='face-cheering'), t='translate(0,-26) rotate(-6) scale(.5)')
    b += group(wing, t='translate(-52,-118) rotate(14) scale(1.05)')
    for x, y, w in ((-70, -8, 30), (6, -6, 26), (72, -12, 30)): b += stroke(f'M{x-w/2},{y}q{w/2},7 {w},0', CREAM, 5)
    return b+use('level-up', 112, -150, .9)


def snail_mail():
    """a notice; it left on Monday"""
    letter = rect(-34, -24, 68, 46, 5, CREAM_D)+rect(-34, -26, 68, 46, 5, '#FFFDF6')+stroke('M-31,-23L0,2L31,-23', CREAM_D, 4)+circle(0, 2, 8, TOMATO)
    return ground(126)+snail(0, 0, 2.3, load=group(letter, t='translate(-4,-68) rotate(-8) scale(.8)'))+''.join(stroke(f'M{x},{y}h{w}', CREAM_D, 5) for x, y, w in ((-150, -40, 26), (-138, -20, 16)))


def thumb_up():
    """well done: first, second and third place, all his"""
    box = lambda x, w, h, c, cs, cl: rect(x, -h, w, h, 5, c)+rect(x, -h, w*.25, h, 5, cs)+rect(x, -h, w, 9, 4, cl)
    b = ground(120)+box(-118, 80, 44, TEAL, TEAL_S, TEAL_L)+box(38, 80, 32, PINK, PINK_S, PINK_L)+box(-42, 84, 66, MUSTARD, MUSTARD_S, MUSTARD_L)
    b += use('medal-2', -78, -58, .72)+use('medal-3', 78, -46, .72)+use('medal-1', 0, -24, .7)
    return b+person(0, -66, 'cheering', cast.ARMS_UP, .56)


def van_on_hanger():
    """a new coat for the van, fresh from the cleaner's"""
    b = ground(104)+stroke('M0,-196C0,-216 24,-214 20,-198C18,-190 6,-190 4,-180', '#8F8496', 7)+stroke('M4,-180L-92,-142M4,-180L100,-142', WOOD_S, 13)+stroke('M4,-182L-90,-145M4,-182L98,-145', WOOD_L, 5)
    b += group(use('skin-honey'), t='translate(2,-18) scale(.46)')
    film = 'M-112,-150C-60,-166 70,-166 118,-150L126,-8C60,4 -60,4 -118,-8Z'
    b += path(film, '#FFFFFF', opacity='.26')+stroke('M-88,-130L-96,-40M70,-138L92,-60M84,-138L102,-76', '#FFFFFF', 6, opacity='.6')
    tag = path('M0,0L14,-10H50V18H14Z', TOMATO)+circle(14, 4, 4, CREAM)
    return b+group(tag, t='translate(96,-126) rotate(24)')


def heart_box():
    """does anybody like him? He has prepared for both answers"""
    b = ground(104)+person(-26, 0, 'proud', HAND_ON_HEART, .78)
    return b+group(HEART, t='translate(84,-150) rotate(12) scale(1.9)')+group(HEART, t='translate(116,-96) rotate(-14) scale(1.05)')+use('parcel-gift', 92, 0, .8)


def hugged_cactus():
    """he had to hug somebody"""
    arms = ((-84, 40), (-30, 62), 84, False, True), ((84, 40), (34, 70), -84, False, True)
    b = ground(104)+group(cast.figure(None, 'cheering', arms, held=use('parcel-plant', 2, 112, 1.12), bag=False), t='scale(.78)')
    return b+''.join(group(HEART, t=place(x, y, r, s)) for x, y, r, s in ((88, -160, 14, 1.4), (116, -110, -10, .9), (-100, -146, -16, 1)))


def own_cloud():
    """nobody likes him; the cactus shares the umbrella"""
    b = ground(108)+person(-34, 0, 'worried', cast.ARMS_ON_HEAD, .66)+use('parcel-plant', 70, 0, 1.05)
    b += stroke('M72,-96L62,-176', WOOD_S, 6)+path('M-4,-150C6,-196 100,-214 128,-166C110,-166 98,-160 90,-154C76,-162 56,-160 44,-150C30,-158 12,-158 -4,-150Z', TOMATO)
    b += path('M-4,-150C6,-196 60,-200 64,-191C42,-184 40,-164 44,-150C30,-158 12,-158 -4,-150Z', TOMATO_S)
    cloud = 'M-56,0C-76,0 -76,-24 -56,-26C-54,-50 -22,-54 -10,-38C4,-52 34,-46 36,-24C54,-28 66,-12 58,0Z'
    b += group(solid(cloud, '#B9C3D0', '#98A5B8', '#D7DEE6', 6, 5), t='translate(-38,-186) scale(.9)')
    return b+''.join(stroke(f'M{x},{y}l-4,14', '#7FB0CF', 5) for x, y in ((-84, -172), (-58, -164), (-6, -170), (8, -186), (-96, -144)))


def goodbye():
    """the cactus packs its handkerchief"""
    b = ground(104)+use('parcel-plant', -26, 0, 1.75)+path('M-30,-96C-26,-88 -24,-85 -24,-81A7,7 0 0 1 -38,-81C-38,-85 -34,-88 -30,-96Z', '#8FC6E0')
    b += stroke('M-42,-112q6,-7 12,0M-16,-112q6,-7 12,0M-32,-98q9,-8 18,0', INK, 4)
    d = round_rect(34, -62, 84, 62, 9); b += stroke('M60,-62V-74H92V-62', WOOD_D, 7)+solid(d, WOOD, WOOD_S, WOOD_L, 9, 0, 72, 5)
    return b+rect(46, -62, 9, 62, 0, WOOD_D)+rect(98, -62, 9, 62, 0, WOOD_D)+path('M64,-62L86,-62L92,-38L78,-46L68,-36Z', '#FFFDF6')+''.join(circle(x, y, 2.6, TOMATO) for x, y in ((74, -54), (82, -50), (78, -58)))


def milestone():
    """a new level; the paint is still wet"""
    b = ground(104)+solid('M-62,0V-112C-62,-166 62,-166 62,-112V0Z', '#E4DACF', '#B5A7A6', '#F6F0E8', 14, 0, 96, 8)
    b += stroke('M-44,-30l16,-8M20,-22l18,6M-30,-128l12,-8', '#B5A7A6', 4)+use('moppet-rosa', 96, 0, .95)
    brush = rect(-5, -6, 10, 54, 5, WOOD)+rect(-9, -16, 18, 14, 3, '#A99AA8')+path('M-11,-16H11L8,-40Q0,-50 -8,-40Z', TOMATO)
    b += group(brush, t='translate(66,-98) rotate(-52)')+path('M-100,0V-32H-64V0Z', TEAL)+path('M-100,0V-32H-90V0Z', TEAL_S)+oval(-82, -32, 18, 5, TOMATO)+stroke('M-74,-30V-16', TOMATO, 6)
    return b


def mended_pot():
    """four shards make a thing; the glue was for five"""
    b = ground(100)+group(use('top-teapot'), t='scale(2.4)')
    b += stroke('M-34,-30L-12,-58L-22,-82M-12,-58L22,-70M22,-70L18,-22', CREAM, 4)
    plaster = rect(-19, -7, 38, 14, 7, '#F3C9A0')+rect(-7, -7, 14, 14, 0, '#E2AE85')+''.join(circle(x, y, 1.4, '#C98F68') for x in (-3, 3) for y in (-3, 3))
    b += group(plaster, t='translate(20,-46) rotate(-38)')
    for x, y, r, n in ((-104, -22, -20, 'shard-common'), (-96, -104, 16, 'shard-rare'), (116, -24, 12, 'shard-epic'), (-50, -156, 10, 'shard-common')): b += use(n, x, y, 1, r=r)
    return b


def lost_box():
    """three stars buy the box; the snail lives there rent-free until then"""
    b = ground(104)+use('lost-box', -10, 0, 1.5)
    board = rect(-5, 0, 10, 92, 4, WOOD_S)+rect(-62, -40, 124, 50, 9, WOOD_S)+rect(-62, -43, 124, 48, 9, WOOD_L)
    board += use('star-on', -36, -18, .42)+use('star-off', 0, -18, .42)+use('star-off', 36, -18, .42)
    return b+group(board, t='translate(98,-90) rotate(6)')


def moth():
    """no coins: there was only a moth in the purse, and it is leaving"""
    b = ground(92)
    d = 'M-76,-84C-110,-50 -98,0 -54,0H54C98,0 110,-50 76,-84Z'
    b += path('M-70,-84C-64,-112 -44,-122 0,-122C44,-122 64,-112 70,-84Z', PLUM_D)+solid(d, '#B86A6F', '#8F4B5B', '#D68C88', 14, 4, 110, 10)
    b += stroke('M-74,-84Q0,-66 74,-84', MUSTARD_S, 11)+stroke('M-74,-87Q0,-69 74,-87', MUSTARD, 8)+stroke('M-72,-88C-66,-116 -46,-124 0,-124C46,-124 66,-116 72,-88', MUSTARD, 8)
    b += circle(-6, -132, 9, MUSTARD)+circle(8, -130, 9, MUSTARD_S)+stroke('M-40,-34l14,-10M32,-28l14,8', '#8F4B5B', 4)
    wing = solid('M0,0C10,-30 44,-36 48,-14C50,4 24,12 0,6Z', '#EBDCC0', '#CDB796', None, 5, 3)+circle(30, -13, 6, '#B99F7C')
    m = group(wing)+group(wing, t='scale(-1,1)')+oval(0, 2, 6, 15, '#8A7383')+stroke('M-2,-12q-5,-10 -12,-11M2,-12q5,-10 12,-11', '#8A7383', 2.6)+circle(-2.4, -5, 1.7, INK)+circle(2.4, -5, 1.7, INK)
    way = f'<path d="M14,-118C44,-134 20,-158 44,-166" fill="none" stroke="{CREAM_D}" stroke-width="5" stroke-dasharray="1 11" stroke-linecap="round"/>'
    return b+way+group(m, t='translate(64,-184) rotate(18)')


def pebble():
    """no gems: a pebble, but very well presented"""
    b = ground(96)+solid('M-92,-56V-70C-96,-128 -80,-150 0,-152C80,-150 96,-128 92,-70V-56Z', PLUM, PLUM_D, None, 8, 0)
    b += clip('M-78,-70C-82,-118 -68,-136 0,-138C68,-136 82,-118 78,-70Z', rect(-90, -140, 180, 80, 0, '#7F5886')+''.join(stroke(f'M{x},-140V-60', '#6A4872', 4) for x in range(-70, 80, 20)))
    b += path('M-66,-58C-60,-84 60,-84 66,-58Z', PINK_S)+path('M-66,-58C-56,-76 40,-82 58,-70C30,-72 -30,-70 -66,-58Z', PINK)
    b += solid('M-27,-70C-34,-88 -18,-106 4,-104C26,-102 34,-86 27,-70Z', '#B5A7A6', '#8E8290', '#D6CDD0', 6, 4)
    b += stroke('M-8,-84q4,4 8,0M8,-84q4,4 8,0', INK, 2.8)+solid(round_rect(-92, -64, 184, 64, 12), PLUM_L, PLUM, PLUM_XL, 12, 0, 160, 6)
    return b+rect(-16, -50, 32, 28, 6, MUSTARD)+circle(0, -38, 4.5, PLUM)+use('spark', 56, -122, 1.3)+use('spark', -54, -112, .9)


def weighed_stars():
    """how many stars? He has polished all of them, just in case"""
    b = ground(116)+person(-46, 0, 'proud', cast.ARMS_UP, .64)
    b += use('star-on', 66, -58, 1.35, r=-6)+use('star-on', 138, -24, .56, r=14)+use('star-on', 134, -124, .62, r=10)
    cloth = path('M0,0C14,-10 34,-4 40,8C30,14 34,24 22,28C14,20 2,24 -6,16Z', '#8CC6DE')+stroke('M6,4L28,14', '#5E9FCB', 3)
    return b+group(cloth, t='translate(26,-84) rotate(-14) scale(1.3)')+''.join(use('spark', x, y, s) for x, y, s in ((26, -16, 1.3), (92, -74, 1.8), (70, -140, 1.2)))


def good_night():
    """leaving already? The van has its cap on"""
    b = shadow(-6, 2, 126, 10, .7)+group(van.vehicle('', 14, face='face-asleep'), t='translate(0,0) scale(.56)')
    cap = solid('M-70,0C-58,-58 -8,-84 66,-70C92,-64 104,-40 100,-16C92,-34 76,-44 58,-42C60,-26 66,-12 72,0Z', '#5E9FCB', '#3E76A6', '#96C8E6', 10, 6, 70, 16)
    cap += clip('M-70,0C-58,-58 -8,-84 66,-70C92,-64 104,-40 100,-16C92,-34 76,-44 58,-42C60,-26 66,-12 72,0Z', ''.join(path(f'M{x},10l26,-100h14l-26,100Z', '#FFFDF6', opacity='.55') for x in range(-80, 110, 40)))
    cap += rect(-78, -10, 158, 22, 11, '#FFFDF6')+rect(-78, 2, 158, 10, 5, '#DCE6EC')+circle(101, -8, 15, '#FFFDF6')
    b += group(cap, t='translate(-24,-172) rotate(-3) scale(.9)')
    z = lambda x, y, s: group(stroke('M-9,-10H9L-9,10H9', PLUM_XL, 6), t=place(x, y, -8, s))
    return b+z(92, -166, 1.1)+z(118, -196, .8)


def round_world():
    """the endless road: it is only endless because it is round"""
    r = 74; cx, cy = 0, -78
    b = shadow(-4, 4, 76, 9, .6); d = f'M{cx-r},{cy}a{r},{r} 0 1 0 {2*r},0a{r},{r} 0 1 0 {-2*r},0Z'
    patches = ''.join(path(f'M{cx},{cy}L{num(cx+110*math.cos(a))},{num(cy+110*math.sin(a))}L{num(cx+110*math.cos(a+math.pi/4))},{num(cy+110*math.sin(a+math.pi/4))}Z', c)
        for a, c in zip((k*math.pi/4-math.pi/2 for k in range(8)), ('#9CC25F', '#C3B9AC', '#93B27A', '#E4B76E', '#7FBC58', '#A8744E', '#F6FAFB', '#B9C8E3')))
    seams = ''.join(stitch(f'M{cx},{cy}L{num(cx+r*math.cos(a))},{num(cy+r*math.sin(a))}', '#FFFDF6', 3) for a in (k*math.pi/4-math.pi/2 for k in range(8)))
    b += path(d, '#F0D3A0', stroke='#F0D3A0', stroke_width=13)+path(d, '#9CC25F')+clip(d, patches+seams+path(f'M{cx-r-4},{cy-r}H{cx-18}C{cx-52},{cy-20} {cx-40},{cy+40} {cx},{cy+r+4}H{cx-r-4}Z', INK, opacity='.12'))
    b += group(van.vehicle('', 10, face='face-pleased'), t=f'translate({cx+2},{cy-r-1}) scale(.27)')
    b += group(use('young-tree', 0, 0, .24), t=f'translate({cx},{cy}) rotate(68) translate(0,{-r-3})')+group(use('saguaro', 0, 0, .28), t=f'translate({cx},{cy}) rotate(120) translate(0,{-r-3})')
    b += group(use('spruce', 0, 0, .2), t=f'translate({cx},{cy}) rotate(-72) translate(0,{-r-3})')+group(use('cottage', 0, 0, .7), t=f'translate({cx},{cy}) rotate(-118) translate(0,{-r-3})')
    return b


def order_board():
    """today's orders; the clerk has found a place for one more"""
    b = ground(112)+stroke('M-80,0V-150M84,0V-150', WOOD_S, 11)+rect(-116, -196, 232, 140, 13, WOOD_S)+rect(-116, -199, 232, 138, 13, WOOD)+rect(-104, -188, 208, 114, 7, '#A8C7A0')
    for k, (x, y, r) in enumerate(((-74, -156, -6), (-22, -150, 4), (30, -158, -3), (76, -148, 7), (-70, -104, 5), (-16, -100, -7), (36, -106, 3))):
        note = rect(-21, -17, 42, 40, 4, CREAM_D)+rect(-21, -19, 42, 40, 4, ('#FFFBEF', '#FBE3D2', '#E2F0E4', '#FFF0C6')[k % 4])+stroke('M-12,-2H12M-12,7H4', CREAM_D, 4)+circle(0, -17, 4.5, (TOMATO, TEAL, MUSTARD, PLUM_L)[k % 4])
        b += group(note, t=place(x, y, r))
    return b+group(cast.clerk('joy', arm_d='M-30,-92C-48,-100 -58,-116 -62,-128', hand=(-64, -134), id=None), t='translate(118,0) scale(.66)')


def well_read():
    """the whole story; somebody has marked the place with a biscuit"""
    b = ground(120); page_ = 'M0,-28C-30,-52 -84,-56 -126,-44V-126C-84,-138 -30,-134 0,-110Z'
    b += path('M-136,-12L-134,-116H134L136,-12C90,-24 40,-20 0,-4C-40,-20 -90,-24 -136,-12Z', TOMATO_S)+path('M-132,-20L-130,-120H130L132,-20C90,-32 40,-28 0,-12C-40,-28 -90,-32 -132,-20Z', TOMATO)
    for side in 1, -1: b += group(path(page_, CREAM_D, transform='translate(0,7)')+path(page_, '#FFFDF6' if side > 0 else CREAM), t=f'translate(0,-4) scale({side},1)')
    left = clip(round_rect(-112, -120, 92, 56, 7), rect(-112, -120, 92, 56, 0, '#BDE0DB')+path('M-112,-84Q-70,-96 -20,-82V-60H-112Z', LEAF)+circle(-40, -106, 9, '#FFF6DC'))+group(van.vehicle('', 10), t='translate(-68,-68) scale(.13)')
    b += group(left, t='translate(0,2) rotate(2 -66 -92)')+''.join(stroke(f'M22,{y}C50,{y-12} 84,{y-16} 110,{y-14}', CREAM_D, 5) for y in (-102, -86, -70, -54))
    bite = circle(0, 0, 22, WOOD_S)+circle(0, -2, 21, WOOD_L)+circle(-6, -8, 3, WOOD_D)+circle(8, -3, 3, WOOD_D)+circle(-3, 8, 3, WOOD_D)+circle(20, -15, 9, '#FFFDF6')
    return b+group(bite, t='translate(52,-116) rotate(14)')


def wrapping():
    """nearly done; only the moppet has to come out of the bow"""
    b = ground(104)+use('parcel-gift', 0, 0, 2.1)+use('moppet-bun', 0, -112, .72)
    ribbon = 'M-78,-20C-112,-40 -122,0 -98,6C-80,10 -86,-16 -108,-18M-98,6C-60,16 -20,-2 10,6'
    b += stroke(ribbon, PLUM, 9)+stroke(ribbon, PLUM_L, 4)
    blades = stroke('M0,0L34,-38M34,0L0,-38', '#B5A7A6', 7)+stroke('M1,-3L34,-40', '#E4DEE6', 2.6)
    return b+group(blades+'<circle cx="-6" cy="9" r="9" fill="none" stroke="#E4573A" stroke-width="6"/><circle cx="40" cy="9" r="9" fill="none" stroke="#E4573A" stroke-width="6"/>', t='translate(92,-12) rotate(28)')


PICTURES = {'orders': order_board, 'story': well_read, 'wrapping': wrapping, 'film': projector, 'update': new_parts, 'notice': snail_mail, 'well-done': thumb_up, 'skin-reward': van_on_hanger, 'love': heart_box,
            'love-yes': hugged_cactus, 'love-no': own_cloud, 'leave-run': goodbye, 'level-reached': milestone, 'shards': mended_pot,
            'lost-box': lost_box, 'no-coins': moth, 'no-gems': pebble, 'rating': weighed_stars, 'good-night': good_night, 'endless': round_world}


# ------------------------------------------------------------- reminders: small pictures within a line of words
def reminder_gift(): return use('parcel-gift', 0, 30, .9)+use('coin', 24, -30, .6, r=14)+use('spark', -28, -28, .8)


def reminder_parcel():
    b = use('parcel-cube', 0, 32, .86)+stroke('M-22,-18q5,-6 11,0M4,-18q5,-6 11,0', INK, 3.6)
    return b+circle(26, 20, 17, MUSTARD_S)+circle(26, 19, 13, CREAM)+stroke('M26,19V10M26,19L33,22', INK, 3.4)


def reminder_van(): return group(van.vehicle('', 10, face='face-pleased'), t='translate(-2,30) scale(.19)')+stroke('M42,-18q8,8 0,18M51,-25q14,15 0,32', TOMATO, 4)


def reminder_cup():
    return use('trophy', -4, -4, .86)+use('moppet-rosa', 22, 34, .36)+stroke('M-40,20h-12M-38,6h-8', PLUM_XL, 4)


REMINDERS = dict(gift=reminder_gift, parcel=reminder_parcel, van=reminder_van, cup=reminder_cup)
