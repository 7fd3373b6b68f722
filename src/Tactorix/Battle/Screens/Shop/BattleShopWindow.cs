using System.Numerics;
using Tactorix.Battle.View;
using Tactorix.Match;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.Screens.Shop;

// TODO: a beginning: what the other battle screens need of it.

/// <summary>The shop of a match.</summary>
public sealed class BattleShopWindow : WindowScriptCore<BattleShopWindow>, ILockableVisual
{
    public override WindowType UIType => WindowType.CNVS;

    public static void ShowBattleShopWindow(
        IBattleShopController shop, IBattleController battleController, IParticipantController participant, IModeDataProvider mode, Action onHide)
    {
    }

    public static void HideBattleShopWindow() => WindowManager.HideWindow(NAME);

    /// <summary>Leaves the offers as they are shown.</summary>
    public void SetLockedByAnimation(bool locked)
    {
    }

    /// <summary>Gives the hints on the offers back.</summary>
    public void DisposeEffects()
    {
    }

    /// <summary>Whether a point of the windows' world lies on the shop.</summary>
    public bool Collided(Vector3 worldPosition) => false;
}
