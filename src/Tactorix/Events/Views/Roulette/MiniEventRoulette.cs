/*
 * Turns the prize wheel to results that are already known. Init lays out the lots and SelectLots
 * starts the show: a single win is reached by a tween with timed glows, several by OnFrame turning
 * the wheel steadily while a routine watches how far it has come. Both turn towards smaller
 * angles, on which all the angle arithmetic here relies. The routines follow the delays in the
 * animation settings, and the returned promise resolves when their time is up. _idToIndex links a
 * lot's id to its place in both _rewards and _rewardsContainers.
 */
using System.Collections;
using System.Numerics;
using Tactorix.Analytics;
using Tactorix.Assets.Sounds.Library;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Events.Views.Roulette;

public interface IMiniEventRoulette
{
    /// <summary>Turns the wheel to the fields that were won.</summary>
    /// <returns>Resolves when the wheel has stopped; rejects when nothing was won.</returns>
    IPromise SelectLots(IReadOnlyList<string> ids);
}

/// <summary>
/// The wheel. It only shows what has been won already: one spin stops at its field, ten let each field flash as it passes the pointer.
/// </summary>
public sealed class MiniEventRoulette : SceneNode, IMiniEventRoulette
{
    private static readonly int ToIdle = Animator.Hash("ToIdle");
    private static readonly int ToRotateX1 = Animator.Hash("ToRotateX1");
    private static readonly int ToRotateX10 = Animator.Hash("ToRotateX10");
    private static readonly int ToEndRotateX10 = Animator.Hash("ToEndRotateX10");

    private readonly Dictionary<string, int> _idToIndex = [];

    // From the blueprint.
    private List<RouletteLotContainer> _rewardsContainers = [];
    private float _rewardsAngle;
    private Transform _fxArrowContainer = null!;
    private Transform _fxMiddleContainer = null!;
    private Animator _animator = null!;
    private RouletteAnimationSettings _animationSettings = null!;
    private Transform _rootWheel = null!;

    private IReadOnlyList<IRouletteLotInfo> _rewards = [];
    private bool _isRotate;
    /// <summary>
    /// Grows without being reset, because only differences count: StartMultipleAnimation compares
    /// it with a mark taken from itself. Unlike the wheel's angle it does not wrap after a full
    /// turn.
    /// </summary>
    private float _turned; // by ten spins
    private IRouletteFxModule _fxModule = null!;
    private RouletteFxCollection _fxCollection = null!;

    private float CurrentAngle => _rootWheel.LocalEuler.Z;

    /// <summary>
    /// Used for several spins; a single one works from CurrentAngle and has an end offset of its
    /// own.
    /// </summary>
    private float PointerAngle => NormalizeAngle(CurrentAngle + _animationSettings.OffsetAngleMultiple);

    public void Init(RouletteLotsBuilder lotBuilder, IRouletteFxModule fxModule, RouletteFxCollection fxCollection)
    {
        _fxModule = fxModule;
        _fxCollection = fxCollection;
        _isRotate = false;
        _rootWheel.LocalRotation = Quaternion.Identity;
        InitRewards(lotBuilder.SetAngleStep(_rewardsAngle).Build());
    }

    public IPromise SelectLots(IReadOnlyList<string> ids)
    {
        AudioLibrary.RouletteSounds.StartRotate();
        var shown = new Deferred();
        _fxModule.ClearDuplicates();
        if (ids.Count == 0)
            return shown.Reject();
        if (ids.Count > 1)
        {
            RunRoutine(StartMultipleAnimation(ids, shown));
            return shown;
        }
        // The distance is subtracted because the wheel turns towards smaller angles. With the
        // wheel at 30 and the field at 90 the distance is 300, so the target is -270, the same
        // position as 90, less the end offset.
        var target = CurrentAngle - GetAddRotateAngleReward(ids[0], NormalizeAngle(CurrentAngle)) - _animationSettings.OffsetEndAngleSingle;
        RunRoutine(StartSingleScriptRotate(target));
        RunRoutine(StartSingleAnimation(shown));
        GlowAround(_idToIndex[ids[0]]);
        return shown;
    }

