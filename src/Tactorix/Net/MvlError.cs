/*
 * Describes how a request ended, as a type with a title and a message. MvlRequest passes one to
 * the client's filter, which chooses by errorType who gets to see it, and callers test noError.
 * The static values are shared outcomes that need no further details.
 */
namespace Tactorix.Net;

/// <summary>The outcome of a request. It succeeded when <see cref="noError"/> is true.</summary>
public sealed record MvlError(ErrorType errorType, string title, string message)
{
    /// <summary>The title of an error whose message says why the game's own server could not start.</summary>
    public const string OwnServerTitle = "OwnServerError";

    public static readonly MvlError Success = new(ErrorType.NoError, "Success", "OK");
    public static readonly MvlError ServerFault = new(ErrorType.Unknown, "Some server fault", "fault");
    public static readonly MvlError BadRequestClient = new(ErrorType.BadRequestClient, "BadRequestClient", "BadRequestClient");
    public static readonly MvlError ServerError = new(ErrorType.ServerError, "ServerError", "ServerError");
    public static readonly MvlError MobileNetworkError = new(ErrorType.MobileNetworkError, "MobileNetworkError", "MobileNetworkError");
    public static readonly MvlError InsufficientStorage = new(ErrorType.InsufficientStorage, "InsufficientStorage", "InsufficientStorage");
    public static readonly MvlError ParseConfigsError = new(ErrorType.ParseConfigsError, "ParseConfigsError", "ParseConfigsError");
    public static readonly MvlError StrictByVersion = new(ErrorType.StrictByVersion, "StrictByVersion", "StrictByVersion");
    /// <summary>
    /// Has the same type as ServerFault, so only the title and message tell the two apart.
    /// </summary>
    public static readonly MvlError UpdateActionLimitExceeded = new(
        ErrorType.Unknown, "UpdateActionLimitError", "Update action count has exceeded the limit!");
    public static readonly MvlError PaymentNotInited = new(ErrorType.ServerError, "Payment error", "Error while initing payment!");

    /// <summary>
    /// Takes a numeric code as it arrives. The cast keeps the low 32 bits instead of throwing, so
    /// 4294967297 becomes 1. A number without a name in ErrorType is kept, which lets features use
    /// codes of their own.
    /// </summary>
    public MvlError(long code, string title, string message)
        : this((ErrorType)unchecked((int)code), title, message) { }

    public bool noError => errorType == ErrorType.NoError;

    public override string ToString() => $"{errorType}. title {title}, message {message}";
}
