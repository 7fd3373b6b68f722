/*
 * Displays one opponent and follows that participant's update event from UpdateElements until
 * another participant replaces it or the item is destroyed. UpdateVisual chooses between the
 * normal and the placeholder container, then writes name, might and flag. For the left side with
 * ShowMightBonus it only raises _needUpdateMight; OnLateFrame then fetches the detailed might and
 * counts from the previous total to the new one. In the other cases the number is written
 * directly.
 */
using System.Globalization;
using System.Numerics;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.Texts;
using Tactorix.Match;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Atlases;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>One of the two opponents: name, might and flag, or a placeholder until the opponent is known.</summary>
public sealed class PlayerItem : SceneNodeExt
{
    private static readonly int UpAnimation = Animator.Hash("Up");
    private static readonly int DownAnimation = Animator.Hash("Down");

    // From the blueprint.
    private SpriteAtlas? flagAtlas;
    private SceneItem defaultPlayerContainerNew = null!;
    private CanvasText playerName = null!;
    private CanvasText playerMight = null!;
    private CanvasImage? playerCountry;
    private SceneItem? randomPlayerContainer;
    private CanvasText? randomPlayerText;
    private bool playerIsEnemy;
    private float mightTextChangeTime = 0.2f;
    private Ease mightTextChangeEase = Ease.Linear;
    private Animator? _animator;

    private readonly Action _updateVisual;
    private IParticipant? _participant;
    private IModeDataProvider _modeDataProvider = null!;
    private ArmySide _side;
    private PhaseType _phaseType;
    /// <summary>
    /// Keeps the value of the last known participant after that participant becomes null, so it
    /// still decides then whether the placeholder may appear.
    /// </summary>
    private bool _canChangeNameToRandomState = true;
    private bool _needUpdateMight;
    /// <summary>
    /// The total of -1 means that no detailed might has been shown yet; SetMightValue then writes
    /// the first number without counting.
    /// </summary>
    private MightCalculationResult _prevMight = new(-1, -1, new HashSet<IHandMonster>());
    private Color? _initMightColor;
    private Tween? _counting;

    public PlayerItem() => _updateVisual = UpdateVisual;

    private bool IsTutorial => _modeDataProvider.modeType == ModeType.Tutorial;

    public void UpdateElements(IParticipant? participant, IModeDataProvider modeDataProvider, PhaseType phaseType, ArmySide side)
    {
        if (_participant != null)
            _participant.OnUpdated -= _updateVisual;
        // These fields are set before the two update calls below, which read them. The old
        // participant is unsubscribed first, so repeated calls with the same one do not stack
        // handlers.
        _participant = participant;
        _modeDataProvider = modeDataProvider;
        _phaseType = phaseType;
        _side = side;
        if (participant != null)
        {
            participant.OnUpdated += _updateVisual;
            _canChangeNameToRandomState = participant.CanChangeNameToRandomState;
        }
        UpdateRandomPlayerLabel();
        UpdateVisual();
    }

    /// <summary>
    /// Kept so that Count can restore the colour once the animation is over.
    /// </summary>
    protected override void OnCreated() => _initMightColor ??= playerMight.Color;

    protected override void OnLateFrame()
    {
        // Several updates within one frame lead to a single might calculation.
        if (_needUpdateMight)
            SetMightValue();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (_participant != null)
            _participant.OnUpdated -= _updateVisual;
    }

    private static string Number(int might) => might.ToString(CultureInfo.InvariantCulture);

    private void OnLocalize()
    {
        // A language change can come before the first UpdateElements, when there is no mode
        // provider to ask for the texts.
        if (_modeDataProvider == null)
            return;
        UpdateRandomPlayerLabel();
        ShowName();
    }

    private void UpdateRandomPlayerLabel()
    {
        if (playerIsEnemy && randomPlayerText != null)
            Localization.Localize(randomPlayerText, IsTutorial ? "#battle_random_player_tutorial" : "#battle_random_player");
    }

