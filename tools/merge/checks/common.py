"""What holds for all themes."""
import collections

from . import themes
from .report import at, need
from .tables import BAG, BOARD, BOOK, FINAL, cells_of, read

MAIN_LINE = 10101
# The last prop of the main line, where that is not 10111. 0: the last prize is no prop.
TOP = {'GemMerchant': 0, 'LoveGiftBattle': 0, 'Carnival': 0, 'Xmas': 70110, 'SecretRealmGate': 10113, 'Makeup': 10116, 'BeachAdventure': 10112,
       'Halloween': 10114}
USUAL_TOP = 10111
TRADES = ('GemMerchant', 'LoveGiftBattle', 'Xmas')
# Where extras go by the prop. Elsewhere by its place in the line.
EXTRAS_BY_PROP = ('BeachAdventure', 'SecretRealmGate', 'Carnival', 'Makeup', 'Halloween')
SIZES = {'Easter': (6, 6), 'GemMerchant': (6, 7), 'Xmas': (6, 7), 'LoveGiftBattle': (6, 7), 'BeachAdventure': (135, 6), 'Makeup': (100, 7),
         'Halloween': (51, 7), 'SecretRealmGate': [(5, 5), (8, 5), (8, 6), (8, 6)],
         'Carnival': [(5, 5)] * 2 + [(5, 6)] * 2 + [(6, 6)] * 2 + [(6, 7)] * 5}
# Squares that the first guides point at.
GUIDED = {
    **dict.fromkeys(('Ocean', 'Lily', 'SaveDog', 'Thanksgiving', 'Valentine'), {(1, 2): '0', (1, 3): '10101', (1, 4): '10102/2'}),
    **dict.fromkeys(('Makeup', 'Halloween'), {(1, 1): '10101', (1, 2): '0', (1, 3): '10102/2'}),
    **dict.fromkeys(('GemMerchant', 'Xmas'), {(2, 2): '0', (2, 3): '10101'}),
    'Easter': {(4, 3): '0', (4, 2): '10101'}, 'LoveGiftBattle': {(3, 3): '0', (3, 2): '10101'},
    'SecretRealmGate': {(3, 0): '0', (3, 1): '10101'}, 'Carnival': {(2, 2): '0', (1, 2): '30101', (1, 3): '30102/2'},
    'BeachAdventure': {(2, column): '50001' for column in range(1, 5)}}