    /// <summary>The angle left until a field is at the pointer.</summary>
    internal float GetAddRotateAngleReward(string rewardId, float normCurrentAngle)
    {
        // At 100 with the field at 40 there are 60 degrees left; at 40 with the field at 100 it is
        // 360 - 100 + 40 = 300, by way of zero. Equal angles give 0, not a full turn. Expects both
        // angles to be normalized.
        var angle = _rewards[_idToIndex[rewardId]].Angle;
        return normCurrentAngle >= angle ? normCurrentAngle - angle : 360 - angle + normCurrentAngle;
    }

    /// <summary>
    /// The won fields in the order in which they are to flash: each once as the wheel reaches it, then those that were won again.
    /// </summary>
    internal List<string> GetSortedLots(IReadOnlyList<string> ids, float startAngle)
    {
        // Holds the sort angles given out so far. A field won again gets 360 more for each repeat,
        // so no two keys clash. This works because OrderByDescending asks for each key just once,
        // in the order of ids.
        var taken = new HashSet<float>();
        return [.. ids.OrderByDescending(id =>
        {
            var angle = _rewards[_idToIndex[id]].Angle;
            while (!taken.Add(angle))
                angle += 360;
            // First wins come before repeats, and among them the fields below the start angle,
            // which the wheel reaches before it passes zero. From 100, with field A at 40 won
            // twice and B at 200 once, the keys are 20040 for A, 10200 for B and 400 for the
            // second A, so the order is A, B, A. The 10000 must exceed any angle with its repeats;
            // ten wins of one field stay below 3600.
            return angle + (angle < 360 ? 10000 : 0) + (angle < startAngle ? 10000 : 0);
        })];
    }

    protected override void OnFrame()
    {
        if (!_isRotate)
            return;
        var step = Time.Delta * _animationSettings.SpeedMultiple;
        _rootWheel.LocalEuler = _rootWheel.LocalEuler with { Z = CurrentAngle - step };
        _turned += step;
    }

    protected override void OnDisabled() => _isRotate = false;

    private static float NormalizeAngle(float angle)
    {
        // Gives 0 to 360 with both ends possible: -30 becomes 330, 750 becomes 30, and 360 stays.
        while (angle < 0)
            angle += 360;
        while (angle > 360)
            angle -= 360;
        return angle;
    }

    private void InitRewards(IReadOnlyList<IRouletteLotInfo> lots)
    {
        if (lots.Count != _rewardsContainers.Count)
            ExceptionDirectiveSolver.GenerateExceptionWithoutWindow(
                new InvalidOperationException(
                    $"Not equals reward count! Rewards Count:{lots.Count}; Containers Count:{_rewardsContainers.Count};"), this);
        _rewards = lots;
        _idToIndex.Clear();
        // Zip stops at the shorter list, so after a mismatch only the paired lots get an index. A
        // place whose lot has no rewards keeps what it showed before.
        foreach (var (i, (lot, place)) in lots.Zip(_rewardsContainers).Index())
        {
            _idToIndex[lot.Id] = i;
            if (lot.Rewards is [var reward, ..])
                place.RewardContainer.Init(reward, VisualOptions.HideMonsterPromote);
        }
    }

    private IEnumerator StartSingleScriptRotate(float angle)
    {
        yield return Wait.Seconds(_animationSettings.DelayBeforeScriptRotateSingle);
        Tween.Rotation(_rootWheel, new(0, 0, angle), _animationSettings.DurationScriptRotateSingle)
            .SetEase(_animationSettings.EaseScriptRotateSingle);
    }

    private IEnumerator StartSingleAnimation(Deferred shown)
    {
        _animator.SetTrigger(ToRotateX1);
        // Runs by the clock and does not watch the tween. DurationSingle must therefore cover the
        // delay and duration of StartSingleScriptRotate, or the promise resolves while the wheel
        // still turns.
        yield return Wait.Seconds(_animationSettings.DurationSingle);
        _animator.SetTrigger(ToIdle);
        shown.Resolve();
    }

