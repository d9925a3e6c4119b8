"""Data files and pictures, at the addresses that the documents name.

GET /files/NAME?packing: none for the bytes themselves; "aes", "zlib", "aes,zlib" for what "isEncrypted" and
"isCompressed" promise; with "base64" it is text, as without "isContentInBytes". With "megabytes" a missing file is that long. GET and HEAD tell an ETag.
"""
import hashlib

from protocol import Reply, document, exchange, pack


@exchange("GET", "/files/")
def files(request):
    name = request.path.removeprefix("/files/")
    content = document(name, bytes(int(request.query.get("megabytes", 0)) << 20))
    if not content:
        return Reply(status=404)
    packing = request.query.get("packing", "").split(",")
    body = pack(content, request, compressed="zlib" in packing, enciphered="aes" in packing,
                as_text="base64" in packing)
    return Reply(body, headers={"ETag": '"%s"' % hashlib.md5(content).hexdigest()})
