using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.View;
using Tactorix.Match;
using Tactorix.Player.Army;

namespace Tactorix.Meta.Tutorial.Actions;

// What opens, closes and locks parts of the battle's screen and of a friend's page.

/// <summary>Opens the battle's shop, even a locked one.</summary>
public sealed class OpenShopAction() : TutorialAction(TutorialActionType.OpenShop)
{
    /// <summary>The step that waits for the shop also ends when it is open already.</summary>
    public override void Execute()
    {
        BattlefieldWindow.instance.shopFrame.GetShowShopWhenReadyAction(forceShow: true).PerformAction();
        if (BattleShopWindow.IsInstantiatedAndShown())
            Locator.GetService<ITutorialController>()?.ReceiveTrigger($"{TutorialTriggers.WindowShown}_{BattleShopWindow.NAME}");
    }
}

public sealed class CloseShopAction() : TutorialAction(TutorialActionType.CloseShop)
{
    public override void Execute() => BattlefieldWindow.instance.shopFrame.GetHideShopAction().PerformAction();
}

/// <summary>Keeps the player from opening the battle's shop.</summary>
public sealed class LockShopAction() : TutorialAction(TutorialActionType.LockShop)
{
    public override void Execute() => Lock(true);

    public override void Dispose() => Lock(false);

    private static void Lock(bool isLocked) =>
        BattlefieldWindow.instance.shopFrame.GetLockShopAction(ShopLockLevel.TutorialLock, isLocked).PerformAction();
}

/// <summary>Keeps the units on the board where they are.</summary>
public sealed class LockUnitDragAction() : TutorialAction(TutorialActionType.LockUnitDrag)
{
    private IBattlefieldVisual? _board;

    public override void Execute()
    {
        _board = Locator.Require<IBattleController>().GetBattleVisualController().GetBattlefieldVisual()
            ?? throw new InvalidOperationException("There is no board");
        _board.SetUnitDragLocked(true);
    }

    public override void Dispose()
    {
        if (!SceneObject.Gone(_board))
            _board!.SetUnitDragLocked(false);
        _board = null;
    }
}

/// <summary>Lets a friend be promoted only one step at a time.</summary>
public sealed class LockMultiPromoteMonsterAction() : TutorialAction(TutorialActionType.LockMultiPromoteMonster)
{
    public override void Execute() => UserArmyModule.instance.MultiPromoteLockedByTutorial = true;

    public override void Dispose() => UserArmyModule.instance.MultiPromoteLockedByTutorial = false;
}
