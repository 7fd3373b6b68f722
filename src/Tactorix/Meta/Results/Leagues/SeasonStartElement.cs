using Tactorix.Config.Texts;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework;

namespace Tactorix.Meta.Results.Leagues;

/// <summary>Announces a new season, and the fame with which the player begins it.</summary>
public sealed class SeasonStartElement : SceneNodeExt
{
    // From the blueprint.
    private Transform _leagueContainer = null!;
    private LabelWidget _titleText = null!, _fameDescription = null!;

    /// <param name="downgradeFromGrandMaster">Names the league, too.</param>
    public void Init(ILeague data, int newFame, bool downgradeFromGrandMaster)
    {
        LeagueEmblem.Show(_leagueContainer, data);
        Localization.Localize(_titleText, $"#season_start_title?season={LeagueModule.instance.CurSeasonNumber}");
        Localization.Localize(
            _fameDescription,
            downgradeFromGrandMaster
                ? $"#season_start_kick_from_grand_master?fame={newFame}&league={data.GetId()}"
                : $"#season_start_bonus?fame={newFame}");
    }
}
