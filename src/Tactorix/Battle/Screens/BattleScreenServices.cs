using Tactorix.Battle.Screens.Hud;
using Tactorix.Match;

namespace Tactorix.Battle.Screens;

/// <summary>What other features find of the battle's screens.</summary>
public static class BattleScreenServices
{
    /// <summary>Called when the game starts, and again after each restart.</summary>
    public static void Register()
    {
        Locator.Register<IBattleWindow>(() => new ShownBattles());
        Locator.Register<IBoardWindows>(() => new BoardWindows());
    }

    private sealed class ShownBattles : IBattleWindow
    {
        public void ShowBattle(IBattleController battleController, bool showfade, bool reinit) => BattlefieldWindow.ShowBattle(battleController, showfade, reinit);
    }
}
