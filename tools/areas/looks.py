"""Writes the drawings, sprite lists and layouts of an area."""
import math
import re

from journey import CHAPTERS, voice
from pen import PAINT
from placement import Layer, art_name, draw, is_prop

FOLK = {'puddle', 'dash', 'ottoline', 'atchi'}  # drawn in one piece: they are VillagerAnimal, all others Villager
NOTE = 'Made by tools/areas; change the placement file instead.'


def word(text):
    """'The Vegetable Bed' is called VegetableBed in layouts."""
    return ''.join(w[0].upper() + w[1:] for w in re.findall(r"[A-Za-z0-9]+", text.replace("'", '')) if w.lower() not in ('the', 'a'))


def entries(layers, middle, zoom=1.0):
    return [part for layer in layers for part in layer.entry(middle, zoom).split(' + ')]


def more(lines):
    return ''.join(f'+\t{line}\n' for line in lines)


def at(x, y):
    return f'{round(x)} {round(y)}'


def spot(x, y):
    """From places in the placement file, counted from the upper left, to places in a layout."""
    return at(x - 540, 960 - y)


def at_rest(layers):
    """Without what passes by or swims about, unless that is all."""
    return [layer for layer in layers if not layer.drifts() and not (layer.figure and layer.figure.steps)] or layers


class Picture:
    """Layers that can be one sprite: they move together and stand in the same light."""

    def __init__(self, layers):
        layers = at_rest(layers)
        boxes = [b for layer in layers for b in ([layer.bounds(), layer.ground().bounds()] if layer.shade else [layer.bounds()])]
        margin = 2000 if layers[0].drifts() else 60  # what is further out is seen only when it drifts in
        left, top = max(-margin, min(b[0] for b in boxes)), max(-margin, min(b[1] for b in boxes))
        right, bottom = min(1080 + margin, max(b[2] for b in boxes)), min(1920 + margin, max(b[3] for b in boxes))
        self.layers, self.size = layers, (round(right - left), round(bottom - top))
        self.middle = left + self.size[0] / 2, top + self.size[1] / 2


def pictures(layers):
    groups = []
    for layer in layers:
        kind = (layer.glows, layer.motion, layer.figure)
        if groups and groups[-1][0] == kind:
            groups[-1][1].append(layer)
        else:
            groups.append((kind, [layer]))
    return [(kind, Picture(group)) for kind, group in groups]


def heart(layers):
    """Where most of a thing is, and what it stands on there: a house does so where its door is, not on the flowers far below."""
    layers = at_rest(layers)
    weights = [layer.w * layer.h for layer in layers]

    def mean(values):
        return round(sum(value * weight for value, weight in zip(values, weights)) / sum(weights))

    x = mean(layer.cx for layer in layers)
    return (x, mean(layer.cy for layer in layers)), (x, mean(layer.bounds()[3] for layer in layers))


class SpriteList:
    def __init__(self, out, page):
        self.out, self.text = out, f'# {NOTE}\npage\t{page}\n'

    def need(self, layers):
        for layer in layers:
            for name in [layer.name] * is_prop(layer.name) + ['soft_shadow'] * layer.shade:
                self.out.write(f'art/areas/{art_name(name)}', draw(name))

    def add(self, key, layers, size, middle):
        self.need(layers)
        lines = entries(layers, middle)
        self.text += f'{key}\t{lines[0]}\t{size[0]:.0f} {size[1]:.0f}\n' + more(lines[1:])


def style(item):
    """How a thing becomes new."""
    if item.effect == 'cloud':
        kind = 'CharacterRigformStyle_DisableEnable' if any(layer.figure for layer in item.looks['after']) else 'Special_19_4'
    elif item.effect == 'sweep':
        kind = 'BackgroundStyle_AlphaUp'
    elif item.effect or len(item.parts()) > 1:
        kind = 'CustomBehaviour'
    else:
        return ''
    return f' upgradeEffect="{kind}"'


