"""The command line that the producers share."""

import sys
from pathlib import Path

from .files import Fault


def run_producer(main):
    """Calls main(out, cache, scale), and tells a mistake in the sources without a traceback."""
    if len(sys.argv) != 4:
        sys.exit(sys.modules[main.__module__].__doc__)
    try:
        main(*sys.argv[1:])
    except Fault as fault:
        sys.exit(f"art/{Path(sys.argv[0]).resolve().parent.name}: {fault}")
