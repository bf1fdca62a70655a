"""Live text, for pictures only: no sprite ever contains a word. Reads Fredoka itself, for fit checks and drawn lettering."""
import functools
import os
import struct

from shapes import num, INK

FONT = 'Fredoka'
CUTS = {300: '300Light', 400: '400Regular', 500: '500Medium', 600: '600SemiBold', 700: '700Bold'}
HERE = os.path.dirname(os.path.abspath(__file__))
FOLDERS = [os.path.join(HERE, '..', '..', '..', 'assets', 'fonts')]+[os.path.expanduser(f) for f in ('~/.fonts', '~/.local/share/fonts', '~/Library/Fonts')]


def text(x, y, s, size, fill=INK, weight=600, anchor='middle', fit=None, **a):
    """fit = widest allowed line; a longer one is reported"""
    if fit and width(s, size, weight) > fit: print(f'  too wide: "{s}" is {width(s, size, weight):.0f} of {fit}')
    more = ''.join(f' {k}="{v}"' for k, v in a.items())
    return (f'<text x="{num(x)}" y="{num(y)}" font-family="{FONT}" font-weight="{weight}" font-size="{num(size)}" '
            f'fill="{fill}" text-anchor="{anchor}"{more}>{s}</text>')


class Font:
    """a plain TrueType file"""
    def __init__(self, data):
        self.data = data
        self.tables = {}
        for i in range(self.read('>H', 4)[0]):
            tag, _, offset, _ = self.read('>4sIII', 12+16*i); self.tables[tag.decode()] = offset
        head, hhea = self.tables['head'], self.tables['hhea']
        self.units = self.read('>H', head+18)[0]; self.long_offsets = self.read('>h', head+50)[0]
        self.advances = self.read('>H', hhea+34)[0]
        self.glyphs = self.read_map()

    def read(self, form, offset): return struct.unpack_from(form, self.data, offset)

    def read_map(self):
        """{character code: glyph}, from the format 4 table"""
        cmap = self.tables['cmap']; glyphs = {}
        for i in range(self.read('>H', cmap+2)[0]):
            o = cmap+self.read('>I', cmap+8+8*i)[0]
            if self.read('>H', o)[0] != 4: continue
            n = self.read('>H', o+6)[0]//2
            ends, starts, deltas, ranges = (self.read(f'>{n}H', o+14+k) for k in (0, 2*n+2, 4*n+2, 6*n+2))
            for k in range(n):
                for code in range(starts[k], min(ends[k], 0xFFFE)+1):
                    glyph = code
                    if ranges[k]:
                        glyph = self.read('>H', o+16+6*n+2*k+ranges[k]+2*(code-starts[k]))[0]
                        if not glyph: continue
                    glyphs[code] = (glyph+deltas[k]) & 0xFFFF
            break
        return glyphs

    def advance(self, character):
        """width of a character; 1 = the font size"""
        glyph = min(self.glyphs.get(ord(character), 0), self.advances-1)
        return self.read('>H', self.tables['hmtx']+4*glyph)[0]/self.units

    def contours(self, glyph):
        """closed lines of (x, y, is on the curve), in font units"""
        loca = self.tables['loca']
        start, end = self.read('>II', loca+4*glyph) if self.long_offsets else [2*v for v in self.read('>HH', loca+2*glyph)]
        if start == end: return []
        o = self.tables['glyf']+start; n = self.read('>h', o)[0]; o += 10
        if n < 0: return self.composed(o)
        ends = self.read(f'>{n}H', o); o += 2*n; o += 2+self.read('>H', o)[0]
        flags = []
        while len(flags) <= ends[-1]:
            flag = self.data[o]; o += 1; flags.append(flag)
            if flag & 8: flags += [flag]*self.data[o]; o += 1
        axes = []
        for short, same in ((2, 16), (4, 32)):
            value, axis = 0, []
            for flag in flags:
                if flag & short: value += self.data[o] if flag & same else -self.data[o]; o += 1
                elif not flag & same: value += self.read('>h', o)[0]; o += 2
                axis.append(value)
            axes.append(axis)
        points = [(x, y, flag & 1) for x, y, flag in zip(*axes, flags)]
        return [points[a:b+1] for a, b in zip([0]+[e+1 for e in ends], ends)]

    def composed(self, o):
        """a glyph made of others"""
        out = []
        while True:
            flags, glyph = self.read('>HH', o); dx, dy = self.read('>hh' if flags & 1 else '>bb', o+4); o += 8 if flags & 1 else 6
            if flags & 8: o += 2
            elif flags & 0x40: o += 4
            elif flags & 0x80: o += 8
            out += [[(x+dx, y+dy, on) for x, y, on in c] for c in self.contours(glyph)]
            if not flags & 0x20: return out


@functools.cache
def font(weight):
    for folder in FOLDERS:
        name = os.path.join(folder, f'{FONT}_{CUTS[weight]}.ttf')
        if os.path.exists(name): return Font(open(name, 'rb').read())
    return None


def width(s, size, weight=600):
    """width of a line; a fair guess if the font files are not found"""
    f = font(weight); s = s.replace('&amp;', '&')
    return sum(f.advance(c) for c in s)*size if f else len(s)*size*.55


def outline(character, size, weight=700, x=0, y=0, filled=False):
    """path data of one letter, its baseline at x, y; `filled` closes its holes"""
    f = font(weight); k = size/f.units
    at = lambda p: f'{x+p[0]*k:.1f},{y-p[1]*k:.1f}'
    area = lambda c: sum(c[i-1][0]*c[i][1]-c[i][0]*c[i-1][1] for i in range(len(c)))
    contours = f.contours(f.glyphs[ord(character)]); largest = max(contours, key=lambda c: abs(area(c))); d = ''
    for c in contours:
        if filled and area(c)*area(largest) < 0: continue
        points = []
        for a, b in zip(c, c[1:]+c[:1]):
            points.append(a)
            if not a[2] and not b[2]: points.append(((a[0]+b[0])/2, (a[1]+b[1])/2, 1))
        first = next(i for i, p in enumerate(points) if p[2]); points = points[first:]+points[:first+1]
        d += 'M'+at(points[0]); i = 1
        while i < len(points):
            if points[i][2]: d += 'L'+at(points[i]); i += 1
            else: d += f'Q{at(points[i])} {at(points[i+1])}'; i += 2
        d += 'Z'
    return d
