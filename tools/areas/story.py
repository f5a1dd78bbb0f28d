"""Writes the tables and texts of the whole journey."""
import json
import sys

from journey import CAST, CHAPTERS, CONTENT, ROOT, voice

sys.path.append(str(ROOT / 'tools/economy'))
from chapters import item_costs, reward


def rows(member, all_rows):
    return f'{{"{member}": [\n' + ',\n'.join(json.dumps(row, ensure_ascii=False) for row in all_rows) + '\n]}\n'


def write_story(out):
    areas, items, talks, idles, english = [], [], [], [], {}
    for n, chapter in CHAPTERS.items():
        areas.append({'ID': n, 'Name': f'Story.Chapter{n}', 'RewardString': reward(n)})
        english |= {f'Story.Chapter{n}': chapter.name, f'Story.Chapter{n}.Des_Before': chapter.before,
                    f'Story.Chapter{n}.Des_After': chapter.after}
        for i, (item, cost) in enumerate(zip(chapter.items, item_costs(n, len(chapter.items))), 1):
            who, _, line = item.says.partition(': ')
            term = f'Story.Item{n}_{i}' if line else ''
            items.append({'ID': n * 100 + i, 'Name': f'Story.Thing{n}_{i}', 'Belong': n,
                          'RequireString': ','.join(str(n * 100 + k) for k in item.needs), 'CanChange': 0, 'Cost': cost, 'Root': 0,
                          'UnlockIcon': f'{n}_{i}', 'PlayDialogueCharacterIndex': chapter.people.index(who) + 1 if line else 0,
                          'PlayDialogueTerm': term, 'PlayAudio': voice(who) if line else ''})
            english[f'Story.Thing{n}_{i}'] = item.name
            if line:
                english[term] = line
        for k, (role, first, last, line) in enumerate(chapter.idle, 1):
            idles.append({'ID': n * 100 + k, 'Role': chapter.people.index(role) + 1, 'Dialogue': f'Story.Idle{n}_{k}', 'Chapter': n,
                          'BuildScheduleStart': first, 'BuildScheduleEnd': last, 'SoundEffect': voice(role)})
            english[f'Story.Idle{n}_{k}'] = line
        before = None
        for k, (step, who, line) in enumerate(chapter.talk, 1):
            talks.append({'ID': n * 100 + k, 'Avatar': f'Avatar[{who}]', 'Name': f'Name_{who}', 'Dialogue': f'Talk{n}_{k}',
                          'Chapter': n, 'BuildSchedule': step,
                          'SoundEffect': voice(who) if before != (step, who) else ''})
            before = step, who  # who goes on speaking does not repeat it
            english[f'Story.Talk{n}_{k}'] = line
    english |= {f'Story.Name_{who}': person.name for who, person in CAST.items()}
    out.write('data/DTDecorateArea.json', rows('decorateArea', areas))
    out.write('data/DTDecorateItem.json', rows('decorateItem', items))
    out.write('data/DTHelp.json', rows('HelpDatas', talks))
    out.write('data/DTIdleDialogue.json', rows('IdleDialogueData', idles))
    out.write('sprites/avatars.tsv', '# Who speaks in the story.\npage\tportraits\n' + ''.join(
        f'Avatar[{who}]\tfield_{person.colour}.svg + {person.head} 200 0 4\t260\n' for who, person in CAST.items()))
    write_terms(out, english)


def write_terms(out, english):
    """English stands in chapters.tsv; translators have a file for each language in words/."""
    words = {'English': english}
    for file in sorted((CONTENT / 'words').glob('*.txt')):
        words[file.stem] = dict(line.split(' = ', 1) for line in file.read_text().splitlines() if ' = ' in line)
    out.write('terms/Areas.txt', ''.join(
        key + '\n' + ''.join(f'    {language} = {terms[key]}\n' for language, terms in words.items() if key in terms) for key in english))
