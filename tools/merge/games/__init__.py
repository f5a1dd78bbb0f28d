"""The merge events, played through their tables by somebody careful but ordinary. Each kind has a file of its own."""
from .beach import Beach
from .fair import Fair
from .gate import Gate
from .plain import Easter, Plain
from .scroll import Scroll
from .tables import Tables
from .trade import Trade

KINDS = {'Easter': Easter, 'SecretRealmGate': Gate, 'BeachAdventure': Beach, 'Carnival': Fair, 'Makeup': Scroll, 'Halloween': Scroll,
         **dict.fromkeys(('GemMerchant', 'Xmas', 'LoveGiftBattle'), Trade)}


def begin(tables, seed):
    return KINDS.get(tables.theme, Plain)(tables, seed)
