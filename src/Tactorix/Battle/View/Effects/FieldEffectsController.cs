/*
 * Plays trails, bursts and coin animations when the followed participant merges, sells, buys or
 * refreshes the shop. Init subscribes to a participant and Dispose unsubscribes, after which Init
 * may be called again. A merge runs from ShowMergeEffect, which takes the locks, through Fly,
 * which sends trails from the places of the used units, to CreateEndEffect; the locks are released
 * at the end whether or not trails flew. Since all this takes time, the delayed steps check that
 * the picture still shows the same unit.
 */
using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View.Board;
using Tactorix.Battle.View.Settings;
using Tactorix.Battle.View.Units;
using Tactorix.Match;
using Tactorix.Ui.Effects.Trails;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.View.Effects;

/// <summary>Shows the effects of merges, sales and purchases between fights.</summary>
public sealed class FieldEffectsController(IFieldController field, BattlefieldVisual board) : IDisposable
{
    private const string SellMonsterPreset = "sellMonsterTrail", MergePreset = "merge", Burst = "fx_merge";

    /// <summary>
    /// Factor on the scale of the picture's effect container: a scale of 0.5 gives a burst of 0.7.
    /// </summary>
    private const float BurstSize = 1.4f;

    private static readonly string[] Effects =
    [
        "fx_merge_unit", "fx_merge_unit_front", "fx_merge_unit_back", "fx_trail_merge_unit",
        "fx_merge_shop_glow", Burst, "fx_window_shop_star_power", "fx_window_shop_icon_synergy",
        "fx_window_shop_icon_synergy_rhombus", "fx_sinerg_cell_glow", "fx_streak_frame", "fx_streak_tape",
    ];

    private readonly TrailAnimation _trailSellMonster = new(SellMonsterPreset, 1), _trailMerge = new(MergePreset, 3);
    private IParticipantController? _participantController;
    /// <summary>
    /// Raised when a merge effect starts and lowered when it ends, even by failure. Above zero, a
    /// missing picture is not reported as an error.
    /// </summary>
    private int _mergesShown; // their trails are still flying

    /// <summary>Layer of the board's effects.</summary>
    public static int BattleLayer => Layers.Number("Battle_Layer");

    /// <summary>Layer of effects that fly over the windows.</summary>
    public static int WindowLayer => Layers.Number("WindowLayer");

    /// <summary>
    /// Looked up at each use, because there may be no battle window; coin animations are then left
    /// out.
    /// </summary>
    private static IBattleWindow? Window => Locator.GetService<IBattleWindow>();

    /// <summary>Preloads the effects of merges, hints and streaks, so that the first one is visible.</summary>
    public static void PreloadEffects()
    {
        // Calling this again costs little, as LoadEffect resolves at once for a name that already
        // has a pool.
        foreach (var effect in Effects)
            Locator.GetService<IEffectManager>()?.LoadEffect(effect, 1);
    }

    /// <summary>Subscribes to this participant.</summary>
    public void Init(IParticipantController participantController)
    {
        // Keeps the existing subscription, so that a repeated set-up does not show each effect
        // twice.
        if (participantController == _participantController)
            return;
        if (_participantController == null)
            PreloadEffects(); // a match may start without the lobby
        // Leaves the previous participant, if there is one. It also sets the field to null, so the
        // new one must be stored afterwards.
        Dispose();
        _participantController = participantController;
        participantController.OnMergeMonsters += ShowMergeEffect;
        participantController.OnSellMonster += ShowSellMonsterEffect;
        participantController.OnBuyMonster += ShowCoinAnimation;
        participantController.OnRefreshShop += ShowCoinAnimation;
    }

    public void Dispose()
    {
        if (_participantController == null)
            return;
        _participantController.OnMergeMonsters -= ShowMergeEffect;
        _participantController.OnSellMonster -= ShowSellMonsterEffect;
        _participantController.OnBuyMonster -= ShowCoinAnimation;
        _participantController.OnRefreshShop -= ShowCoinAnimation;
        _participantController = null;
    }

    /// <summary>
    /// Lets the purchase event, which passes a monster, use the same name as the refresh event,
    /// which passes nothing; the delegate's type selects the overload.
    /// </summary>
    private static void ShowCoinAnimation(IShopMonster monster) => ShowCoinAnimation();

    private static void ShowCoinAnimation() => Window?.AnimateCoinsChange();

    /// <summary>Locks the picture on the board or in the hand until all trails have arrived.</summary>
    private void ShowMergeEffect(IHandMonster evolveResult, List<BattlePosition> removedFromArmy, List<int> removedFromHand, int shopIndex)
    {
        if (FindPicture(evolveResult, out var isOnBoard).Live() is not { } picture)
        {
            // A locked board shows the merge when it opens, and a place that another merge still holds when that has ended.
            if (!board.IsLockedByAnimation && _mergesShown == 0)
                MyUtil.ThrowExceptionOnDevOrLogError($"BattlefieldVisual: Have no evolved monster!!! id: {evolveResult.monsterId}");
            return;
        }
        _mergesShown++;
        var hand = board.GetHandController();
        // Opened again in Fly at the first arrival and once more when the effect ends, which
        // covers a merge without trails.
        board.SetUnitDragLocked(true);
        // The monster is locked on the board and in the hand alike. Either lock may be null, so
        // releasing them skips nulls.
        var locks = new[] { board.LockMonsterAnimation(evolveResult.MonsterUid), hand?.LockMonsterAnimation(evolveResult.MonsterUid) };
        Initializer.WaitForSeconds(MergeTrailPreset.Shared.soundDelay, () => AudioLibrary.BattleSounds.UnitMerge());
        // Remembered now, because the picture may show another unit by the time the trails arrive.
        var unit = picture.Unit;
        Fly(() => GetStarts(removedFromArmy, removedFromHand, shopIndex), picture).Done(() =>
        {
            if (picture != null && picture.Shows(unit)) // otherwise it was sold or merged again meanwhile
                CreateEndEffect(picture, isOnBoard);
        }).Always(() =>
        {
            // Also runs when Fly rejects, in which case the burst above is skipped. Without this
            // the unit and the hand would stay locked.
            _mergesShown--;
            board.SetUnitDragLocked(false);
            foreach (var unitLock in locks)
                unitLock?.Unlock();
            hand?.SetLockedByAnimation(false);
        });
    }