    private void UpdateVisual()
    {
        // In the tutorial the enemy stays hidden during the Empty and Prepare phases: neither the
        // normal container nor the random one is shown.
        var isSecret = IsTutorial && playerIsEnemy && _phaseType is (PhaseType.Empty or PhaseType.Prepare);
        // Outside that case, a missing participant shows the random container if the state may
        // change, and otherwise leaves the normal container with its last name and might. Only the
        // right side switches the random container.
        defaultPlayerContainerNew.SetActive(!isSecret && (_participant != null || !_canChangeNameToRandomState));
        if (_side == ArmySide.Right && randomPlayerContainer != null)
            randomPlayerContainer.SetActive(!isSecret && _participant == null && _canChangeNameToRandomState);
        if (_participant == null)
        {
            if (_canChangeNameToRandomState)
                playerMight.Text = "???";
            return;
        }
        ShowName();
        if (_side == ArmySide.Left && _modeDataProvider.ShowMightBonus)
            _needUpdateMight = true;
        else
            playerMight.Text = Number(_participant.GetArmyMight());
        ShowFlag();
    }

    private void ShowName()
    {
        // In PVE the enemy's name comes from the mode provider; the participant's info must still
        // exist, or the old name stays.
        if (_participant?.GetInfo() is { } info)
            Localization.Localize(
                playerName, playerIsEnemy && _modeDataProvider.modeType == ModeType.PVE ? _modeDataProvider.PlayerName : info.GetName());
    }

    private void ShowFlag()
    {
        if (playerCountry == null)
            return;
        // Relies on UpdateVisual having returned already when there is no participant. Tutorial,
        // PVE and a missing atlas give no flag, and the image's owner is then hidden.
        var flag = _modeDataProvider.modeType is ModeType.Tutorial or ModeType.PVE || flagAtlas == null
            ? null
            : flagAtlas.GetSprite(Flag.instance.Live()?.GetFlagSprite(_participant!.GetInfo()?.GetCountry()) ?? "");
        playerCountry.Owner.SetActive(flag != null);
        playerCountry.Sprite = flag;
    }

    private void SetMightValue()
    {
        // Cleared before the null check, so a participant that has gone does not leave the request
        // pending for later frames.
        _needUpdateMight = false;
        if (_participant == null)
            return;
        var (before, now) = (_prevMight, _participant.GetDetailedArmyMight());
        // Stored even when the total is unchanged, so the next comparison uses the latest set of
        // monsters.
        _prevMight = now;
        if (before.fullMight < 0)
            playerMight.Text = Number(now.fullMight);
        else if (before.fullMight != now.fullMight)
            Count(before, now);
    }

    /// <summary>
    /// Animates the number and notifies the monsters behind the change. A count still running is
    /// stopped, and the new one starts from its target: after 100 to 150, a change to 120 counts
    /// from 150 down.
    /// </summary>
    private void Count(MightCalculationResult before, MightCalculationResult now)
    {
        _counting?.Kill();
        var shown = before.fullMight;
        _counting = Tween.Int(() => shown, might => playerMight.Text = Number(shown = might), now.fullMight, mightTextChangeTime)
            .SetEase(mightTextChangeEase).SetTarget(this).OnComplete(() =>
            {
                // The animator goes off before scale and colour are restored, since a running one
                // could overwrite them.
                if (_animator != null)
                    _animator.Enabled = false;
                playerMight.Transform.LocalScale = Vector3.One;
                playerMight.Color = _initMightColor ?? playerMight.Color;
            });
        // A monster is notified unless the previous set holds the same id with the same grade, so
        // both a new monster and one that rises from grade 1 to 2 are.
        foreach (var monster in now.collection)
        {
            if (!before.collection.Any(old => old.monsterId == monster.monsterId && old.GetGrade() == monster.GetGrade()))
                monster.CallArmyMightChangedEvent();
        }
        if (_animator == null)
            return;
        _animator.Enabled = true;
        // The totals differ whenever Count is called, so "not greater" means that the might fell.
        _animator.Play(now.fullMight > before.fullMight ? UpAnimation : DownAnimation);
    }
}
