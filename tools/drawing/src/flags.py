"""Flags of the game's lands, and the stamps that stand for languages. None of them is a real country's."""
import van
from palette import *
from shapes import *
from type import outline

W, H = 78, 52


def cloth(inside, ground):
    """paper rim, then the cloth; origin at its upper left corner"""
    return (rect(-3, 0, W+6, H+6, 11, CREAM_D)+rect(-3, -3, W+6, H+6, 11, '#FFFDF6')
            + clip(round_rect(0, 0, W, H, 8), rect(0, 0, W, H, 0, ground)+inside))


def slanted(colours, width=26, lean=.8):
    return ''.join(path(f'M{-40+k*width},{H}L{num(-40+k*width+H*lean)},0h{width+.5}L{num(-40+(k+1)*width+.5)},{H}Z', colours[k % len(colours)]) for k in range(7))


def chevrons(colours, step=17):
    """pointing up, like peaks"""
    return ''.join(path(f'M-4,{y+24}L{W/2},{y-10}L{W+4},{y+24}V{y+24+step+1}L{W/2},{y-10+step+1}L-4,{y+24+step+1}Z', colours[k % len(colours)]) for k, y in enumerate(range(-34, 60, step)))


def waves(colours, step=13):
    line = lambda y: f'M-4,{y}Q9,{y-9} 22,{y}T48,{y}T74,{y}T100,{y}V70H-4Z'
    return ''.join(path(line(k*step), c) for k, c in enumerate(colours))


def zigzag(colours, step=15):
    line = lambda x: f'M{x},-2'+''.join(f'L{x+(10 if k % 2 else 0)},{k*9}' for k in range(1, 8))+f'H{W+20}V-2Z'
    return ''.join(path(line(-8+k*step), c) for k, c in enumerate(colours))


def arcs(colours, step=15):
    """bent stripes round the lower left corner, like ribs of a leaf"""
    return ''.join(circle(2, H+2, 92-k*step, c) for k, c in enumerate(colours))


def scallops(colours, step=14):
    """rows of snow cushions"""
    row = lambda y: f'M-8,-4H{W+8}V{y}'+''.join('a7.8,7.8 0 0 1 -15.6,0' for _ in range(7))+'Z'
    return ''.join(path(row(y), c) for y, c in reversed([(k*step+4, c) for k, c in enumerate(colours)]))


def lands():
    """{code: flag}: one land for each world"""
    F, S = '#FFFDF6', '#8CC6DE'
    flags = {
        'xa': (slanted([TEAL, F, PINK, F], 19), F),
        'xb': (zigzag([MUSTARD, TOMATO, F, TOMATO, MUSTARD, F]), F),
        'xc': (chevrons([F, '#7FA0C8', F, PLUM_XL]), F),
        'xd': (waves([MUSTARD_L, TOMATO_L, MUSTARD_L, '#C9684A']), MUSTARD_L),
        'xe': (arcs(['#2F7A5C', '#90CA68', F, '#52A26C', MUSTARD, '#2F7A5C']), '#90CA68'),
        'xf': (slanted([PLUM, '#DB833E', PLUM, PLUM_L], 22, -.9)+circle(W-17, 15, 10, '#FFE9B0'), PLUM),
        'xg': (scallops([F, S, F, '#5E9FCB']), '#5E9FCB'),
        'xh': (slanted([TOMATO, F, '#4F8C7F', F], 15, 1.2), F)}
    return {code: cloth(*flag) for code, flag in flags.items()}


def anywhere():
    """for who has not chosen a land: the post's own"""
    return cloth(slanted(['#E2DAE2', '#D3C7D4'], 20)+circle(W/2, H/2, 20, CREAM)+van.berry(W/2, H/2-2, .98), '#E2DAE2')


def perforated(w, h, bite=5.5):
    """outline of a stamp"""
    nx, ny = round(w/(3.1*bite)), round(h/(3.1*bite)); sx, sy = w/nx, h/ny; d = 'M0,0'
    def side(n, s, dx, dy):
        flat = (s-2*bite)/2
        return ''.join(f'l{num(dx*flat)},{num(dy*flat)}a{bite},{bite} 0 0 0 {num(2*bite*dx)},{num(2*bite*dy)}l{num(dx*flat)},{num(dy*flat)}' for _ in range(n))
    return d+side(nx, sx, 1, 0)+side(ny, sy, 0, 1)+side(nx, sx, -1, 0)+side(ny, sy, 0, -1)+'Z'


def language(letter, face, shade, light):
    """a stamp with the letter that only this language is proud of; 84 x 68"""
    w, h = 84, 68; d = perforated(w, h)
    b = path(d, INK, opacity='.2', transform='translate(0,5)')+path(d, CREAM_D, transform='translate(0,3)')+path(d, '#FFFDF6')
    inner = round_rect(9, 9, w-18, h-18, 6); b += path(inner, face)+clip(inner, path(f'M0,{h}L{w},-10V{h}Z', shade, opacity='.45'))
    left, base = LETTERS[letter]; sign = outline(letter, 52, 700)
    return b+path(sign, shade, transform=f'translate({left},{base+3})')+path(sign, '#FFFDF6', transform=f'translate({left},{base})')


LETTERS = {'&': (23, 49), 'ß': (26, 50), 'ç': (27.5, 43), 'ñ': (26, 50), 'ò': (26, 50)}       # where each stands on its stamp
LANGUAGES = dict(en=('&', PINK_S, '#B75C6C', PINK), de=('ß', MUSTARD_S, '#B8722B', MUSTARD), fr=('ç', '#5E9FCB', '#3E76A6', '#96C8E6'),
                 es=('ñ', TOMATO, TOMATO_S, TOMATO_L), it=('ò', '#6FA85A', '#4C7F47', LEAF_L))
