using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Rounds;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.Screens.UnitInfo;
using Tactorix.Match;
using Tactorix.Ui.Framework.Windows;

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

        public IPromise ProcessVisualQueue(Action action) => BattlefieldWindow.ProcessVisualQueue(action);

        public void Release()
        {
            if (BattleShopWindow.IsInstantiated())
            {
                BattleShopWindow.instance.SetLockedByAnimation(false);
                BattleShopWindow.instance.DisposeEffects();
            }
            foreach (var window in (string[])[BattlefieldWindow.NAME, BattleMonsterInfo.NAME, SessionWindow.NAME])
                WindowManager.TryUnloadWindow(window);
        }
    }
}
