#!/usr/bin/env python3
"""Enciphers game_variables.json into the default that ships with the game, in the form that servers send, too.

Run it after each change of that file, or of the keys in deployment.json.
"""
import base64
import ctypes
import pathlib
import re

DATA = pathlib.Path(__file__).resolve().parent.parent
SHIPPED = DATA / "VelmoraGamesData/game_variable_api_files/game_variable_android.txt"


def deployment(name):
    return re.search(r'"%s":\s*"([^"]*)"' % name, (DATA / "deployment.json").read_text())[1].encode()


def aes(data, enciphering, key=None, cipher="encryption"):
    """AES-256-CBC with one of the deployment's pairs, or with another key."""
    crypto = ctypes.CDLL("libcrypto.so.3")
    crypto.EVP_aes_256_cbc.restype = crypto.EVP_CIPHER_CTX_new.restype = ctypes.c_void_p
    context = ctypes.c_void_p(crypto.EVP_CIPHER_CTX_new())
    crypto.EVP_CipherInit_ex(context, ctypes.c_void_p(crypto.EVP_aes_256_cbc()), None,
                             key or deployment(cipher + "Key"), deployment(cipher + "Vector"), int(enciphering))
    out, first, last = ctypes.create_string_buffer(len(data) + 32), ctypes.c_int(), ctypes.c_int()
    crypto.EVP_CipherUpdate(context, out, ctypes.byref(first), data, len(data))
    whole = crypto.EVP_CipherFinal_ex(context, ctypes.byref(out, first.value), ctypes.byref(last))
    crypto.EVP_CIPHER_CTX_free(context)
    if not whole:
        raise ValueError("wrong key, or not enciphered")
    return out.raw[:first.value + last.value]


if __name__ == "__main__":
    SHIPPED.write_bytes(base64.b64encode(aes((DATA / "game_variables.json").read_bytes(), True)))
