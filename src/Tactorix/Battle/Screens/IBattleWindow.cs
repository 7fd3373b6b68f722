using Tactorix.Match;

namespace Tactorix.Battle.Screens;

/// <summary>The window of a running battle.</summary>
public interface IBattleWindow
{
    /// <param name="reinit">Begins anew, although the window may be open.</param>
    void ShowBattle(IBattleController battleController, bool showfade, bool reinit);
}