    private IEnumerator StartMultipleAnimation(IReadOnlyList<string> ids, Deferred shown)
    {
        _animator.SetTrigger(ToRotateX10);
        yield return Wait.Seconds(_animationSettings.DelayBeforeScriptRotateMultiple);
        // Taken in the same frame in which the turning starts, so the order of the fields and the
        // first distance rest on the same angle.
        var pointer = PointerAngle;
        _isRotate = true;
        foreach (var id in GetSortedLots(ids, pointer))
        {
            // Waits until the wheel has turned as far as the next field. If one frame carried it
            // past several, the distance is soon made up without losing the order. A repeated
            // field needs nearly a full turn: half a degree past 90 the pointer is at 89.5, and
            // 359.5 are left.
            for (var end = _turned + GetAddRotateAngleReward(id, pointer); _turned < end;)
                yield return null;
            // Measured anew at each field, so the overshoot of a frame does not add up over the
            // spins.
            pointer = PointerAngle;
            // Runs as a routine of its own, so that its delay does not hold up the wait for the
            // next field.
            RunRoutine(ActiveRewardFxMultiple(id));
        }
        yield return Wait.Seconds(_animationSettings.DelayBeforeFinishScriptRotateMultiple);
        AudioLibrary.RouletteSounds.SelectLastReward();
        _isRotate = false;
        _animator.SetTrigger(ToEndRotateX10);
        yield return Wait.Seconds(_animationSettings.DurationEndMultiple);
        _animator.SetTrigger(ToIdle);
        shown.Resolve();
    }

    private IEnumerator ActiveRewardFxMultiple(string id)
    {
        yield return Wait.Seconds(_animationSettings.DelayUnlockFx);
        AudioLibrary.RouletteSounds.SelectRewardX10();
        var (index, fx) = (_idToIndex[id], _fxCollection);
        var isSpecial = _rewards[index].IsSpecial;
        Play(isSpecial ? fx.FxGetRewardUnlockMultipleSpecial : fx.FxGetRewardUnlockMultiple, _rewardsContainers[index].FxContainerFront);
        Play(isSpecial ? fx.FxGetRewardElectroMultipleSpecial : fx.FxGetRewardElectroMultiple, _fxArrowContainer);
        if (isSpecial)
            Play(fx.FxGetRewardMiddleMultipleSpecial, _fxMiddleContainer);
    }

    /// <summary>Lets the won field and its neighbours glow as the wheel comes to rest.</summary>
    private void GlowAround(int index)
    {
        // All delays count from this call and not from one another, so they must increase for the
        // glow to move from neighbour to won field, other neighbour and back. The remainder closes
        // the circle: with 8 fields and index 0 the neighbours are 1 and 7. Adding count first
        // keeps the second one from becoming negative.
        var (times, count) = (_animationSettings, _rewardsContainers.Count);
        After(times.DelayBeforeFirstSelectFxSingle, () => ActiveGlowLotFx((index + 1) % count));
        After(times.DelayBeforeSecondSelectFxSingle, () => ActiveGlowLotFx(index));
        After(times.DelayBeforeThirdSelectFxSingle, () => ActiveGlowLotFx((index + count - 1) % count));
        After(times.DelayBeforeFourthSelectFxSingle, () => ActiveGlowLotFx(index));
        After(times.DelayBeforeSelectFxSingle, () =>
        {
            AudioLibrary.RouletteSounds.SelectLastReward();
            ActiveRewardFx(index);
        });

        void After(float delay, Action effect) => Initializer.WaitForSeconds(delay, () =>
        {
            if (this != null && Owner.ActiveInHierarchy) // otherwise the page has returned its effects
                effect();
        });
    }

    private void ActiveRewardFx(int index)
    {
        Play(_fxCollection.FxGetRewardUnlock, _rewardsContainers[index].FxContainerFront);
        Play(_fxCollection.FxGetRewardMiddle, _fxMiddleContainer);
        Play(_fxCollection.FxGetRewardElectro, _fxArrowContainer);
    }

    /// <summary>
    /// Duplicates are allowed because one spin plays this effect four times, twice of them on the
    /// won field.
    /// </summary>
    private void ActiveGlowLotFx(int index) =>
        _fxModule.PlayEffect(_fxCollection.FxGlowLots, _rewardsContainers[index].FxContainerBack, isCanDuplicate: true);

    private void Play(string effect, Transform place) => _fxModule.PlayEffect(effect, place, isCanDuplicate: false);
}
