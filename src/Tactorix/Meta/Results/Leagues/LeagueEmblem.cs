using Tactorix.Config.Texts;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Pools;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Meta.Results.Leagues;

/// <summary>A league's large badge over its name.</summary>
[DefaultBlueprint("Blueprints/Results/LeagueEmblem")]
public sealed class LeagueEmblem : SceneNode
{
    // From the blueprint.
    private ChessPieceVisualWDGT _badge = null!;
    private LabelWidget _name = null!;

    /// <summary>Replaces all that is in the container; without a league it stays empty.</summary>
    public static void Show(Transform container, ILeague? league)
    {
        container.RemoveChilds();
        if (league == null || BlueprintCreator.CreateDefault<LeagueEmblem>(container).Live() is not { } emblem)
            return;
        emblem._badge.ShowBigSprite(league, scaleToWidth: true);
        Localization.Localize(emblem._name, league.GetDescription());
    }
}
