"""Reads content/areas/chapters.tsv: all places in their order, who lives there, and what everybody says."""
import pathlib
from collections import namedtuple

ROOT = pathlib.Path(__file__).resolve().parents[2]
CONTENT = ROOT / 'content/areas'

Person = namedtuple('Person', 'name head colour')
CAST = {
    'posy': Person('Posy', '1f467', 'lagoon'), 'juniper': Person('Grandma Juniper', '1f475', 'orchid'),
    'fennel': Person('Fennel', '1f98a', 'leaf'), 'crumb': Person('Crumb', '1f43b', 'honey'),
    'pocket': Person('Pocket', '1f99d', 'sky'), 'puddle': Person('Admiral Puddle', '1f986', 'lagoon'),
    'dash': Person('Dash', '1f422', 'honey'), 'ottoline': Person('Professor Ottoline', '1f989', 'orchid'),
    'atchi': Person('Atchi', '1f432', 'ember'),
}
Item = namedtuple('Item', 'name place needs before after says')


def voice(who):
    """Everybody has a short sound: content/sounds/voice_….abc."""
    return f'SFX_Voice_{who.title()}'


class Chapter:
    def __init__(self, number, name, scene, people, before, after):
        self.number, self.name, self.scene, self.people = int(number), name, scene.split(), people.split()
        self.before, self.after, self.items, self.idle, self.talk = before, after, [], [], []


def read():
    found, chapter = {}, None
    for line in (CONTENT / 'chapters.tsv').read_text().splitlines():
        if not line or line.startswith('#'):
            continue
        kind, *fields = line.split('\t')
        if kind == 'chapter':
            chapter = Chapter(*fields)
            found[chapter.number] = chapter
        elif kind == 'item':
            name, place, needs, before, after, *says = fields
            chapter.items.append(Item(name, place, [int(n) for n in needs.split(',') if n], before, after, says[0] if says else ''))
        elif kind == 'idle':
            first, _, last = fields[1].partition('-')
            chapter.idle.append((fields[0], int(first), int(last), fields[2]))
        else:
            chapter.talk.append((int(fields[0]), fields[1], fields[2]))
    return found


CHAPTERS = read()


def mistakes(areas):
    """What the game could not tell or sell. Areas are those of the placement files, by number."""
    if list(CHAPTERS) != list(range(1, len(CHAPTERS) + 1)):
        yield f'chapters are {list(CHAPTERS)}'
    for n, chapter in CHAPTERS.items():
        count = len(chapter.items)
        if n not in areas:
            yield f'{n}: there is no {n:02}.txt'
        elif [item.name for item in areas[n].items] != [item.name for item in chapter.items]:
            yield f'{n}: {n:02}.txt has other things, or in another order'
        if not 6 <= count <= 8 or chapter.items[0].needs:
            yield f'{n}: {count} things, the first needs {chapter.items[0].needs}'
        for i, item in enumerate(chapter.items, 1):
            if any(k >= i for k in item.needs):
                yield f'{n}: {item.name} needs what comes later'
            if item.says and item.says.split(': ')[0] not in chapter.people:
                yield f'{n}: {item.name}: who is {item.says.split(": ")[0]}?'
        for who, first, last, _ in chapter.idle:
            if who not in chapter.people or last > count:
                yield f'{n}: idle {who} {first}-{last}'
        for who in chapter.people:
            for done in range(count + 1):
                if not any(w == who and a <= done <= b for w, a, b, _ in chapter.idle):
                    yield f'{n}: {who} has nothing to say after {done} things'
        for step, who, _ in chapter.talk:
            if who not in CAST or step > count:
                yield f'{n}: talk {step} {who}'
