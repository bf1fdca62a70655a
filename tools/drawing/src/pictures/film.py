"""A film plays: the theatre, its screen, the title between the first row."""
import films
import interface as ui
from shapes import *
from type import *
from drawings import *
from palette import *


def draw():
    film = films.umbrellas()
    b = films.theatre()+film.paper()+''.join(film.laid_out())+films.audience()
    b += text(960, 962, "Leek's umbrellas. They hold.", 50, CREAM, 700)
    b += ui.timer(1800, 96, 52, .55, '3', 46)
    return page(b)