class Opening:
    """A window, behind which something passes."""

    def __init__(self, left, top, right, bottom):
        self.middle, self.size = ((left + right) / 2, (top + bottom) / 2), (right - left, bottom - top)

    def around(self, image, foot):
        place = at(self.middle[0] - foot[0], foot[1] - self.middle[1])
        return f'<Object with="ClipArea" at="{place}" size="{at(*self.size)}">{image}</Object>'


def drifting(layers, start):
    """What an object needs whose pictures go sideways and begin again."""
    goals, times = [], []
    for (_, motion, _), picture in pictures(layers):
        if motion.startswith('drift'):
            _, way, seconds = motion.split()
            goals.append(f'{picture.middle[0] - start + float(way):.0f}')
            times.append(seconds)
    with_it = 'DecorationObjectAnimation'
    return f' with="{with_it}" {with_it}.offX="{" ".join(goals)}" {with_it}.time="{" ".join(times)}"' if goals else ''


def dyed(light, colour):
    return '#' + ''.join(f'{int(light[i:i + 2], 16) * int(colour[i:i + 2], 16) // 255:02X}' for i in (1, 3, 5))


class AreaWriter:
    def __init__(self, out, area):
        self.out, self.area, self.number, self.tint = out, area, area.number, area.tint()
        self.sprites = SpriteList(out, f'area_{area.number}')

    def colour(self, glows):
        return '' if glows or self.tint == '#FFFFFF' else f' color="{self.tint}"'

    def images(self, key, layers, foot, indent, opening=None):
        """Pictures in an object that stands on foot. Those that drift are seen only in the opening."""
        text = ''
        for i, ((glows, motion, person), picture) in enumerate(pictures(layers)):
            if person:
                text += f'{indent}{self.puppet(person, foot)}\n'
                continue
            name = f'{key[:-1]}_{i + 1}]' if i else key
            self.sprites.add(name, picture.layers, picture.size, picture.middle)
            what, _, how = motion.partition(' ')
            moves = {'sway': f' with="Sway" Sway.angle="{how or 4}"', 'breathe': ' with="Breathe" Breathe.afterIdle="0"',
                     'drift': ' name="animaArray"', '': ''}[what]
            behind = opening if what == 'drift' else None
            x, y = behind.middle if behind else foot
            image = f'<Image{moves} sprite="{name}"{self.colour(glows)} at="{at(picture.middle[0] - x, y - picture.middle[1])}" takesTaps="false"/>'
            text += f'{indent}{behind.around(image, foot) if behind else image}\n'
        return text

    def puppet(self, person, foot):
        """A figure that moves, in an object that stands on foot."""
        if person.steps:
            rig, clip = f'rig="Area{person.name.title()}"', f'idle{person.steps[0]}'
        else:
            rig, clip = f'rig="{"VillagerAnimal" if person.name in FOLK else "Villager"}" skin="{person.name}"', 'idle'
        light = self.area.light_on_people()
        if person.paint:
            light = dyed(light, PAINT[person.paint][1])
        colour = '' if light == '#FFFFFF' else f' color="{light}"'
        return (f'<Puppet name="figure" {rig} clip="{clip}"{colour} at="{at(person.x - foot[0], foot[1] - person.y)}" '
                f'scale="{-person.scale if person.mirrored else person.scale:g} {person.scale:g}" takesTaps="false"/>')

    def write(self):
        n, area = self.number, self.area
        self.out.write(f'art/areas/backdrop_{n}.svg', area.backdrop())
        self.sprites.text += f'Area{n}[backdrop]\tareas/backdrop_{n}.svg 2400 0 0\t1080 2400\n'
        is_plain = self.tint == '#FFFFFF'  # then what never changes can be part of the backdrop
        if is_plain:
            self.sprites.text += more(entries(area.fixed, (540, 720)))
            self.sprites.need(area.fixed)
        sky = re.search(r'stop-color="(#\w{6})"', area.backdrop()).group(1)
        text = (f'<!-- {CHAPTERS[n].name}. {NOTE} -->\n'
                f'<DecorationArea areaId="{n}" audioForCharacterActiveAnim="{" ".join(voice(person.name) for person in area.people)}" size="1080 1920" anchor="bottom" pivot="bottom">\n'
                f'    <Image name="Above" color="{sky}" anchor="top" pivot="bottom" at="0 478" size="1080 500" takesTaps="false"/>\n'
                f'    <Image name="Backdrop" sprite="Area{n}[backdrop]" anchor="bottom" pivot="bottom" takesTaps="false"/>\n')
        if area.fixed and not is_plain:
            text += self.images(f'Area{n}[things]', area.fixed, (540, 960), '    ')
        text += '    <Object name="decorationObjects">\n'
        text += ''.join(self.thing(position, item) for position, item in enumerate(area.items, 1)) + '    </Object>\n'
        text += self.steps()
        text += ''.join(self.person(role, person) for role, person in enumerate(area.people, 1))
        self.out.write(f'layouts/areas/{n}/DecorationArea_{n}.xml', text + '</DecorationArea>\n')
        self.out.write(f'sprites/areas/area_{n}.tsv', self.sprites.text + self.icons())

    def steps(self):
        """Which figures have something new to do after each thing that is restored."""
        slots = ''.join(f'<AnimSlot index="{step}" positions="{position}"/>' for position, item in enumerate(self.area.items, 1)
                        for step in {step for layer in item.looks['after'] if layer.figure for step in layer.figure.steps})
        return f'    <Object name="animSlots">{slots}</Object>\n' if slots else ''

    def thing(self, position, item):
        layers = item.looks['after'] or item.looks['before']
        box = Picture(layers)
        middle, foot = heart(layers)
        x, y = item.button or box.middle
        for variant, look in enumerate(('before', 'after')):
            for slot, part in enumerate(item.parts(), 1):
                self.look(position, item, variant, slot, [layer for layer in item.looks[look] if layer.part() == part], foot, box)
        glitter = min(2.4, max(.8, max(max(layer.side for layer in layers), min(box.size)) / 260))
        slots = '<Object name="Slot"/>' * len(item.parts())
        return (f'        <DecorationObject name="{word(item.name)}"{style(item)} upgradeEffectOverrideScale="{glitter:.2g}" at="{spot(*foot)}">\n'
                f'            <Object name="unlockBtnPos" at="{at(x - foot[0], foot[1] - y)}"/>\n'
                f'            <Object name="upgradeEffectOverrideTransform" at="{at(0, foot[1] - middle[1])}"/>\n'
                f'            <Object name="animParents">{slots}</Object>\n        </DecorationObject>\n')

    def look(self, position, item, variant, slot, layers, foot, box):
        n, part = self.number, f'_{slot}' if len(item.parts()) > 1 else ''
        key = f'Area{n}[{word(item.name)}{"" if variant else "_before"}{part}]'
        kind, extra, place = 'DecorationObjectPrefab', '', ''
        if item.effect == 'put_out':
            kind = 'DecorationObjectPrefab_31_1'
            flames = [layer for layer in layers if layer.name == '1f525'] if not variant else []
            layers = [layer for layer in layers if layer not in flames]
            extra = self.extinguisher(box, foot) if variant else self.flames(key, flames, foot)
        elif item.effect == 'paint':
            kind = 'DecorationObjectPrefab_39_1'
        elif item.effect.startswith('sail'):
            kind = f'DecorationObjectPrefab_50_3 newStartPos="{item.effect[5:]} 0 0"'
        elif item.effect == 'cloud':
            extra = self.cloud(layers, foot)
        elif part:
            kind = f'DecorationObjectPrefab_Delay delayTime="{item.parts()[slot - 1][0]:g}"'
            if layers:  # it grows where it stands
                (_, own) = heart(layers)
                place, foot = f' at="{at(own[0] - foot[0], foot[1] - own[1])}"', own
        opening = Opening(*item.opening) if item.opening else None
        inside = self.images(key, layers, foot, '            ', opening) if layers else ''
        if item.effect == 'paint':
            inside = inside.replace('<Image', '<Image name="image"', 1)
        sound = ''
        if variant and item.sound:
            name, every, *volume = item.sound
            sound = f' with="AutoPlaySound" AutoPlaySound.soundName="SFX_Thing_{name}" AutoPlaySound.playSoundInterval="{every}" AutoPlaySound.volumn="{volume[0] if volume else .4}"'
        self.out.write(f'layouts/areas/{n}/Area{n}_{variant}_{position}{part}.xml',
                       f'<{kind}{sound}>\n    <Object name="Look"{place}>\n        <Object name="Thing"{drifting(layers, opening.middle[0] if opening else foot[0])}>\n{inside}        </Object>\n{extra}    </Object>\n</{kind.split()[0]}>\n')

    def cloud(self, layers, foot):
        """Where the cloud rises in which it changes: it is as high as a villager."""
        (x, _), (_, y) = heart(layers)
        return f'        <Object name="effectRootForRigformDisappear" at="{at(x - foot[0], foot[1] - y)}"/>\n'

    def flames(self, key, layers, foot):
        return f'        <Object name="particleRendererRoot">\n{self.images(key[:-1] + "_flames]", layers, foot, "            ")}        </Object>\n'

    def extinguisher(self, box, foot):
        """It comes from the right, and goes along the thing and back. It is through when the old thing goes, after 1.5 s."""
        self.sprites.text += f'Area{self.number}[extinguisher]\t1f9ef\t190\n'
        w, h = box.size[0] / 2, box.size[1]
        below = foot[1] - box.middle[1] - h / 2
        road = [(box.middle[0] - foot[0] + x, below + h * y) for x, y in [(w + 110, .45), (w * .1, .62), (w * .7, .3)]]
        start = road[0][0] + (math.dist(*road[:2]) + math.dist(*road[1:])) / 4  # the way up to it takes 0.3 s
        points = ''.join(f'<Object at="{at(*place)}"/>' for place in [(start, road[0][1]), *road])
        return (f'        <Object name="roadPoints">{points}</Object>\n'
                '        <Object name="fireExtinguisher" active="false">\n            <Particles effect="water_jet" at="-70 40"/>\n'
                '            <Image with="Sway" sprite="Area%d[extinguisher]" takesTaps="false"/>\n        </Object>\n' % self.number)

    def person(self, role, person):
        picture = Picture(person.layers)
        (x, y), (w, h) = picture.middle, picture.size
        return (f'    <ClickToPlayDialog name="{person.name}" characterIndex="{role}" dialogFaceLeft="{str(x > 540).lower()}" at="{spot(x, y)}" size="{w} {h}">\n'
                f'        <DelayButton name="clickArea" with="ClearImage" stretch="0">{self.puppet(person, (x, y))}</DelayButton>\n'
                '        <Object name="dialogBubblePosRef" anchor="top" at="0 10"/>\n    </ClickToPlayDialog>\n')

    def icons(self):
        """What stands on the buttons: the thing itself, in small. They travel with the area."""
        text = ''
        for i, item in enumerate(self.area.items, 1):
            key = f'Decoration[{self.number}_{i}]'
            if item.icon:
                text += f'{key}\t{item.icon} 104\t110\n'
                continue
            picture = Picture(item.looks['after'])
            zoom = 104 / max(picture.size)
            lines = entries([layer for layer in picture.layers if layer.side * zoom >= 6], picture.middle, zoom)
            text += f'{key}\t{lines[0]}\t110\n' + more(lines[1:])
        return text
