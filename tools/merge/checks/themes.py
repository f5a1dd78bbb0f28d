"""The themes' own rules."""
import collections

from games.tables import family, rank, rows_of

from .report import need
from .tables import BOARD, BOOK, FINAL, FOLDER, cells_of

TILE_SETS = {'Ocean': 90003, 'Thanksgiving': 1004}         # who has them gets the second of the last prizes
PRIZES = {1, 2, 3, 4, 5, 6, 7, 17, *TILE_SETS.values()}    # coins, five boosters, stars, energy boxes


def check_prizes(prizes, counts, known=frozenset(PRIZES), may_be_none=True):
    need(len(prizes) == len(counts) and all(count > 0 for count in counts), f'list of {prizes} and its amounts {counts} do not fit')
    need(prizes or may_be_none, 'gives nothing')
    need(set(prizes) <= known, f'no such prize: {sorted(set(prizes) - known)}')


def need_all_numbers(rows, first=1):
    need(sorted(rows) == list(range(first, first + len(rows))), f'ids {sorted(rows)} have gaps')


def tile_set(theme):
    def check(tables, props):
        need([TILE_SETS[theme] in row.RewardPropIds for row in tables[FINAL].values()] == [True, False], 'the first prize of two holds the tile set')
    return check


def easter(tables, props):
    endless = [row.IsInfinity for row in tables['EasterRewardData'].values()]
    need(endless == sorted(endless) and 1 in endless and endless[0] == 0, 'the endless prizes come last')


def trade(line, counts_last_gift=True):
    def check(tables, props):
        wants, gives = tables['MerchantInventoryData'], tables['MerchantRewardData']
        if not need(list(wants) == list(gives) == list(range(1, 8)), 'seven gifts'):
            return
        pieces = 0
        for gift, row in wants.items():
            low, high = row.ReduceRange if len(row.ReduceRange) == 2 else (0, 0)
            need(len(row.UnitValueArray) == 6 and 0 < low < high, f'gift {gift}: six parts, and a range of two')
            held = gives[gift]
            check_prizes(held.ChestRewardIds, held.ChestRewardNums, props)
            check_prizes(held.UnitRewardIds, held.UnitRewardNums, props)
            if gift < 7 or counts_last_gift:
                pieces += sum(count * 2 ** (rank(prop) - 1) for prop, count in zip(held.ChestRewardIds, held.ChestRewardNums)
                              if family(prop) == line)
        wanted = 2 ** (max(rank(prop) for prop in props if family(prop) == line) - 1)
        need(pieces >= wanted, f'all gifts together hold {pieces} of {wanted} pieces for the last prop')
    return check


def gate(tables, props):
    lock = 70101
    for garden in range(1, 5):
        gates = [cover for _, prop, cover, _ in cells_of(tables[f'{BOARD}_{garden}']) if prop == lock]
        need(gates == ([0] if garden < 4 else []), f'board {garden}: gates {gates}')
    need(len(tables[BOOK]) == 4, 'a prize for each board')


def beach(tables, props):
    key, chest = 110101, 30101
    board, digs = tables[BOARD], tables['DigOutputData']
    clods = {prop for prop in props if family(prop) == 5}
    need(set(digs) == clods, 'a row for each clod')
    for clod, row in digs.items():
        outputs = row.Output1PropIds, row.Output2PropIds, row.Output3PropIds
        need(rank(clod) in (1, 2, 3) and [bool(output) for output in outputs] == [dig < rank(clod) for dig in range(3)],
             f'{clod}: one output for each dig')
        need({prop for output in outputs for prop in output} <= props, f'{clod} gives unknown props')
    for row, cells in board.items():
        if row > 1:
            need(any(cell.isdigit() and int(cell) in clods for cell in cells), f'row {row} has no clod to dig')
        else:
            need(all('/' not in cell for cell in cells), f'row {row} is open')
    found = collections.Counter(prop for _, prop, _, _ in cells_of(board))
    need(found[key] >= found[chest] > 0, 'a key for each chest')


