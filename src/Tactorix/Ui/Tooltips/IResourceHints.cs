using Tactorix.Config.Currencies;

namespace Tactorix.Ui.Tooltips;

/// <summary>Tooltips about the player's resources.</summary>
public interface IResourceHints
{
    /// <summary>Shows it beside an object. The promise is settled when it has gone.</summary>
    IPromise ShowResourceHint(SceneItem origin, ResourceType resource);
}
