"""Where the player is: HEAD, answered by two headers."""
from protocol import Reply, document, exchange


@exchange("GET", "/country")
def country(_):
    code, _, name = document("country", b"in,India").decode().partition(",")
    return Reply(headers={key: value for key, value in {"country_code": code, "country_name": name}.items() if value})
