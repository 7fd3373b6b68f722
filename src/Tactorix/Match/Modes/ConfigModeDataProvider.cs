using Tactorix.Battle.Data.Modes;

namespace Tactorix.Match.Modes;

/// <summary>The rules of ordinary matches.</summary>
public sealed class ConfigModeDataProvider : ModeDataProviderBase
{
    /// <summary>
    /// Takes the newest open mode of a type, or a locked one if there is no other and that is allowed. Throws when there is none.
    /// </summary>
    public void Init(ModeType selectedType, bool ignoreLockIfNeeded)
    {
        var modes = Locator.Require<IModeDataHelper>();
        var mode = modes.GetModeDataByTypeLast(selectedType, false)
            ?? (ignoreLockIfNeeded ? modes.GetModeDataByTypeLast(selectedType, true) : null);
        Use(mode ?? throw new KeyNotFoundException("No mode with type" + selectedType));
    }
}
