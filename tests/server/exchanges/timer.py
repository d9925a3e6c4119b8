"""Which day of the daily word it is. A test may set another reply."""
from protocol import document, exchange

DEFAULT = {"status": "ok", "timerData": {"timeId": "700", "startDateTime": "1766534400000", "timeRemaining": "3600000"}}


@exchange("GET", "/vgamesapi/getTimerData")
def day(_):
    return document("timer", DEFAULT)
