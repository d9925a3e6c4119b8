"""What the exchanges have in common: requests, replies, and how documents are packed."""
import base64
import dataclasses
import json
import struct
import sys
import urllib.parse
import zlib

sys.path.insert(0, "data/tools")   # the tests run in the project's folder
from pack import aes   # noqa: E402

documents = {}   # what is served, by name; tests change it
answers = {}


@dataclasses.dataclass
class Request:
    method: str
    path: str
    query: dict
    body: bytes
    headers: dict
    fault: str

    def form(self):
        return dict(urllib.parse.parse_qsl(self.body.decode(), keep_blank_values=True, strict_parsing=True))


@dataclasses.dataclass
class Reply:
    body: bytes = b""
    status: int = 200
    headers: dict = dataclasses.field(default_factory=dict)


def exchange(method, path):
    """Marks the function that answers such requests: all below a folder, if the path ends with "/"."""
    def mark(function):
        answers[method, path] = function
        return function
    return mark


def answer(request):
    method = "GET" if request.method == "HEAD" else request.method
    folder = request.path[:request.path.find("/", 1) + 1]
    function = answers.get((method, request.path)) or answers.get((method, folder))
    reply = function(request) if function else Reply(status=404)
    return reply if isinstance(reply, Reply) else Reply(reply)


def document(name, default):
    """The document as a test has set it, else this one. Bytes stay what they are, all else is JSON."""
    content = documents.get(name, default)
    return content if isinstance(content, bytes) else json.dumps(content).encode()


# Packing, always in this order: zlib, AES-256-CBC with one of the deployment's pairs, Base64.
def pack(data, request, *, compressed=False, enciphered=True, as_text=True, cipher="encryption"):
    if compressed:
        data = bomb() if request.fault == "bomb" else zlib.compress(data)
    if enciphered:
        data = aes(data, True, b"x" * 32 if request.fault == "wrongkey" else None, cipher)
    return base64.b64encode(data) if as_text else data


def unpack(data, *, compressed=False, enciphered=True, as_text=True):
    if as_text:
        data = base64.b64decode(data)
    if enciphered:
        data = aes(data, False)
    return zlib.decompress(data) if compressed else data


def bomb(megabytes=300):
    """A small zlib stream that unpacks to zeros without end: one megabyte, again and again."""
    packer = zlib.compressobj()
    head = packer.compress(b"") + packer.flush(zlib.Z_FULL_FLUSH)
    block = packer.compress(bytes(1 << 20)) + packer.flush(zlib.Z_FULL_FLUSH)
    length = megabytes << 20
    return head + block * megabytes + b"\x03\x00" + struct.pack(">I", length % 65521 << 16 | 1)
