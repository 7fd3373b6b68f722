/*
 * Connects the battle's service interfaces to the window classes that implement them, so that code
 * outside the screens needs only the interfaces. Register hands the locator a factory for each
 * service. The nested adapter has no state of its own: each call goes to the static window
 * classes, after a check that the window exists or is shown wherever its instance is used.
 */
using System.Numerics;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Rounds;
using Tactorix.Battle.Screens.Settings;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.Screens.UnitInfo;
using Tactorix.Match;
using Tactorix.Meta.Hub;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.Screens;

/// <summary>Registers the services of the battle's screens.</summary>
public static class BattleScreenServices
{
    /// <summary>Called when the game starts, and again after each restart.</summary>
    public static void Register()
    {
        // Two separate adapters are harmless here, because both act on the same windows and keep
        // nothing themselves.
        Locator.Register<IBattleWindow>(() => new ShownBattles());
        Locator.Register<ICoinForecast>(() => new ShownBattles());
        Locator.Register<IBoardWindows>(() => new BoardWindows());
        Locator.Register<IMatchWindows>(() => new MatchWindows());
        Locator.Register<IWarnings>(() => new Warnings());
        Engine.AsksBeforeClosing = CloseQuestion.Ask;
    }

    private sealed class ShownBattles : IBattleWindow, ICoinForecast
    {
        void ICoinForecast.Lock() => LockCoins();

        public void ShowBattle(IBattleController battleController, bool showfade, bool reinit) =>
            BattlefieldWindow.ShowBattle(battleController, showfade, reinit);

        /// <summary>
        /// Null while the battlefield is not shown, so callers need a fallback for the position.
        /// </summary>
        public Vector3? CoinsPlace =>
            BattlefieldWindow.IsInstantiatedAndShown() ? BattlefieldWindow.instance.GetCoinsTransform().Position : null;

        /// <summary>
        /// Gives null if the shop is hidden, if the index is out of range, such as -1, or if the
        /// offer's node no longer exists.
        /// </summary>
        public Vector3? GetOfferPlace(int shopIndex) =>
            BattleShopWindow.IsInstantiatedAndShown()
                ? BattleShopWindow.instance.ShopMonsters.ElementAtOrDefault(shopIndex).Live()?.Transform.Position
                : null;

        public IPromise ProcessVisualQueue(Action action) => BattlefieldWindow.ProcessVisualQueue(action);

        public void ClearVisualQueue() => BattlefieldWindow.ClearVisualQueue();

        public void LockCoins()
        {
            // Tests for existence rather than visibility, so the lock also reaches a window that
            // is hidden at the moment.
            if (BattlefieldWindow.IsInstantiated())
                BattlefieldWindow.instance.GetShopFrame().coinsLocked = true;
        }

        public void AnimateCoinsChange()
        {
            if (BattlefieldWindow.IsInstantiated())
                BattlefieldWindow.instance.GetShopFrame().AnimateCoinsChange();
        }

        /// <summary>
        /// Takes the battle's windows down in order: pending visual steps go first, then the shop's
        /// lock and effects, and then the battlefield is hidden before it is unloaded. The shop
        /// itself is not unloaded, which is why its state has to be reset here.
        /// </summary>
        public void Release()
        {
            BattlefieldWindow.ClearVisualQueue(); // after an error the window still exists, but the board does not
            if (BattleShopWindow.IsInstantiated())
            {
                BattleShopWindow.instance.SetLockedByAnimation(false);
                BattleShopWindow.instance.DisposeEffects();
            }
            WindowManager.HideWindow(BattlefieldWindow.NAME);
            foreach (var window in new[] { BattlefieldWindow.NAME, BattleMonsterInfo.NAME, SessionWindow.NAME })
                WindowManager.TryUnloadWindow(window);
        }
    }
}
