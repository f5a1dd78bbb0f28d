"""Reads content/areas/NN.txt: which pictures stand where, before and after."""
import functools
import math
import pathlib
import re

import pen
import scenes
from journey import CONTENT
from props import PROPS
from scenes import HOURS, SCENES

# The part of each 3D picture's 256 pixels that can be seen: left, top, width and height
BOUNDS = {code: tuple(map(int, bounds)) for code, *bounds in
          (line.split() for line in (pathlib.Path(__file__).parent / 'bounds.tsv').read_text().splitlines())}
GROUPS = {words[0]: words[1] for words in
          (line.split(None, 1) for line in (CONTENT / 'groups.txt').read_text().splitlines() if line.strip() and line[0] != '#')}


def is_prop(name):
    return name.split(':')[0] in PROPS


@functools.cache
def draw(name):
    """'bench:ember' is the prop bench painted in ember."""
    prop, *paints = name.split(':')
    function, box = PROPS[prop]
    pen.begin()
    return pen.finish(function(*paints), box)


def art_name(name):
    return name.replace(':', '_') + '.svg'


class Layer:
    """A line 'picture side x y': how large (its longer side, x1.2, or - as drawn), and where its foot stands on the screen."""

    def __init__(self, words, place):
        self.name, side, x, y, *rest = words
        self.turn, self.mirrored, self.shade, self.glows, self.motion, self.late, self.figure = 0, False, False, False, '', 0, None
        self.x, self.y = float(x), float(y)
        while rest:
            word = rest.pop(0)
            if word == 'turn':
                self.turn = float(rest.pop(0))
            elif word in ('mirrored', 'shade', 'glows'):
                setattr(self, word, True)
            elif word in ('sway', 'breathe'):
                self.motion = word + (' ' + rest.pop(0) if rest and re.match(r'[\d.]+$', rest[0]) else '')
            elif word == 'drift':
                self.motion = f'drift {rest.pop(0)} {rest.pop(0)}'
            elif word == 'late':
                self.late = float(rest.pop(0))
            else:
                raise SystemExit(f'{place}: what is "{word}"?')
        if is_prop(self.name):
            _, (l, t, r, b) = PROPS[self.name.split(':')[0]]
            w, h = r - l, b - t
            scale = 1 if side == '-' else float(side[1:]) if side[0] == 'x' else float(side) / max(w, h)
            middle = ((l + r) / 2, (t + b) / 2)
        elif self.name in BOUNDS:
            px, py, pw, ph = BOUNDS[self.name]
            w = h = 256
            scale = float(side) / 256
            if scale > 1:
                raise SystemExit(f'{place}: {self.name} has only 256 pixels; larger things are drawn')
            middle = (128 - px - pw / 2, 128 - py - ph)
            self.foot_width = pw * scale
        else:
            raise SystemExit(f'{place}: there is no prop or picture {self.name}')
        a = math.radians(-self.turn)
        mx, my = (-middle[0] if self.mirrored else middle[0]) * scale, middle[1] * scale
        self.cx = self.x + mx * math.cos(a) - my * math.sin(a)
        self.cy = self.y + mx * math.sin(a) + my * math.cos(a)
        self.w, self.h = w * scale, h * scale
        self.side = max(self.w, self.h)

    def part(self):
        return self.late, self.figure.name if self.figure and self.figure.steps else ''

    def drifts(self):
        return self.motion.startswith('drift')

    def bounds(self):
        a = math.radians(self.turn)
        w = abs(self.w * math.cos(a)) + abs(self.h * math.sin(a))
        h = abs(self.w * math.sin(a)) + abs(self.h * math.cos(a))
        return self.cx - w / 2, self.cy - h / 2, self.cx + w / 2, self.cy + h / 2

    def ground(self):
        wide = getattr(self, 'foot_width', self.w * .7) * .62
        return Layer(['soft_shadow', f'{wide * 2:.0f}', f'{self.x:.0f}', f'{self.y:.0f}'], '')

    def entry(self, middle, zoom=1.0):
        """As it is written in a sprite list, counted from the middle of the sprite."""
        source = f'areas/{art_name(self.name)}' if is_prop(self.name) else self.name
        text = f'{source} {self.side * zoom:.0f} {(self.cx - middle[0]) * zoom:.0f} {(middle[1] - self.cy) * zoom:.0f}'
        text = text + (f' turn {self.turn:g}' if self.turn else '') + (' mirrored' if self.mirrored else '')
        return (self.ground().entry(middle, zoom) + ' + ' if self.shade else '') + text


