using Tactorix.Battle.Data.Modes;

namespace Tactorix.Match;

/// <summary>The rules in which one game mode differs from another.</summary>
public interface IModeDataProvider
{
    ModeType modeType { get; }

    int GetId();

    int PreparePhaseDurationInSeconds();

    int BattlePhaseDurationInSeconds();

    int HandSize { get; }

    /// <summary>Whether warlords' skills count among the synergies.</summary>
    bool IncludeWarlordSkills { get; }

    bool UseAutoCompleteForLocalPlayer();

    SynergyType GetSynergyToUse();
}
