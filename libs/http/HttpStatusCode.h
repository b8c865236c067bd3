/*
 * Gives names to the HTTP status codes, so that HttpUtils::HttpErrorMessage can turn a response's
 * number into a readable word with NameOf.
 */
#pragma once

#include "libs/base/Enums.h"

namespace http {

// A name without a number is one more than the name before it: from BadRequest = 400, NotFound
// comes to 404. Numbers are written out after gaps, as in IMUsed = 226. A name inserted in the
// middle shifts those after it, up to the next written number.
ENUM(HttpStatusCode, int32_t, Continue = 100, SwitchingProtocols, Processing, EarlyHints, OK = 200, Created,
     Accepted, NonAuthoritativeInformation, NoContent, ResetContent, PartialContent, MultiStatus,
     AlreadyReported, IMUsed = 226, Ambiguous = 300, MovedPermanently, Found, SeeOther, NotModified, UseProxy,
     Unused, TemporaryRedirect, PermanentRedirect, BadRequest = 400, Unauthorized, PaymentRequired, Forbidden,
     NotFound, MethodNotAllowed, NotAcceptable, ProxyAuthenticationRequired, RequestTimeout, Conflict, Gone,
     LengthRequired, PreconditionFailed, RequestEntityTooLarge, RequestUriTooLong, UnsupportedMediaType,
     RequestedRangeNotSatisfiable, ExpectationFailed, MisdirectedRequest = 421, UnprocessableEntity, Locked,
     FailedDependency, UpgradeRequired = 426, PreconditionRequired = 428, TooManyRequests,
     RequestHeaderFieldsTooLarge = 431, UnavailableForLegalReasons = 451, InternalServerError = 500,
     NotImplemented, BadGateway, ServiceUnavailable, GatewayTimeout, HttpVersionNotSupported,
     VariantAlsoNegotiates, InsufficientStorage, LoopDetected, NotExtended = 510,
     NetworkAuthenticationRequired)

}  // namespace http
