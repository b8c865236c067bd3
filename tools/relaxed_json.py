"""What the tools read JSON with. Our files may have comments, and a comma at the end of a list; a server's also control
characters inside texts."""
import json
import re

TEXT = r'("(?:\\.|[^"\\])*")|'


def read(path):
    text = path.read_text("utf-8-sig")
    for surplus in (r"//[^\n]*|/\*.*?\*/", r",(?=\s*[\]}])"):
        text = re.sub(TEXT + surplus, lambda found: found[1] or "", text, flags=re.S)
    return json.loads(text, strict=False)
