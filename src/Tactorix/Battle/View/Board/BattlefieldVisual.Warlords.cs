/*
 * Keeps the two warlord figures beside the board and plays what follows a battle. FindLoser works
 * out the loser from the units still on the field and stores both in _losingWarlord and _units,
 * which the damage and speech animations share. OnBattleStarted clears them, so it has to run
 * between two battles, and the loser has to be found before AnimateClearBattlefield empties the
 * field. RestoreWarlords, called by Init, fetches the figures; where one is missing, the methods
 * skip it or return a resolved promise.
 */
using System.Numerics;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Screens.Labels;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View.Settings;
using Tactorix.Match;
using Tactorix.Ui.Effects.Trails;

namespace Tactorix.Battle.View.Board;

// The warlords beside the board, and the animations after a battle.
public sealed partial class BattlefieldVisual
{
    private const string WarlordDamagePreset = "warlord_damage";
    private const float BeforeBlows = 0.3f;

    private static readonly IPromise Resolved = new Deferred().Resolve();

    private TrailAnimation _warlordDamageAnimation = null!; // set by Init
    private BattlefieldWarlord? _playerWarlord, _opponentWarlord;
    /// <summary>
    /// Set when the opponent's warlord is initialised and cleared by OnPhaseChanged when a battle
    /// starts, so UpdateOpponent does not initialise the figure again before the next battle.
    /// Hiding the figure leaves it set.
    /// </summary>
    private bool _warlordIsInited;
    private IReadOnlyList<IFieldUnit>? _units; // survivors of the last battle
    private BattlefieldWarlord? _losingWarlord;

    public IBattlefieldWarlord? GetBattlefieldWarlord(ArmySide armySide) => armySide == ArmySide.Left ? _playerWarlord : _opponentWarlord;

    public void OnBattleStarted()
    {
        _units = null;
        _losingWarlord = null;
    }

    public void AnimatePlayerWarlordBattleStart()
    {
        if (_playerWarlord != null)
            _playerWarlord.AnimateGreet();
    }

    /// <summary>
    /// In PVE neither showing nor hiding has an effect while _warlordIsInited is set; the start of
    /// a battle clears the flag and lets calls through again.
    /// </summary>
    public IPromise UpdateOpponentWarlordVisual(bool active) =>
        _modeDataProvider.modeType == ModeType.PVE && _warlordIsInited
            ? Resolved
            : SetOpponentWarlordActive(active, Phase?.GetOpponentController());

    public IPromise AnimateBattleEnded()
    {
        var waited = new Deferred();
        Initializer.WaitForSeconds(BeforeBlows, () => waited.Resolve());
        // The loser is looked up after the pause, so the survivors must still be on the field
        // then, unless FindLoser has already run.
        return waited.Then(TrailAnimationDamage);
    }

    public IPromise AnimateWarlordDamaged(bool matchHasEnded)
    {
        FindLoser();
        return _losingWarlord == null ? Resolved : _losingWarlord.AnimateDamaged(matchHasEnded);
    }

    public IPromise AnimateSpeech()
    {
        FindLoser();
        if (_playerWarlord == null || _opponentWarlord == null)
            return Resolved;
        // After a draw _losingWarlord is null and so differs from the player's figure, which makes
        // the player's warlord the speaker.
        var (speaker, other) = _losingWarlord == _playerWarlord ? (_opponentWarlord, _playerWarlord) : (_playerWarlord, _opponentWarlord);
        // The speech waits until the other warlord is silent. The returned promise covers just the
        // victory animation, so a caller does not wait for the speech.
        other.ShutUp().Done(() => speaker.MakeVictorySpeech());
        return speaker.AnimateVictory(speak: false);
    }

    public IPromise AnimateClearBattlefield()
    {
        _lockedByAnimation = true;
        var leaving = new List<IPromise>();
        foreach (var unit in _fieldController.GetAllUnits())
        {
            // Skips a unit that the field no longer finds at its own position, or for which
            // RemoveUnit gives no picture to animate.
            if (_fieldController.GetUnitAtPosition(unit.GetPosition()) == null
                || _fieldController.RemoveUnit(unit.GetPosition(), false) is not { } picture)
                continue;
            var delay = unit.GetSide() == ArmySide.Right ? EngineRandom.Float(0, TimeDebugController.instance.unitAppearDelayUpper) : 0;
            leaving.Add(picture.AnimateDisappear(unit.GetSide(), delay).Always(picture.Dispose));
        }
        _fieldController.RemoveTokens();
        SilenceWarlords();
        leaving.Add(UpdateOpponentWarlordVisual(false));
        // The lock opens even if an animation fails. It is reset directly, not by
        // SetLockedByAnimation, so opening it here does not call UpdateBoard.
        return Deferred.All([.. leaving]).Always(() =>
        {
            _lockedByAnimation = false;
            UpdateEffects();
        });
    }

