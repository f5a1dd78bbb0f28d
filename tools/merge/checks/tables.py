"""The tables of a theme, their rows by number and their cells by the names in the first line."""
import types

from games.tables import CONTENT, rows_of, split

from .report import at, need

FOLDER = CONTENT / 'data/merge'
ALL = 'PropData AttachmentData PropMergeData MergeAdditionalOutput MergeGenerateBubble MergeOfferData MergeGuides'.split()
CHEST = ['ChestPropRewardData', 'GeneratePropWeights']
BOARD, FINAL, BAG, BOOK = 'PropDistributedMap', 'MergeFinalChestRewardData', 'CanGenerateProp', 'ItemManualRewards'
PLAIN = [*ALL, *CHEST, FINAL, BOARD]
TRADE = [*PLAIN, BAG, 'MerchantInventoryData', 'MerchantRewardData']
# What the game reads of each theme.
LOADS = {
    'Ocean': PLAIN, 'Lily': PLAIN, 'Thanksgiving': PLAIN, 'SaveDog': [*PLAIN, BAG], 'Valentine': [*PLAIN, BAG],
    'Easter': [*PLAIN, 'EasterRewardData'], 'GemMerchant': [*TRADE, BOOK], 'LoveGiftBattle': TRADE, 'Xmas': [*TRADE, BOOK],
    'SecretRealmGate': [*ALL, *CHEST, BAG, BOOK, *(f'{BOARD}_{garden}' for garden in range(1, 5))],
    'BeachAdventure': [*ALL, BOARD, BAG, FINAL, BOOK, 'DigOutputData', 'MergeStageRewardData'],
    'Carnival': [*ALL, *CHEST, BOOK, 'MergeStageRewardData', 'MergeTaskOrder', *(f'{BOARD}_{day}' for day in range(1, 12))],
    'Makeup': [*ALL, *CHEST, BOARD, BAG, BOOK, 'StageChestRewards', 'MergeAdditionalOutput_Key'],
    'Halloween': [*ALL, *CHEST, BOARD, BAG, 'MergeAdditionalOutput_Key', 'MergeAdditionalOutput_Token', 'MergePassData',
                  'CharacterChestRewards', 'CharacterDecorateItem', 'CharacterDialogue', 'CharacterHelp']}


def numbers(cell, kind=int):
    return [] if cell in ('', '0') else [kind(number) for number in cell.split('_')]


def fractions(cell):
    return numbers(cell, float)


# All other columns are words.
KINDS = {
    **dict.fromkeys('''GenerateBubble GenerateBubbleProbability BubbleCostCoinNum CanBreakByAds ProductID TargetNum IsInfinity Weight Num
        Count Belong Cost Chapter BuildScheduleStart BuildScheduleEnd BuildSchedule TaskType TaskTarget PropRewardId PropRewardNum FromStage
        ToStage PropId'''.split(), int),
    **dict.fromkeys('''AdditionalPropIds RewardPropIds RewardPropNums CanGeneratePropIds CanGeneratePropNum UnitValueArray ReduceRange
        ChestRewardIds ChestRewardNums UnitRewardIds UnitRewardNums RewardsId RewardsNum PropIds Output1PropIds Output2PropIds
        Output3PropIds VIPRewardsId VIPRewardsNum RequiredItems'''.split(), numbers),
    'GenerateWeights': fractions, 'CountWeights': fractions, 'CriticalHitProbability': float}


def read(theme):
    """Rows of a board and of merge routes are lists of cells."""
    at(theme)
    files = {file_name(theme, table): table for table in LOADS[theme]}
    found = {file.stem for file in (FOLDER / theme).iterdir()}
    need(found == set(files), f'tables missing {sorted(set(files) - found)}, not read by the game {sorted(found - set(files))}')
    tables = {}
    for file, table in files.items():
        at(f'{theme} {file}')
        tables[table] = read_table(FOLDER / theme / f'{file}.tsv', table) if file in found else {}
        need(tables[table] or file not in found, 'empty')
    return tables


def file_name(theme, table):
    if theme == 'Ocean':
        return table
    name, _, number = table.partition('_') if table.startswith(BOARD) else (table, '', '')
    return f'{name}_{theme}' + (f'_{number}' if number else '')


def read_table(file, table):
    rows = {}
    with open(file, encoding='utf-8') as lines:
        names = split(next(lines))
    for cells in rows_of(file):
        try:
            number = int(cells[1])
            need(number not in rows or table == 'MergeGuides', f'row {number} twice')    # a guide may wait for one of several things
            if table.startswith(BOARD):
                rows[number] = cells[2:]
            elif table == 'PropMergeData':
                rows[number] = [int(cell) for cell in cells[3:] if cell]
            else:
                rows[number] = types.SimpleNamespace(**{name: KINDS.get(name, str)(cells[column])
                                                        for column, name in enumerate(names) if column > 1 and name})
        except (ValueError, IndexError) as error:
            need(False, f'cannot be read: {chr(9).join(cells).strip()!r} ({error})')
    return rows


def cells_of(board):
    """Place, prop, cover and cloud of each square."""
    for row, cells in board.items():
        for column, cell in enumerate(cells):
            prop, cover, cloud = ([int(part) for part in cell.split('/')] + [0, 0])[:3]
            yield (row, column), prop, cover, cloud
