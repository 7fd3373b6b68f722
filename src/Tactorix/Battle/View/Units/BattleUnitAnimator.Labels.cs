/*
 * Shows short texts over a unit for critical hits, evasions, kill streaks and might. Each method
 * works out its text and passes it with a shared label animation to ShowLabel, which anchors it at
 * staticPosition, so the label does not follow the body in an attack. A streak waits for the next
 * frame under the flag _displayStreak. The might change noted from the monster's event is used up
 * by the next merge label.
 */
using System.Globalization;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Screens.Labels;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.View.Units;

// Labels over a unit.
public sealed partial class BattleUnitAnimator
{
    private const string LabelBlueprintDirectory = "Blueprints/BattleBlueprints/Labels/";

    private static readonly BattleLabelAnimation<StringBattleLabel, string>
        _streak2Animation = new(LabelBlueprintDirectory + "2kill"),
        _streak3Animation = new(LabelBlueprintDirectory + "3kill"),
        _streak4Animation = new(LabelBlueprintDirectory + "4kill"),
        _streakRampageAnimation = new(LabelBlueprintDirectory + "5kill"),
        _evadeAnimation = new(LabelBlueprintDirectory + "Evade"),
        _criticalAnimation = new(LabelBlueprintDirectory + "Critical"),
        _mightAnimation = new(LabelBlueprintDirectory + "MightBonus");

    /// <summary>
    /// Null if no change was noted since the last merge label or since Init. The gain is then
    /// calculated.
    /// </summary>
    private double? _lastMightBonus;
    private bool _displayStreak;

    public void AnimateAttackResult(DamageExtraParameters parameters)
    {
        switch (parameters.hitResult)
        {
            case HitResult.CriticalHit:
                AudioLibrary.BattleSounds.CriticalHit();
                // MathF.Round takes halves to the even number: 12.5 shows 12 and 13.5 shows 14.
                ShowLabel(_criticalAnimation, MathF.Round(parameters.value).ToString("0", CultureInfo.InvariantCulture), _facingRight);
                break;
            case HitResult.Missed or HitResult.Evaded:
                AudioLibrary.BattleSounds.UnitEvaded();
                ShowLabel(_evadeAnimation, "", _facingRight);
                break;
        }
    }

    /// <summary>Shows a single label for several simultaneous kills.</summary>
    public void TryAnimateKillStreak()
    {
        var kills = Unit!.GetKillsStreak();
        // While a label is pending, further calls are dropped. A single kill is no streak.
        if (_displayStreak || kills < 2)
            return;
        _displayStreak = true;
        _timeProvider.ExecuteOnNextFrame(_ =>
        {
            // Init clears the flag, so a callback left over from the former unit shows nothing on
            // a reused picture.
            if (_displayStreak && !_isDisposed)
                ShowKillStreak(kills);
            _displayStreak = false;
        });
    }

    public void AnimateMergeMightBonus()
    {
        AnimateMergeMightBonus(_lastMightBonus);
        // Cleared so that the same change is not shown for a later merge.
        _lastMightBonus = null;
    }

    /// <summary>
    /// Shows the monster's whole might, not a gain. Without a monster the null is harmless, as the
    /// called method returns before using it.
    /// </summary>
    public void AnimateMightBonus() => AnimateMergeMightBonus(_watchedMonster?.GetBattleMight());

    /// <param name="mightBonus">If null, the gain of the last merge.</param>
    public void AnimateMergeMightBonus(double? mightBonus)
    {
        if (_isDisposed || _currentMode is not { ShowMightBonus: true } mode || _watchedMonster is not { } monster)
            return;
        // The subtraction binds tighter than ??, so a given bonus is used unchanged. With null, a
        // might of 150 now and 100 for the same monster one star lower gives 50.
        var gained = mightBonus ?? monster.GetBattleMight()
            - MonsterDataUtils.CreateMonsterInBattle(monster.monsterId, monster.starGrade - 1, mode).GetBattleMight();
        // Cuts the fraction off, so 49.9 shows 49.
        ShowLabel(_mightAnimation, Math.Truncate(gained).ToString("0", CultureInfo.InvariantCulture), false);
    }

    private void ShowKillStreak(int kills)
    {
        // The caller has excluded counts below 2, so the last arm means 5 or more, with the real
        // number in the text. The cast gives the arms one delegate type.
        var (label, play) = kills switch
        {
            2 => (_streak2Animation, AudioLibrary.BattleSounds.DoubleKill),
            3 => (_streak3Animation, AudioLibrary.BattleSounds.TripleKill),
            4 => (_streak4Animation, AudioLibrary.BattleSounds.MegaKill),
            _ => (_streakRampageAnimation, (Func<object>)AudioLibrary.BattleSounds.Rampage),
        };
        play();
        ShowLabel(label, kills.ToString(CultureInfo.InvariantCulture), _facingRight);
    }

    private void ShowLabel(BattleLabelAnimation<StringBattleLabel, string> label, string text, bool invert) =>
        label.Animate(text, staticPosition, invert);
}