    private BattleUnitAnimator? FindPicture(IHandMonster monster, out bool isOnBoard)
    {
        foreach (var unit in field.GetAllUnits())
        {
            // Compares references, so another monster with the same id does not match. A unit on
            // the field without a picture of this type is passed over, and the search goes on in
            // the hand.
            if (ReferenceEquals(unit.GetData(), monster) && unit.GetAnimator() is BattleUnitAnimator picture)
            {
                isOnBoard = true;
                return picture;
            }
        }
        // False also when no picture is found at all, so the flag means something only together
        // with a result.
        isOnBoard = false;
        return board.GetHandController()?.GetBattleUnitAnimators
            .FirstOrDefault(picture => ReferenceEquals(picture.Unit?.GetData(), monster));
    }

    /// <summary>Position in the window camera's world, where the trails fly.</summary>
    private List<Vector3> GetStarts(List<BattlePosition> removedFromArmy, List<int> removedFromHand, int shopIndex)
    {
        // One start for each unit used up: two board cells and one hand cell give three trails. A
        // shop index of 0 or more adds the place of that offer; a negative one adds none.
        var starts = removedFromArmy.ConvertAll(cell => OverWindows(board.GetCellPosition(cell)));
        if (board.GetHandController() is { } hand)
            starts.AddRange(removedFromHand.Select(index => OverWindows(hand.GetCellPos(index))));
        if (shopIndex >= 0 && Window?.GetOfferPlace(shopIndex) is { } offer)
            starts.Add(offer);
        return starts;
    }

    /// <summary>Rejects if there are no trails. Dragging is unlocked when the first trail arrives.</summary>
    private IPromise Fly(Func<List<Vector3>> findStarts, BattleUnitAnimator picture)
    {
        // The starts are computed inside the try, which is why they come as a function. An error
        // becomes a rejection, and ShowMergeEffect still releases its locks.
        try
        {
            var starts = findStarts();
            return starts.Count == 0 ? new Deferred().Reject() : _trailMerge.Animate(
                starts, OverWindows(picture.center), WindowManager.instance.Transform, onEachArrival: () => board.SetUnitDragLocked(false));
        }
        catch (Exception error)
        {
            Log.Error($"Handle merge effect error: {error}");
            return new Deferred().Reject();
        }
    }

    private static void CreateEndEffect(BattleUnitAnimator picture, bool isOnBoard)
    {
        // With useDummy a burst that is not loaded is replaced by the dummy effect.
        if (Locator.GetService<IEffectManager>()?.GetEffect(Burst, useDummy: true).Live() is { } burst)
        {
            // Next to the picture, not on it: the picture returns its effects when the match confirms the merge and it is updated.
            var usual = picture.GetEffectContainer(rotatable: false).Transform;
            burst.Transform.SetParent(picture.Transform.Parent, keepWorld: false);
            // Set after the parent, because joining a parent without keepWorld would move a
            // position set earlier.
            burst.Transform.Position = usual.Position;
            burst.Transform.LocalScale = usual.LocalScale * BurstSize;
            MyUtil.SetLayerRecursively(burst, BattleLayer);
        }
        picture.UpdateVisualData(BattleUnitAnimator.State.Prepare, null);
        var unit = picture.Unit;
        // This delay and the next both count from now, not one after the other.
        After(MergeTrailPreset.Shared.animateDelay, picture.AnimateVictory);
        if (isOnBoard)
            After(MergeTrailPreset.Shared.animateBuffDelay, picture.AnimateMergeMightBonus);

        // Runs the step after the delay, unless the picture is gone or has been given another unit
        // by then.
        void After(float seconds, Action show) => Initializer.WaitForSeconds(seconds, () =>
        {
            if (picture != null && picture.Shows(unit))
                show();
        });
    }

    private void ShowSellMonsterEffect(IHandMonster monster, BattlePosition posOnField, int posInHand)
    {
        // Without a window or a place for the coins there is no trail, and the coins are not
        // locked.
        if (Window is not { CoinsPlace: { } coins } window)
            return;
        window.LockCoins();
        var start = posOnField.isValid
            ? board.GetCellPosition(posOnField)
            : board.GetHandController()?.GetCellPos(posInHand) ?? board.Transform.Position;
        // The change of the coins is shown when the trail has ended, even if it failed, because
        // LockCoins was called before.
        _trailSellMonster.Animate([start], coins, WindowManager.instance.Transform).Always(window.AnimateCoinsChange);
    }

    /// <summary>
    /// Converts a point of the board's camera to the window camera's world and sets its depth to 0:
    /// a converted point (2, 3, -5) becomes (2, 3, 0).
    /// </summary>
    private static Vector3 OverWindows(Vector3 boardPoint) =>
        TrailAnimation.ConvertPoint(boardPoint, CoordSpace.Battle3D, CoordSpace.Window) * new Vector3(1, 1, 0);
}
