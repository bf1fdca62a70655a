#!/usr/bin/python3
"""Measures how a whole drive sounds: each group of the mixer alone, and what of it can be heard among the others.
mix.py COURSE-DRIVER [COURSE] [OPTIONS OF THE DRIVER...]     such as  mix.py ../../build/dev/bin/course-driver practice --boosters"""
import json
import os
import re
import subprocess
import sys
import tempfile
from concurrent.futures import ThreadPoolExecutor

import numpy as np

from dsp import SR, loudness, n, true_peak

MIXER = os.path.join(os.path.dirname(os.path.abspath(__file__)), '../../../assets/audio/mixer.json')
BANDS = 90, 180, 355, 710, 1400, 2800, 5600, 11000          # octaves; lower ones come out of few loudspeakers
WINDOW = n(.4)
HEARD = -5                                                  # dB against everything else in a band, about where a sound stands out


def record(driver, drive, group=None):
    with tempfile.NamedTemporaryFile(suffix='.wav') as file:
        subprocess.run([driver, *drive, '--record', file.name, *(('--hear', group) if group else ())], stdout=subprocess.DEVNULL, check=False)
        return np.frombuffer(open(file.name, 'rb').read()[44:], '<i2').reshape(-1, 2) / 32768


def energies(x):
    """by window and band"""
    x = x[:len(x) // WINDOW * WINDOW].reshape(-1, WINDOW, 2)
    spectrum = (np.abs(np.fft.rfft(x * np.hanning(WINDOW)[None, :, None], axis=1)) ** 2).sum(2)
    f = np.fft.rfftfreq(WINDOW, 1 / SR)
    return np.stack([spectrum[:, (f >= a) & (f < b)].sum(1) for a, b in zip(BANDS, BANDS[1:])], 1) + 1e-9


def main():
    if len(sys.argv) < 2: sys.exit(__doc__)
    driver, drive = sys.argv[1], sys.argv[2:] or ['practice', '--boosters']
    text = re.sub(r'//.*', '', open(MIXER).read())
    groups = json.loads(text)['groups']
    groups = [g for g in groups if not any(other.get('within') == g for other in groups.values())]
    with ThreadPoolExecutor(4) as pool: whole, *alone = pool.map(lambda g: record(driver, drive, g), [None, *groups])
    length = min(map(len, alone)); alone = [x[:length] for x in alone]
    together = sum(alone)
    whole_i, whole_m = loudness(whole)
    print(f'{length/SR:.0f} s together: {whole_i:.1f} LUFS, loudest moment {whole_m:.1f}, peak {true_peak(whole):.1f} dB, '
          f'{true_peak(together):.1f} before the limiter')
    print(f'{"group":10s} {"LUFS":>6s} {"loudest":>8s} {"peak":>6s} {"sounds":>7s} {"heard":>6s}  hidden by')
    bands = [energies(x) for x in alone]; total = sum(bands)
    for group, x, e in zip(groups, alone, bands):
        if np.abs(x).max() < 1e-4: print(f'{group:10s} silent'); continue
        level = 10 * np.log10(e.sum(1)); active = level > level.max() - 20
        above = 10 * np.log10(e / (total - e + 1e-9))
        strong = e > e.max(1, keepdims=True) * .03             # bands that make up the sound
        heard = (np.where(strong, above, -99).max(1) > HEARD)[active]
        hiding = [(np.where(strong, other, 0).sum(1)[active][~heard].sum(), name) for name, other in zip(groups, bands) if name != group]
        i, m = loudness(x)
        print(f'{group:10s} {i:6.1f} {m:8.1f} {true_peak(x):6.1f} {active.mean():7.0%} {heard.mean():6.0%}  {max(hiding)[1] if not heard.all() else ""}')


if __name__ == '__main__':
    main()
