using Tactorix.Analytics;
using Tactorix.Player.Identity;
using Tactorix.Player.SaveBits;
using Tactorix.Startup;

namespace Tactorix.Meta.Hub.RateUs;

public interface IRateUsGetUserData
{
    DateTime LastWindowClosedDate { get; }
    CloseWindowState LastWindowCloseState { get; }
}

public interface IRateUsSetUserData
{
    void SetClosedDate(DateTime time);
    void SetCloseWindowState(CloseWindowState state);
}

public interface IRateUsServerHandler
{
    void SendFeedback(string text);
}

public interface IStoreOpenService
{
    /// <summary>False where there is no page to rate the game on.</summary>
    bool OpenRateUs();
}

public sealed class RateUsUserDataManager : IRateUsGetUserData, IRateUsSetUserData
{
    public DateTime LastWindowClosedDate => AttributeModule.instance.RateWindowLastShownTime;

    public CloseWindowState LastWindowCloseState => AttributeModule.instance.LastWindowCloseState;

    public void SetClosedDate(DateTime time) => AttributeModule.instance.SetRateWindowShown(time);

    public void SetCloseWindowState(CloseWindowState state) => AttributeModule.instance.SetCloseWindowState(state);
}

/// <summary>Takes the statistics when it is made, so that no note is lost to an attribution service that has not started.</summary>
public sealed class RateUsServerHandler(MainStatisticsHandler statistics) : IRateUsServerHandler
{
    public void SendFeedback(string text) => statistics.SendRateUsFeedback(text);
}

public sealed class StoreOpenService : IStoreOpenService
{
    public bool OpenRateUs()
    {
        if (!GameSettings.GetOptions().reviewPages.TryGetValue(Device.Platform, out var page))
            return false;
        Initializer.WaitForOneFrame(() => Device.OpenUrl(page));
        return true;
    }
}
