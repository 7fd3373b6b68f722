using Tactorix.Config.GameConstants;
using Tactorix.Config.Nicknames;
using Tactorix.Config.Notifications;
using Tactorix.Config.Pve;
using Tactorix.Config.Tables;
using Tactorix.Config.Texts;
using Tactorix.Config.Unlocks;

namespace Tactorix.Config;

/// <summary>The readers and texts that live as long as the process.</summary>
internal static class ConfigState
{
    /// <summary>Forgets them all, for tests.</summary>
    public static void Reset()
    {
        ConfigRequestHandler.ConfigsRequestedCount = 0;
        ConfigsStorageManager.Reset();
        Constants.Reset();
        InfraConstants.Reset();
        NopConstants.Reset();
        UniqueUnlocks.Reset();
        FeatureDataHelper.Reset();
        BossesDataHelper.ResetAll();
        NotificationsDataHelper.ResetAll();
        BannedNicknamesDataHelper.ResetAll();
        Localization.Reset();
        LocalizationHelper.ResetAll();
    }
}