def fair(tables, props):
    orders, sweets, last_ware = tables['MergeTaskOrder'], 3, 50000
    need(len(tables['MergeStageRewardData']) == 13 and len(orders) == 11, '13 prizes and 11 rows of orders')
    need(orders[1].CountWeights == [], 'orders of the first stage ask for one prop')
    need(len(tables[BOOK]) == 5, 'five prizes in the book')
    for day, row in orders.items():
        stalls = {family(prop) for _, prop, _, _ in cells_of(tables[f'{BOARD}_{day}']) if 0 < prop < last_ware}
        odds, counts = row.GenerateWeights, row.CountWeights
        need(sweets in stalls, f'stage {day} has no sweets, which orders fall back on')
        need(len(odds) <= 6 and abs(sum(odds) - 1) < 1e-4 and (not counts or abs(sum(counts) - 1) < 1e-4), f'odds of orders {day}')
        most = max(1, len(counts))
        need(len(stalls) >= most, f'stage {day}: an order of two needs two lines')
        need(len(stalls) * sum(odd >= .05 for odd in odds) > 3 * most, f'stage {day}: too few props for three different orders')


def scroll(tables, theme):
    """The rows of the cycle come again below the last one."""
    first, last = next((int(cells[3]), int(cells[4])) for cells in rows_of(FOLDER / 'ScrollingBoards.tsv') if cells[1] == theme)
    squares = collections.defaultdict(collections.Counter)    # of each cloud, by row
    for (row, _), _, _, cloud in cells_of(tables[BOARD]):
        if cloud:
            squares[cloud][row] += 1
    need(list(squares) == list(range(1, len(squares) + 1)), 'clouds are numbered from the top')
    for cloud, counts in squares.items():
        rows = sorted(counts)
        need(set(counts.values()) == {7} and rows == list(range(rows[0], rows[0] + len(rows))), f'cloud {cloud} does not cover whole rows')
        need((rows[0] >= first) == (rows[-1] >= first) and rows[-1] <= last, f'cloud {cloud} is cut where the board repeats')
    need(max((row for counts in squares.values() for row in counts), default=-1) >= first, 'no cloud in the part that repeats')


def makeup(tables, props):
    scroll(tables, 'Makeup')
    need({90101 + wrong for wrong in range(16)} <= props, 'sixteen wrong choices')
    need([row.TargetNum for row in tables['StageChestRewards'].values()] == [4, 8, 12, 16], 'chests at 4, 8, 12 and 16')
    need(len(tables[BOOK]) == 5, 'five prizes in the book')
    need(set(tables['MergeAdditionalOutput_Key']) == set(range(10102, 10117)), 'a chance of a key for each merge')


def halloween(tables, props):
    scroll(tables, 'Halloween')
    need(set(tables['MergeAdditionalOutput_Key']) == set(range(10102, 10115)), 'a chance of a key for each merge')
    for prop, row in tables['MergeAdditionalOutput_Token'].items():
        need(prop in props and 0 < row.Count <= row.Num, f'thread of {prop}')
    check_clothes(tables['CharacterDecorateItem'])
    need([row.TargetNum for row in tables['CharacterChestRewards'].values()] == [6, 10, 16], 'a chest when a guest is dressed')
    for guest, (first, last) in enumerate(((0, 6), (6, 10), (10, 16)), 1):
        steps = [step for row in tables['CharacterDialogue'].values() if row.Chapter == guest
                 for step in range(row.BuildScheduleStart, row.BuildScheduleEnd + 1)]
        need(steps == list(range(first, last + 1)), f'guest {guest} must have one line at each step from {first} to {last}, not {steps}')
    need({row.BuildSchedule for row in tables['CharacterHelp'].values()} == {0, 6, 10, 16}, 'a story before, between and after the guests')
    tasks = tables['MergePassData']
    need_all_numbers(tasks)
    need(len({row.TaskTarget for row in tasks.values()} & props) == len(tasks), 'the pass asks for another find in each row')
    for row in tasks.values():
        check_prizes(row.RewardsId, row.RewardsNum, may_be_none=False)
        check_prizes(row.VIPRewardsId, row.VIPRewardsNum, may_be_none=False)


def check_clothes(clothes):
    guests = collections.Counter(row.Belong for row in clothes.values())
    need(list(clothes) == sorted(clothes) and guests == {1: 6, 2: 4, 3: 6}, 'six, four and six things to wear')
    for thing, row in clothes.items():
        waits_well = all(other in clothes and other < thing and clothes[other].Belong == row.Belong for other in row.RequiredItems)
        need(waits_well and row.Cost > 0, f'{thing} waits for {row.RequiredItems}')


RULES = {**{theme: tile_set(theme) for theme in TILE_SETS}, 'Easter': easter, 'GemMerchant': trade(8),
         'LoveGiftBattle': trade(8, counts_last_gift=False), 'Xmas': trade(7), 'SecretRealmGate': gate, 'BeachAdventure': beach,
         'Carnival': fair, 'Makeup': makeup, 'Halloween': halloween}
