"""The VIP pass: what is free so far, and what lies ready for who has the pass."""
import rewards, scenery
import interface as ui
from shapes import *
from type import *
from drawings import *
from palette import *


def pile(x, y, side, cards):
    """cards dealt on a pile, the last one on top"""
    b = ''.join(group(rewards.pass_card('back'), t=f'translate({x-116+dx},{y+dy}) rotate({r} 116 150)') for dx, dy, r in ((-14, 12, -7), (12, 8, 5)))
    icon, amount = cards
    return b+group(rewards.pass_card(side)+ui.fitted(icon, 116, 128, 150)+ui.count(116, 244, amount, 46, 'mid'), t=f'translate({x-116},{y})')


def draw():
    b = scenery.quilted_land(0, -96, tower=False)+ui.dim(.82)
    x, y, w, h = 390, 150, 1140, 830
    b += rect(x+4, y+16, w-8, h, 46, INK, opacity='.3')+rect(x, y, w, h, 46, '#C97A2C')+rect(x, y, w, h-8, 45, MUSTARD)+rect(x+14, y+14, w-28, h-36, 34, '#6A4872')
    b += f'<rect x="{x+26}" y="{y+26}" width="{w-52}" height="{h-60}" rx="24" fill="none" stroke="{MUSTARD_L}" stroke-width="3" stroke-dasharray="11 9" stroke-linecap="round" opacity=".8"/>'
    b += ui.title_ribbon(x+w/2, y+6, 420, 'VIP pass', 60, 92)
    for cx, side, cards, lines in ((x+310, 'free', ('coin', '200'), ('Yours already',)), (x+830, 'vip', ('skin-honey', '1'), ('Yours with the pass',))):
        b += text(cx, y+136, lines[0], 38, CREAM, 600, fit=420)+pile(cx, y+176, side, cards)
    b += stroke(f'M{x+w/2},{y+140}V{y+520}', PLUM_XL, 3, stroke_dasharray='11 9')
    b += group(ui.button(520, 146, 52, 'gold', pat=True)+ui.fitted('gem', 172, 66, 86), t=f'translate({x+w/2-260},{y+h-212})')+text(x+w/2+40, y+h-212+94, '120', 76, INK, 700)
    b += text(x+w/2, y+h-226, 'For good, on all forty levels', 32, '#D9C8DC', 500)
    return page(b+ui.close_button(x+w-18, y+10)+ui.balances(gems='148'))
