using Tactorix.Config.GameConstants;
using Tactorix.Player.SaveBits;

namespace Tactorix.Meta.Hub.RateUs;

public interface IRateUsController
{
    bool CanShow();
    void SetClosedState(CloseWindowState state);
    void SendFeedback(string text);

    /// <summary>False where there is no page to rate the game on.</summary>
    bool OpenStore();
}

/// <summary>Decides from the player's last answer whether the question may be shown again.</summary>
public sealed class RateUsController(
    IRateUsGetUserData getUserData, IRateUsSetUserData setUserData, IRateUsServerHandler serverHandler, IRateUsConstants constants,
    IRateUsDateTimeService dateTimeService, IStoreOpenService storeOpenService) : IRateUsController
{
    public bool CanShow() => getUserData.LastWindowCloseState switch
    {
        CloseWindowState.No => constants.WindowCanBeShown,
        CloseWindowState.NewAttempt => constants.WindowCanBeShown && HasPassed(constants.NewAttemptRefreshTime),
        CloseWindowState.BadFeedback => constants.WindowCanBeShown && HasPassed(constants.AfterFeedbackRefreshTime),
        CloseWindowState.GoodFeedback => false,
        var other => throw new InvalidOperationException($"The stored answer {other} is out of range"),
    };

    /// <summary>A good answer is final.</summary>
    public void SetClosedState(CloseWindowState state)
    {
        if (getUserData.LastWindowCloseState == CloseWindowState.GoodFeedback)
            return;
        setUserData.SetClosedDate(dateTimeService.ServerNow);
        setUserData.SetCloseWindowState(state);
    }

    public void SendFeedback(string text) => serverHandler.SendFeedback(text);

    public bool OpenStore() => storeOpenService.OpenRateUs();

    /// <param name="seconds">0 or less for never.</param>
    private bool HasPassed(int seconds) => seconds > 0 && dateTimeService.ServerNow > getUserData.LastWindowClosedDate.AddSeconds(seconds);
}
