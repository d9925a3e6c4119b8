"""The time: HEAD, answered by its Date, or NTP. A test may set another one, in seconds since 1970.

GET /ntp tells the port of the NTP server.
"""
import email.utils
import socket
import struct
import threading
import time

from protocol import Reply, document, exchange

SECONDS_1900_TO_1970 = 2208988800
ntp = socket.socket(socket.AF_INET, socket.SOCK_DGRAM)
ntp.bind(("127.0.0.1", 0))


def now():
    return float(document("time", b"") or time.time())


@exchange("GET", "/time")
def date(_):
    return Reply(status=204, headers={"Date": email.utils.formatdate(now(), usegmt=True)})


@exchange("GET", "/ntp")
def port(_):
    return str(ntp.getsockname()[1]).encode()


def answer_ntp():
    while True:
        question, sender = ntp.recvfrom(48)
        whole, part = divmod(now() + SECONDS_1900_TO_1970, 1)
        if question[0] & 7 == 3:   # a client
            ntp.sendto(bytes([0x1C]) + bytes(39) + struct.pack(">II", int(whole), int(part * 2**32)), sender)


threading.Thread(target=answer_ntp, daemon=True).start()