def layers_of(words, place):
    """One picture, or all of a group."""
    if len(words) < 4:
        raise SystemExit(f'{place}: a picture, its size and its place are wanted, not "{" ".join(words)}"')
    if words[0] not in GROUPS:
        return [Layer(words, place)]
    scale, x, y = scale_of(words), float(words[2]), float(words[3])
    more, flip = [w for w in words[4:] if w != 'mirrored'], -1 if 'mirrored' in words else 1
    layers = []
    for part in GROUPS[words[0]].split(' + '):
        name, side, px, py, *rest = part.split()
        side = f'x{scale}' if side == '-' else f'x{float(side[1:]) * scale}' if side[0] == 'x' else str(float(side) * scale)
        layers.append(Layer([name, side, str(x + float(px) * scale * flip), str(y + float(py) * scale), *rest, *more,
                             *(['mirrored'] if flip < 0 else [])], place))
    return layers


def scale_of(words):
    return float(words[1][1:]) if words[1] != '-' else 1.0


class Person:
    """Somebody who lives there: a figure that moves, and for small pictures the same in layers. 'crumb:cocoa' is covered in cocoa."""

    def __init__(self, words, place):
        self.name, _, self.paint = words[0].partition(':')
        own = CONTENT.parent / f'clips/Area{self.name.title()}.txt'
        self.steps = sorted(int(n) for n in re.findall(r'^clip idle(\d+)', own.read_text(), re.M)) if own.exists() else []
        self.scale, self.x, self.y = scale_of(words), float(words[2]), float(words[3])
        self.mirrored, self.layers = 'mirrored' in words, layers_of([self.name, *words[1:]], place)


def figure(words, place):
    """A person who is part of a thing."""
    person = Person(words, place)
    for layer in person.layers:
        layer.figure = person
    return person.layers


class Item:
    """A thing that is restored."""

    def __init__(self, name):
        self.name, self.effect, self.button, self.icon, self.looks = name, '', None, '', {'before': [], 'after': []}
        self.sound, self.opening = [], None

    def read(self, kind, rest):
        """A line that says something about it. Answers whether it is one."""
        if kind == 'button':
            self.button = float(rest[0]), float(rest[1])
        elif kind == 'opening':
            self.opening = [float(word) for word in rest[:4]]
        elif kind == 'effect':
            self.effect = ' '.join(rest)
        elif kind == 'sound':
            self.sound = rest
        elif kind == 'icon':
            self.icon = rest[0]
        else:
            return False
        return True

    def parts(self):
        """What comes by itself: the thing, what follows it so many seconds later, and figures with a life of their own."""
        return sorted({layer.part() for look in self.looks.values() for layer in look} | {(0, '')})


class Area:
    def __init__(self, file):
        self.number, self.fixed, self.items, self.people, self.focus = int(file.stem), [], [], [], 1000
        self.sky = self.number
        self.into = self.fixed    # what the next pictures belong to
        for count, line in enumerate(file.read_text().splitlines(), 1):
            words, place = line.split('#')[0].split(), f'{file.name}:{count}'
            try:
                if words and not self.read(words, place):
                    self.into += layers_of(words, place)
            except (ValueError, IndexError):
                raise SystemExit(f'{place}: "{line}" lacks something, or has no number where one is wanted') from None

    def read(self, words, place):
        """A line that is more than a picture. Answers whether it is one."""
        kind, *rest = words
        if kind == 'scene':
            self.scene, self.hour, *self.paints = rest
            if self.scene not in SCENES or self.hour not in HOURS:
                raise SystemExit(f'{place}: there is no {self.scene} at {self.hour}')
        elif kind == 'focus':
            self.focus = float(rest[0])
        elif kind == 'sky':
            self.sky = int(rest[0])
        elif kind == 'who':
            self.people.append(Person(rest, place))
        elif kind == 'figure':
            self.into += figure(rest, place)
        elif kind == 'item':
            self.items.append(Item(' '.join(rest)))
        elif kind in ('before', 'after'):
            self.into = self.items[-1].looks[kind]
        else:
            return self.items and self.items[-1].read(kind, rest)
        return True

    def backdrop(self):
        scenes.vary(self.sky)
        pen.begin()
        return pen.finish(SCENES[self.scene](*self.paints, hour=self.hour), (0, -480, 1080, 1920))

    def tint(self):
        return HOURS[self.hour][1]

    def light_on_people(self):
        """They stand where lamps and the moon reach them."""
        return '#' + ''.join(f'{255 - (255 - int(self.tint()[i:i + 2], 16)) * 2 // 5:02X}' for i in (1, 3, 5))


def read_all():
    return {area.number: area for area in (Area(file) for file in sorted(CONTENT.glob('[0-9]*.txt')))}
