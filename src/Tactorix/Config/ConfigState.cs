using Tactorix.Config.GameConstants;
using Tactorix.Config.Tables;
using Tactorix.Config.Texts;

namespace Tactorix.Config;

/// <summary>What lives as long as the process, beside the readers.</summary>
internal static class ConfigState
{
    /// <summary>Forgets it all, for tests.</summary>
    public static void Reset()
    {
        ConfigRequestHandler.ConfigsRequestedCount = 0;
        ConfigsStorageManager.Reset();
        NopConstants.Reset();
        Localization.Reset();
    }
}
