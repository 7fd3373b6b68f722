/*
 * Shows one synergy with its race or class badge and unit count, and can open a tooltip for it.
 * Init stores the data and draws the badge; ShowHint then opens the tooltip, highlights the units
 * and plays the info animation until the tooltip closes. Closing undoes these steps in a single
 * callback, whichever way it happens.
 */
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Config.GameConstants;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Battle.Screens.Synergies;

/// <summary>A synergy of the player's army, for widgets. Without a controller it only shows its badge and count.</summary>
public sealed class SynergyElementWdgt : SceneNode
{
    // From the blueprint.
    private RaceClassElementWdgt _primaryElementWdgt = null!;
    private LabelWidget unitCountLabel = null!;
    private SceneItem lockedContainer = null!;
    private Animator? synergyElementAnimator;
    private string lockedTag = "[FF3D3D]";
    private string activeTag = "[FFBD3F]";
    private string defaultTag = "[888888]";
    private string whiteTag = "[FFFFFF]";
    private string completeTag = "[C0FD2C]";

    private ISynergyController? _synergyController;
    private Action? _onShowHintAction;

    /// <summary>Null until it is initialised.</summary>
    public SynergyExportData? Data { get; private set; }

    public void Init(SynergyExportData data, ISynergyController? synergyController, Action? onShowHintAction)
    {
        Data = data;
        _synergyController = synergyController;
        _onShowHintAction = onShowHintAction;
        // A synergy belongs either to a class or to a race, and only the matching field is read.
        if (data.synergy.IsSynergyDataForClass())
            _primaryElementWdgt.Init(data.synergy.synergyForClass, locked: !data.active, isFaded: false);
        else
            _primaryElementWdgt.Init(data.synergy.synergyForRace, locked: !data.active, isFaded: false);
        // Separate from the badge, which is drawn as locked whenever the synergy is not active.
        lockedContainer.SetActive(data.locked);
        unitCountLabel.Text = new SynergyCountTags(lockedTag, activeTag, defaultTag, whiteTag, completeTag, End: "").Write(data);
    }

    public void AnimateActivateSynergy() => synergyElementAnimator.Live()?.Play(SynergyElement.SynergyActivation);

    /// <summary>While the tooltip is open, the units that count towards the synergy are highlighted.</summary>
    public void ShowHint(bool shouldTurnOffByTimer, bool showAnimation)
    {
        // Init sets the controller together with Data, so past this check Data is not null.
        if (_synergyController == null)
            return;
        var closed = HintUtil.ShowBattleSynergyViewHint(Owner, Data!);
        var highlight = new SynergyHighlight(_synergyController, Data!.synergy, ArmySide.Left).Show();
        // Null if the tooltip is to stay until it is closed by other means.
        var timer = shouldTurnOffByTimer ? Initializer.WaitForSeconds(Constants.SecondsToAutoShowSynergyHint, Hint.Hide) : null;
        Animate(SynergyElement.SynergyInfoOn);
        _onShowHintAction?.Invoke();
        closed.Always(() =>
        {
            // Hint.Hide does not say which tooltip it means, so a timer left running could close
            // one opened later.
            timer?.Stop();
            highlight.Hide();
            Animate(SynergyElement.SynergyInfoOff);
        });

        void Animate(int state)
        {
            // The animator is optional, and callers can open the tooltip without the animation.
            if (showAnimation && synergyElementAnimator != null)
                synergyElementAnimator.Play(state);
        }
    }
}