    private void RestoreWarlords()
    {
        _warlordDamageAnimation = new(WarlordDamagePreset, 3);
        _playerWarlord = warlordPlayer.GetInChildren<BattlefieldWarlord>(inactive: true);
        _opponentWarlord = warlordEnemy.GetInChildren<BattlefieldWarlord>(inactive: true);
    }

    private void ShowPlayerWarlord(IParticipantController participant)
    {
        if (_playerWarlord != null)
            _playerWarlord.Init(participant, 1);
    }

    private IPromise SetOpponentWarlordActive(bool active, IParticipantController? opponentParticipant)
    {
        if (_opponentWarlord == null)
            return Resolved;
        // A missing opponent counts as hiding, even if active is true.
        if (!active || opponentParticipant == null)
            return _opponentWarlord.AnimateDisappear();
        _warlordIsInited = true;
        return _opponentWarlord.Init(opponentParticipant, 0).Then(_opponentWarlord.AnimateAppear);
    }

    private void SilenceWarlords()
    {
        if (_playerWarlord != null)
            _playerWarlord.ShutUp();
        if (_opponentWarlord != null)
            _opponentWarlord.ShutUp();
    }

    private void DeactivateWarlords()
    {
        if (_playerWarlord != null)
            _playerWarlord.SetWarlordAnimationActive(false);
        if (_opponentWarlord != null)
            _opponentWarlord.SetWarlordAnimationActive(false);
    }

    /// <summary>The first call stores the result for later ones, because the units are removed soon.</summary>
    private void FindLoser()
    {
        // _units marks that the result is stored. _losingWarlord cannot serve for this, because it
        // is also null after a draw.
        if (_units != null)
            return;
        _units = _fieldController.GetAllUnits();
        var left = _units.Any(unit => unit.GetSide() == ArmySide.Left);
        var right = _units.Any(unit => unit.GetSide() == ArmySide.Right);
        // The side without survivors loses: with two units left and none right, the opponent's
        // warlord does. Survivors on both sides or on neither make a draw.
        _losingWarlord = left == right ? null : left ? _opponentWarlord : _playerWarlord;
    }

    /// <summary>Plays an attack of every survivor on the loser; units of a higher grade attack more often.</summary>
    private IPromise TrailAnimationDamage()
    {
        FindLoser();
        if (_losingWarlord == null)
            return Resolved;
        var blows = new List<Vector3>();
        foreach (var unit in _units!)
        {
            if (unit.GetAnimator() is not { } picture || FightUtils.IsNull(picture))
                continue;
            picture.AnimateVictory();
            // The grade is the number of blows: survivors of grade 3 and 1 and one summoned
            // monster give 3 + 1 + 1 = 5 trails and the label "-5". Units skipped above for want
            // of a picture do not count.
            var strength = unit.GetData()!.MonsterUid == FightUtils.SummonMonsterUid ? 1 : unit.grade;
            blows.AddRange(Enumerable.Repeat(picture.center, strength));
        }
        var struck = _warlordDamageAnimation.Animate(blows, _losingWarlord.GetCenter(), Containers.BattleEffectContainer);
        return _modeDataProvider.modeType == ModeType.PVE ? struck : struck.Done(() => AnimateDamageLabel(blows.Count));
    }

    private void AnimateDamageLabel(int damage)
    {
        // OnBattleStarted may have cleared the loser while the trails were flying.
        if (_losingWarlord == null)
            return;
        var type = _losingWarlord.side == ArmySide.Left ? LabelAnimationType.WarlordDamageLeft : LabelAnimationType.WarlordDamageRight;
        new LabelAnimationWrapper(type).Animate(Containers.BattleLabelsContainer, _losingWarlord.GetCenter(), $"-{damage}");
    }
}
