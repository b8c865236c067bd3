"""Reads JSON for the other tools. Our files may have comments, and a comma after the last entry of a list. A server's
files may also have control characters inside texts."""
import json
import re

TEXT = r'("(?:\\.|[^"\\])*")|'


def read(path):
    text = path.read_text("utf-8-sig")
    for surplus in (r"//[^\n]*|/\*.*?\*/", r",(?=\s*[\]}])"):
        text = re.sub(TEXT + surplus, lambda found: found[1] or "", text, flags=re.S)
    return json.loads(text, strict=False)
