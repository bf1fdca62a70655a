"""The other dialogs: each has one drawing and says one thing."""
import jokes, rooms
import interface as ui
from pictures import dialogs
from shapes import *
from type import *
from drawings import *
from palette import *

#         drawing, title, lines, patch, buttons
SMALL = [('film', 'Lights down', ['The film is on its way.'], 'yellow', []), ('update', 'New parts', ['A newer version', 'is waiting for you.'], 'green', [('Later', 'grey', None), ('Update', 'green', None)]),
         ('love-yes', 'Thank you!', ['He needed that.', 'So did the cactus.'], 'red', [('Any time', 'green', None)]),
         ('love-no', 'Oh.', ['He will try harder.', 'Tell us what is wrong?'], 'yellow', [('Good luck', 'blue', None)]), ('leave-run', 'Leave this road?', ['The cactus will be sad,', 'and you start over.'], 'red', [('Stay', 'green', None), ('Leave', 'red', None)]),
         ('lost-box', 'Not yet', ['Three stars buy the box.', 'The snail can wait.'], 'green', [('OK', 'green', None)]), ('shards', 'Four shards', ['make one thing,', 'and some glue.'], 'yellow', [('I see', 'green', None)]),
         ('good-night', 'Leaving already?', ['The van is in bed.'], 'green', [('Stay', 'green', None), ('Good night', 'grey', None)])]


def joke(name, cx, cy, size):
    """a drawing within its patch"""
    x, y, w, h = measure().box(jokes.PICTURES[name]()); s = size/max(w, h)
    return group(jokes.PICTURES[name](), t=f'translate({num(cx-(x+w/2)*s)},{num(cy-(y+h/2)*s)}) scale({s:.3f})')


def draw():
    b = rooms.garage(driver=False)+ui.dim(.82); s = .68; gap = 40; x0 = (WIDTH-3*800*s-2*gap)/2
    for k, (name, title, lines, patch, buttons) in enumerate(SMALL):
        picture = ui.felt(158, 152, 106, patch)+joke(name, 158, 152, 200)
        b += group(dialogs.small(f'dialog-{name}', title, lines, picture, buttons), t=f'translate({num(x0+k%3*(800*s+gap))},{24+k//3*354}) scale({s})')
    return page(b)
