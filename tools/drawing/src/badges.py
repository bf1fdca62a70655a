"""What the post sews on a sleeve: a round patch for each achievement, radius 62, its middle at 0,0."""
import van
from drawings import use
from palette import *
from shapes import *


def patch(face, shade, light, inside):
    """felt with a thick seam"""
    d = 'M-52,0a52,52 0 1 0 104,0a52,52 0 1 0 -104,0Z'
    b = circle(0, 6, 62, INK, opacity='.2')+circle(0, 3, 62, CREAM_D)+circle(0, 0, 62, CREAM)+f'<circle r="57" fill="none" stroke="{shade}" stroke-width="7" stroke-dasharray="8 4"/>'
    return b+path(d, face)+clip(d, path('M-60,-60H-22C-44,-20 -40,30 -6,60H-60Z', shade, opacity='.35')+inside)


def first_door():
    """one parcel on one mat"""
    b = rect(-24, -38, 48, 74, 6, TEAL_S)+rect(-20, -34, 40, 70, 4, TEAL)+circle(0, -18, 8, '#FFF0C0')+circle(13, 4, 3.4, MUSTARD)
    return b+rect(-34, 32, 68, 10, 5, WOOD_S)+use('parcel-cube', 6, 36, .36)


def many_doors():
    """a ring with everybody's keys"""
    b = f'<circle cx="0" cy="-16" r="17" fill="none" stroke="{MUSTARD_S}" stroke-width="6"/>'
    for turn, c, cs in ((-42, TOMATO, TOMATO_S), (-14, MUSTARD, MUSTARD_S), (14, '#5DB3A8', TEAL_S), (42, PLUM_XL, PLUM_L)):
        b += group(rect(-3.5, 0, 7, 44, 3, cs)+rect(0, 30, 13, 6, 2, cs)+rect(0, 40, 10, 6, 2, cs)+circle(0, 0, 9, c)+circle(0, -1, 4, CREAM), t=f'translate(0,-14) rotate({-turn})')
    return b


def all_weathers():
    """sun on the left, rain on the right, and he in between"""
    b = circle(-22, -22, 16, MUSTARD_L)+''.join(rect(-2, -30, 4, 9, 2, MUSTARD_L, transform=f'translate(-22,-22) rotate({k*45})') for k in range(8))
    b += path('M0,-18C-4,-34 18,-40 24,-30C36,-34 46,-22 38,-14H2C-4,-14 -4,-18 0,-18Z', '#D7E3EC')+''.join(stroke(f'M{x},-8l-3,9', '#BFE0F0', 4) for x in (10, 22, 34))
    return b+group(van.vehicle('', 10), t='translate(-2,42) scale(.185)')


def landscape():
    """he has stood still for a moment"""
    cap = path('M-19,0C-20,-18 -8,-26 3,-26C15,-26 23,-16 22,0Z', MUSTARD)+path('M-19,0C-20,-18 -8,-26 3,-26C-6,-20 -8,-8 -7,0Z', MUSTARD_S)+path('M16,-4C30,-8 42,-4 46,2C34,5 22,4 14,2Z', TEAL_L)
    return path('M-60,26Q0,10 60,28V60H-60Z', LEAF)+use('bramble-bush', 0, 38, .7)+group(cap, t='translate(-4,-10) scale(.8)')+circle(-9, 4, 4.4, '#FFFDF6')+circle(9, 4, 4.4, '#FFFDF6')+circle(-8, 4, 2.8, INK)+circle(10, 4, 2.8, INK)+circle(1, 12, 5, CHEEK)


def two_hands():
    b = ''.join(stroke(f'M{x*44},50L{x*26},22', TEAL, 15)+circle(x*24, 16, 10, MUSTARD) for x in (-1, 1))
    return b+use('parcel-cube', -22, 10, .46, r=-5)+use('parcel-gift', 24, 10, .5, r=6)


def wrong_way_up(): return group(use('parcel-cube', 0, 24, .66), t='rotate(180)')+rect(-40, 33, 80, 5, 2.5, PLUM)+use('top-snail', 0, -21, .5)


def chimney():
    """the house is in the way"""
    b = path('M-60,36H60V60H-60Z', LEAF)+use('cottage', -16, 40, .78)
    for k, kind in enumerate(('crate', 'cube', 'hat', 'cube', 'gift')): b += use(f'parcel-{kind}', 27+(k % 2)*2, 40-(0, 15, 31, 43, 59)[k], .185, r=(0, 2, -3, 2, -4)[k])
    return b


def it_fitted():
    """all of them, in one van; the driver walks"""
    b = group(van.vehicle('', 10, face=None), t='translate(0,42) scale(.21)')
    b += clip('M-60,-60H60V60H-60Z', ''.join(use(f'parcel-{kind}', x, y, .2, r=r) for kind, x, y, r in (('crate', -26, -20, 0), ('cube', -4, -20, 0), ('crate', 18, -20, 0), ('long', -16, -37, -2), ('gift', 16, -37, 3), ('hat', -6, -47, 0))))
    return b+use('parcel-cube', 10, 14, .2)


GREEN_, BLUE, PINKY, SAND_ = ('#86B77A', '#5B8F62', '#B0D497'), ('#5E9FCB', '#3E76A6', '#96C8E6'), (PINK, PINK_S, PINK_L), ('#EAC17C', '#C9964F', '#F5DDA6')
BADGES = {'deliveries-1': (SAND_, first_door), 'deliveries-25': (PINKY, many_doors), 'deliveries-100': (BLUE, all_weathers), 'deliveries-300': (('#BFE1DB', '#8FC4BC', '#DFF1EC'), landscape),
          'parcels-10': (GREEN_, two_hands), 'parcels-100': ((PLUM_XL, PLUM_L, '#CDB5D2'), wrong_way_up), 'parcels-500': (BLUE, chimney), 'parcels-1500': (SAND_, it_fitted),
          'turbo-20': ((MUSTARD_L, MUSTARD_S, '#FFF0C0'), lambda: use('booster-turbo', 0, 2, .98)), 'jump-20': ((TEAL_L, TEAL, '#BFE6D8'), lambda: use('booster-jump', 0, 2, .96)),
          'monster-20': (PINKY, lambda: use('booster-monster', 0, 0, 1)), 'freeze-20': (('#CFE9F2', '#8FC6DE', '#F2FBFD'), lambda: use('booster-ice', 0, 0, .98))}


def badge(name):
    colours, draw = BADGES[name]
    return patch(*colours, draw())
