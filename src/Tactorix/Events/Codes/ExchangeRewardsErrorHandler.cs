/*
 * Translates an error about a reward code into the situation that the info window shows.
 * ExchangeRewardsRoot calls it for failed requests and also, without asking the server, for a code
 * already accepted in this session.
 */
using Tactorix.Net;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Events.Codes;

public interface IExchangeRewardsErrorHandler
{
    void HandleError(ErrorType errorCode);
}

/// <summary>Shows the player what is wrong with a code.</summary>
public sealed class ExchangeRewardsErrorHandler : IExchangeRewardsErrorHandler
{
    /// <summary>
    /// An error without an arm of its own falls to ExchangeCodeCannotBeClaimed, so an unexpected
    /// value does not make the switch throw.
    /// </summary>
    public void HandleError(ErrorType errorCode) => InfoWindow.TryShowInfoWindow(errorCode switch
    {
        ErrorType.ExchangeCodeDoesNotExist => InfoWindow.Situation.ExchangeCodeDoesNotExist,
        ErrorType.ExchangeCodeExpired => InfoWindow.Situation.ExchangeCodeExpired,
        ErrorType.ExchangeCodeUnlockCheckFailed => InfoWindow.Situation.ExchangeCodeUnlockCheckFailed,
        ErrorType.ExchangeCodeAlreadyClaimed => InfoWindow.Situation.ExchangeCodeAlreadyClaimed,
        ErrorType.ExchangeCodeUnavailable => InfoWindow.Situation.ExchangeCodeUnavailable,
        ErrorType.ServerError => InfoWindow.Situation.ExchangeCodeServerError,
        _ => InfoWindow.Situation.ExchangeCodeCannotBeClaimed,
    });
}
