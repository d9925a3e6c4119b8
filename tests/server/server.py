#!/usr/bin/env python3
"""The servers that the game can talk to, as small as a test needs them, and so the written-down protocol.

    tests/server/server.py          prints its port, and answers on 127.0.0.1 until its parent ends

Every file in exchanges/ describes one exchange or a few kin: what the game sends, what it wants back. They answer
with a plain document, which a test changes by POST /set/NAME, packed as the game expects it.

An address may begin with what shall go wrong:

    /silent/...    never answers                 /error/...     status 500
    /slow/...      answers after two seconds     /garbage/...   bytes without sense
    /reset/...     breaks the line half-way      /wrongkey/...  enciphered with another key
    /cut/...       ends before its length        /bomb/...      300 MB of zeros behind zlib, where there is zlib
    /redirect/...  sends the game to a file of its own machine

GET /log tells as JSON what was asked so far: [[method, path, body], ...]; asking clears it.
GET /secure tells the port at which the same answers come by HTTPS, under a certificate that nobody trusts.
"""
import http.server
import importlib
import json
import os
import pathlib
import random
import socket
import ssl
import struct
import sys
import threading
import time
import urllib.parse

sys.path.insert(0, str(pathlib.Path(__file__).parent))
import protocol   # noqa: E402

FAULTS = ("silent", "slow", "reset", "cut", "redirect", "error", "garbage", "wrongkey", "bomb")
log = []


class Handler(http.server.BaseHTTPRequestHandler):
    protocol_version = "HTTP/1.1"
    log_message = lambda *_: None   # noqa: E731

    def answer(self):
        address = urllib.parse.urlsplit(self.path)
        first, _, rest = address.path[1:].partition("/")
        fault, path = (first, "/" + rest) if first in FAULTS else ("", address.path)
        body = self.rfile.read(int(self.headers.get("Content-Length") or 0))
        if path == "/log":
            asked = [log.pop(0) for _ in range(len(log))]   # one more may come meanwhile, and stays
            return self.send(protocol.Reply(json.dumps(asked).encode()))
        if path.startswith("/set/"):
            protocol.documents[path[5:]] = body
            return self.send(protocol.Reply())
        log.append([self.command, self.path, body.decode("latin-1")])
        query = dict(urllib.parse.parse_qsl(address.query, keep_blank_values=True))
        request = protocol.Request(self.command, path, query, body, self.headers, fault)
        self.fail(fault, protocol.answer(request))

    do_GET = do_POST = do_HEAD = answer

    def fail(self, fault, reply):
        if fault == "silent":
            time.sleep(3600)
        elif fault == "slow":
            time.sleep(2)
        elif fault == "error":
            reply = protocol.Reply(reply.body, status=500)
        elif fault == "garbage":
            reply = protocol.Reply(random.Random(1).randbytes(3000))
        elif fault == "redirect":
            reply = protocol.Reply(status=302, headers={"Location": "file:///etc/hostname"})
        self.send(reply, cut=fault in ("cut", "reset"))
        if fault == "reset":   # closing without a farewell
            self.connection.setsockopt(socket.SOL_SOCKET, socket.SO_LINGER, struct.pack("ii", 1, 0))
            self.connection.close()

    def send(self, reply, cut=False):
        self.send_response_only(reply.status)
        usual = {"Content-Length": str(len(reply.body)), "Date": self.date_time_string()}
        for name, value in (usual | reply.headers).items():
            self.send_header(name, value)
        self.end_headers()
        if self.command != "HEAD":
            self.wfile.write(reply.body[:len(reply.body) // 2] if cut else reply.body)
        self.close_connection = self.close_connection or cut


class Server(http.server.ThreadingHTTPServer):
    def __init__(self, certificate=None):
        super().__init__(("127.0.0.1", 0), Handler)
        if certificate:
            context = ssl.SSLContext(ssl.PROTOCOL_TLS_SERVER)
            context.load_cert_chain(certificate)
            self.socket = context.wrap_socket(self.socket, server_side=True)
        threading.Thread(target=self.serve_forever, daemon=True).start()

    def handle_error(self, *_):   # the game hangs up whenever it likes
        pass


if __name__ == "__main__":
    for file in sorted(pathlib.Path(__file__).with_name("exchanges").glob("*.py")):
        importlib.import_module("exchanges." + file.stem)
    server = Server()
    secure = Server(pathlib.Path(__file__).with_name("untrusted.pem"))
    protocol.exchange("GET", "/secure")(lambda _: str(secure.server_port).encode())
    parent = os.getppid()
    print(server.server_port, flush=True)
    while os.getppid() == parent:
        time.sleep(0.1)
    os._exit(0)
