"""How much of each currency makes a dollar. GET, once a day; Base64(zlib(JSON))."""
from protocol import document, exchange, pack


@exchange("GET", "/currencies")
def currencies(request):
    table = [{"name": "Rupee", "currencySymbol": "₹", "currencyCode": "INR", "countryCode": "IN", "amount": 80}]
    return pack(document("currencies", table), request, compressed=True, enciphered=False)
