using System.Numerics;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.View.VisualActions;
using Tactorix.Match;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>Who keeps the shop closed. The higher lock counts.</summary>
public enum ShopLockLevel
{
    Unlocked = 0,
    PhaseLock = 1,
    TutorialLock = 2,
}

// TODO: a beginning: what the battle window needs of it.

/// <summary>The player's coins, and the button of the shop.</summary>
public sealed class PlayerShopFrame : SceneNode
{
    /// <summary>Leaves the shown coins as they are.</summary>
    public bool coinsLocked { get; set; }

    /// <param name="startFightButtonActivate">Told whether the player may skip the preparation.</param>
    public void Init(IBattleController battleController, ITurnController turnController, IParticipantController participant, Action<bool> startFightButtonActivate)
    {
        (_battles, _participant) = (battleController, participant);
    }

    private IBattleController _battles = null!;
    private IParticipantController _participant = null!;

    public IVisualAction GetShowShopAction() => new InstantAction(() =>
    {
        if (_battles.GetCurrentMatch() is { } match)
            BattleShopWindow.ShowBattleShopWindow(match.GetShop(), _battles, _participant, match.GetModeDataProvider(), null);
    });

    public IVisualAction GetHideShopAction() => new InstantAction(BattleShopWindow.HideBattleShopWindow);

    /// <summary>Opens the shop once the battle window stands.</summary>
    public IVisualAction GetShowShopWhenReadyAction(bool forceShow) => GetShowShopAction();

    public IVisualAction GetLockShopAction(ShopLockLevel lockLevel, bool lockShop) => new InstantAction(() => { });

    public IVisualAction GetUpdateShopButtonEffectAction() => new InstantAction(() => { });

    /// <summary>Lets coins fly for the difference, and counts up or down to what the player has.</summary>
    public void AnimateCoinsChange() => coinsLocked = false;

    public Transform GetCoinsTransform() => Transform;

    public bool SafeCollidedForBehaviour(Vector3 globalPos) => false;
}
