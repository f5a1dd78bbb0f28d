"""What the tables need elsewhere: a place in the calendar, pictures, classes and words."""
import collections
import datetime
import re

from games.tables import CONTENT, family, rows_of

from .common import TOP, USUAL_TOP
from .report import at, need
from .tables import FOLDER, numbers
from .themes import TILE_SETS

NUMBERS = {'Ocean': 0, 'Thanksgiving': 1, 'SaveDog': 2, 'Easter': 3, 'Lily': 4, 'GemMerchant': 5, 'Xmas': 7, 'Valentine': 8, 'LoveGiftBattle': 9,
           'SecretRealmGate': 10, 'Makeup': 11, 'Carnival': 12, 'BeachAdventure': 13, 'Halloween': 14}
SMALL_ONES = {'Ocean', 'Lily', 'SaveDog'}    # come whenever no other does
LAST_PRIZES = {'Ocean': 'Treasure_Ocean', 'Lily': 'GreatLily', 'SaveDog': 'Kennel', 'Thanksgiving': 'Guest', 'Valentine': 'Pair',
               'Easter': 'Bunny', 'Xmas': 'Decorate_1_10', 'SecretRealmGate': 'Plant13', 'BeachAdventure': 'Fossil12', 'Makeup': 'Perfume',
               'Halloween': 'Moon'}
MORE_PICTURES = {'GemMerchant': ['Gem_1_1'], 'LoveGiftBattle': ['Flower_1_1'], 'Xmas': [f'Decorate_1_{part}' for part in range(1, 11)],
                 'SecretRealmGate': ['basket']}


def check_calendar():
    """Answers how many visits there are."""
    at('MergeScheduleData')
    last, before, seen = None, 0, collections.Counter()
    for _, number, name, start, end, theme, top, skin, prize, is_in_game in rows_of(FOLDER / 'MergeScheduleData.tsv'):
        number = int(number)
        start, end = (datetime.datetime.strptime(moment, '%Y/%m/%d %H:%M:%S') for moment in (start, end))
        need(before < number <= 10000, f'{number}: numbers rise, and those above 10000 belong to the small events')
        need(start < end and (last is None or last <= start), f'{number} begins before the last one ended')
        if last:
            need(((start - last).total_seconds() / 3600 + 6) % 72 == 0, f'before {number} no whole small events fit')
        need(NUMBERS.get(name) == int(theme) and int(top) == TOP.get(name, USUAL_TOP), f'{number}: theme {theme}, top {top}')
        need(int(skin) == int(prize) == TILE_SETS.get(name, 0), f'{number}: tile set {skin}')
        need(is_in_game == '1', f'{number} is not in the game')
        last, before = end, number
        seen[name] += 1
    missing = set(NUMBERS) - set(seen) - SMALL_ONES
    need(not missing, f'never visits: {missing}')
    return sum(seen.values())


def check_pictures(themes):
    at('sprites')
    keys = read_sprites(themes)
    need(max(keys.values()) == 1, f'twice: {[key for key, count in keys.items() if count > 1]}')
    for theme in themes:
        atlas = 'MergePropAtlas' + ('' if theme.name == 'Ocean' else f'_{theme.name}')
        names = [row.AssetName for table in ('PropData', 'AttachmentData') for row in theme.tables[table].values()]
        need(len(set(names)) == len(names), f'{theme.name}: two props share a picture')
        names += MORE_PICTURES.get(theme.name, [])
        if theme.name in LAST_PRIZES:
            names.append(LAST_PRIZES[theme.name] + '_2')
        need_pictures(keys, theme.name, atlas, names)
        if theme.name == 'Halloween':
            names = [row.UnlockIcon for row in theme.tables['CharacterDecorateItem'].values()]
            names += [row.Avatar for row in theme.tables['CharacterHelp'].values()]
            need_pictures(keys, theme.name, 'MainAtlas_Halloween', names)
    need_pictures(keys, 'Carnival', 'Common_Carnival', [f'{chest}{end}' for chest in (3, 5, 7, 8, 9, 10) for end in ('', 'Open')])


def read_sprites(themes):
    keys, sources = collections.Counter(), set()
    for theme in themes:
        for key, layers, size in (cells for cells in rows_of(CONTENT / f'sprites/merge_event_{theme.name}.tsv')
                                  if re.match(r'MergePropAtlas|Common_|MainAtlas', cells[0])):
            keys[key] += 1
            need(re.fullmatch(r'\d+ \d+', size), f'{key}: size {size}')
            sources |= {layer.split()[0] for layer in layers.split(' + ')}
    packaged = CONTENT.parent / 'node_modules/@lobehub/fluent-emoji-3d/assets'
    for source in sorted(sources):
        file = CONTENT / 'art' / source if source.endswith('.svg') else packaged / f'{source}.webp'
        need(file.exists(), f'no picture {source}')
    return keys


def need_pictures(keys, theme, atlas, names):
    for name in names:
        need(f'{atlas}[{name}]' in keys, f'{theme}: {name} has no picture')


def check_classes(themes):
    """Each prop has one, and so many values as the class is for."""
    at('PropKinds.tsv')
    props = {theme.name: theme.props for theme in themes}
    counts = {theme.name: collections.Counter() for theme in themes}
    for cells in rows_of(FOLDER / 'PropKinds.tsv'):
        if not need(len(cells) == 6 and cells[1] in props, f'cannot be read: {" ".join(cells).strip()}'):
            continue
        _, theme, first, last, _, worth = cells
        found = [prop for prop in props[theme] if int(first) <= prop <= int(last)]
        counts[theme].update(found)
        need(worth == '0' or len(numbers(worth)) == len(found), f'{theme} {first}: one value for each prop')
    for theme, known in props.items():
        only_pictures = {prop for prop in known if theme == 'Makeup' and family(prop) == 9}
        wrong = [prop for prop in known - only_pictures if counts[theme][prop] != 1]
        need(not wrong, f'{theme}: none or two classes for {sorted(wrong)}')


def check_words(themes):
    at('text')
    terms = {line.strip() for file in (CONTENT / 'terms').iterdir() for line in file.read_text(encoding='utf-8').splitlines()
             if line.strip() and not line[0].isspace()}
    halloween = next(theme.tables for theme in themes if theme.name == 'Halloween')
    wanted = {row.Dialogue for table in ('CharacterDialogue', 'CharacterHelp') for row in halloween[table].values()}
    wanted |= {f'Halloween.{row.Name}' for row in halloween['CharacterHelp'].values()}
    wanted |= {f'Makeup.Bubble{moment}_{piece}' for moment in ('Before', 'Wrong', 'Right') for piece in range(16)}
    wanted |= {f'ValentineMerge.Bubble{number}' for number in range(2, 12)}
    need(wanted <= terms, f'no words for {sorted(wanted - terms)}')
