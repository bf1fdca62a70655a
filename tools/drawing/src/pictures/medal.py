"""A finished chapter: its medal, the van as it is dressed, and a postcard for friends."""
import chapters, effects, skins, van
import interface as ui
from shapes import *
from type import *
from drawings import *
from palette import *


def draw():
    b = clip(f'M0,0H{WIDTH}V{HEIGHT}H0Z', chapters.piece(0)+group(chapters.piece(1), t=f'translate({chapters.WIDE},0)'))+ui.dim(.78)
    x, y, w, h = 410, 190, 1100, 700
    b += effects.glow(960, 330, 560, .6, 4, 20)+group(ui.card(w, h), t=f'translate({x},{y})')
    b += group(ui.panel(44, 250, w-88, 280), t=f'translate({x},{y})')
    b += circle(956, 282, 158, INK, opacity='.16')+use('medal-country', 960, 270, 1.12)
    b += text(960, 490, 'Chapter 1', 34, PLUM_L, 600)+text(960, 552, 'Sunday drive', 60, INK, 700)
    b += shadow(560, 704, 120, 10)+group(skins.dressed_van('honey', 'van-on-medal', 'face-cheering', turn=10, wheel='wheel-daisy'), t='translate(580,702) scale(.56)')
    for k, (px, py, s) in enumerate(((1250, 700, .8), (1340, 700, .66), (1420, 700, .9))): b += shadow(px, py+2, 40, 6, .6)+use(('moppet-rosa', 'moppet-bun', 'moppet-tall')[k], px, py, s*1.1)
    b += text(960, 640, 'Five roads, fifteen doors,', 36, INK, 500)+text(960, 686, 'one of them open on its own.', 36, INK, 500)
    b += group(ui.word_button(0, 0, 560, 138, 'blue', 'Share', 'share', 60, 1.2, gap=26), t=f'translate({x+w/2-280},{y+h-160})')
    b += ui.count(x+w/2+296, y+h-30, '+2', 44)+use('gem', x+w/2+318, y+h-34, .9)
    return page(b+ui.close_button(x+w-16, y+16)+ui.balances())