class Theme:
    def __init__(self, name):
        self.name, self.tables = name, read(name)
        self.props = set(self.tables['PropData'])

    def check(self):
        if not self.look('PropMergeData'):
            return
        self.check_lines()
        self.check_extras()
        self.check_bubbles()
        self.check_bags()
        self.check_odds()
        self.check_prizes()
        self.check_offers()
        self.check_stages()
        self.check_covers()
        for table in [table for table in self.tables if table.startswith(BOARD)]:
            self.check_board(table)
        at(self.name)
        themes.RULES.get(self.name, lambda tables, props: None)(self.tables, self.props)

    def look(self, table):
        at(f'{self.name} {table}')
        return self.tables.get(table, {})

    def are_known(self, props):
        need(set(props) <= self.props, f'unknown props {sorted(set(props) - self.props)}')

    # --- Merging

    def check_lines(self):
        lines = self.look('PropMergeData')
        themes.need_all_numbers(lines)
        need(lines[1][0] == MAIN_LINE, 'the first line is not the main one')
        for line in lines.values():
            self.are_known(line)
            need(len(line) > 1 and line == list(range(line[0], line[0] + len(line))) and line[0] % 100 == 1, f'line with a gap: {line}')
        most = max(collections.Counter(prop for line in lines.values() for prop in line).values())
        need(most == 1, 'a prop in two lines')
        top = TOP.get(self.name, USUAL_TOP)
        need(not top or self.name == 'Xmas' or top == lines[1][-1], f'the top prop is not {top}')

    def check_extras(self):
        line = 70100 if self.name == 'Xmas' else 80100 if self.name in TRADES else 10100
        for number, row in self.look('MergeAdditionalOutput').items():
            self.are_known(row.AdditionalPropIds)
            need((number if self.name in EXTRAS_BY_PROP else line + number) in self.props, f'row {number} belongs to no prop')
            need(number not in row.AdditionalPropIds, f'{number} gives itself')

    def check_bubbles(self):
        rows = self.look('MergeGenerateBubble')
        for prop, row in rows.items():
            self.are_known([prop, row.GenerateBubble])
            need(0 < row.GenerateBubbleProbability <= 100 and row.BubbleCostCoinNum > 0 and row.CanBreakByAds in (0, 1), f'odds of {prop}')
            need(row.GenerateBubble < prop, f'{prop} gives a bubble that is better than itself')
        need(len({row.GenerateBubble for row in rows.values()}) == len(rows),
             'two rows give the same bubble: its price is looked up by what it holds')

    def check_bags(self):
        bags = self.look(BAG)
        self.are_known(bags)
        for prop, row in bags.items():
            held = row.CanGeneratePropIds
            themes.check_prizes(held, row.CanGeneratePropNum, self.props)
            need(prop not in held, f'{prop} holds itself')
            need(all(bag < prop for bag in set(held) & set(bags)), f'{prop} holds a bag that may hold {prop}')

    def check_odds(self):
        rows = self.look('GeneratePropWeights')
        if 'GeneratePropWeights' not in self.tables:
            return
        themes.need_all_numbers(rows)
        ranks, is_fair = len(self.tables['PropMergeData'][1]), self.name == 'Carnival'
        for number, row in rows.items():
            odds = row.GenerateWeights
            need(abs(sum(odds) - 1) < 1e-4 and min(odds, default=-1) >= 0, f'odds of row {number} add up to {sum(odds)}')
            need(len(odds) <= ranks and (is_fair or len(odds) <= max(1, number - 1)), f'row {number} gives props that the player never made')
        need(self.name in TRADES or len(rows) == (11 if is_fair else ranks), 'one row for each rank')

    # --- Prizes

    def check_prizes(self):
        self.are_known(self.look('ChestPropRewardData'))
        for table in ('ChestPropRewardData', FINAL):
            for row in self.look(table).values():
                themes.check_prizes(row.RewardPropIds, row.RewardPropNums, may_be_none=False)
        for row in self.look(BOOK).values():
            themes.check_prizes(row.RewardsId, row.RewardsNum)
            self.are_known(row.PropIds)
            need(not row.PropRewardNum or row.PropRewardId in themes.PRIZES, 'no such prize for a find')

    def check_offers(self):
        offers = self.look('MergeOfferData')
        themes.need_all_numbers(offers)
        products = [row.ProductID for row in offers.values()]
        if self.name != 'Ocean':
            need(products[:2] == [0, 0], 'the first two offers are free')
            need(products[-1:] == [0], 'the last offer is free, or it would end the row for those who do not buy')
        for row in offers.values():
            themes.check_prizes(row.RewardPropIds, row.RewardPropNums, may_be_none=False)
            need(row.ProductID in (0, 168, 169), f'product {row.ProductID}')

    def check_stages(self):
        for table in ('MergeStageRewardData', 'StageChestRewards', 'CharacterChestRewards', 'EasterRewardData'):
            rows = self.look(table)
            themes.need_all_numbers(rows)
            for row in rows.values():
                themes.check_prizes(row.RewardPropIds, row.RewardPropNums, may_be_none=False)
            targets = [row.TargetNum for row in rows.values()]
            need(targets == sorted(set(targets)) or table == 'EasterRewardData' or self.name == 'Carnival', 'targets rise')

    # --- The board

    def check_covers(self):
        own = {'Ocean': {3: 'SandBlock', 4: 'SandPile'}, 'BeachAdventure': {5: 'Clod'},
               **dict.fromkeys(('Carnival', 'Makeup', 'Halloween'), {5: 'Packingbox'})}
        covers = {number: row.AssetName.split('_')[0] for number, row in self.look('AttachmentData').items()}
        wanted = {1: 'Bubble', 2: 'Web', **own.get(self.name, {3: 'Packingbox'})}
        need(covers == wanted, f'{covers} instead of {wanted}')

    def check_board(self, table):
        board, number = self.look(table), int(table.partition('_')[2] or 1)
        themes.need_all_numbers(board, first=0)
        size = SIZES.get(self.name, (5, 5))
        rows, columns = size[number - 1] if isinstance(size, list) else size
        need(len(board) == rows and {len(row) for row in board.values()} == {columns}, f'not {rows} x {columns}')
        free = 0
        for place, prop, cover, _ in cells_of(board):
            free += not prop
            if prop:
                self.are_known([prop])
            need(cover in (0, *self.tables['AttachmentData']) and (prop or not cover), f'attachment {cover} at {place}')
        need(free > 3, 'no room to begin')
        for (row, column), wanted in GUIDED[self.name].items() if number == 1 else ():
            found = board[row][column]
            need(found == wanted, f'the guide needs {wanted} at {row}, {column}, not {found}')
