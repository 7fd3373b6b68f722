using Tactorix.Player.SaveBits;

namespace Tactorix.Player;

/// <summary>The ids that outside services give this installation, kept with the profile.</summary>
public interface IEnvironmentAccounts
{
    /// <summary>Whether the analytics service has them all.</summary>
    bool StatisticIsSynchronized { get; }

    void InitAndroidGaidAccount(string gaid);

    void InitIosIdfaAccount(AppTrackingStatus authorizationStatus, string idfa);

    void InitAppsflyerAccount(string appsflyerId);

    /// <summary>Adds what is known of the install to the attribution service's account.</summary>
    void UpdateAppsflyerAccountData(string extrData);

    /// <summary>Sends the ids to the analytics service.</summary>
    void SendDataToServ();
}
