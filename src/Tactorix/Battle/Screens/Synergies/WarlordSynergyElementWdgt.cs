/*
 * Shows the warlord badge in one of two forms, chosen by the Init that is called. The full form
 * has a caption, and can highlight units and open a tooltip; the other is only a picture in the
 * active colour. In the full form, SetSynergyColor switches caption and sprites between active and
 * locked, and ShowHint keeps the units highlighted until the tooltip closes.
 */
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.View.Effects;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Battle.Screens.Synergies;

/// <summary>The badge of the player's warlord synergy, for widgets. A click opens its tooltip and highlights the affected units.</summary>
public sealed class WarlordSynergyElementWdgt : SceneNode
{
    // From the blueprint. The tags colour the caption.
    private SpriteWidget _mainIcon = null!;
    private List<SpriteWidget> _coloredSprites = [];
    private LabelWidget _activationLabel = null!;
    private SceneItem _lockContainer = null!;
    private Animator? _synergyAnimator;
    private Color _activeColor = Color.White;
    private Color _lockedColor = Color.White;
    private string _lockedTag = "[888888]";
    private string _activeTag = "[83FFB8]";

    private WarlordSynergyData _warlordSynergyData = null!; // set by Init
    /// <summary>
    /// Stays null if only the picture is initialised, which turns ShowHint and SetUnitsHighlighted
    /// into calls without effect.
    /// </summary>
    private WarlordHighlight? _highlight;
    private Action? _onShowAction;
    /// <summary>
    /// Remembered so that OnLocalize can rebuild the caption without knowing the state of the
    /// synergy.
    /// </summary>
    private string _currentTag = "";

    /// <summary>
    /// The height as displayed, including the local scale: 64 at a scale of 0.75 gives 48. Halves
    /// go to the even number, so 45 at 0.5 is 22.5 and gives 22.
    /// </summary>
    public int height => (int)MathF.Round(_mainIcon.Height * Transform.LocalScale.Y);

    public void Init(
        ISynergyController synergyController, ISynergyEffectController synergyEffectController,
        WarlordSynergyData warlordSynergyData, Action? onShowHintAction)
    {
        _highlight = new(synergyController, synergyEffectController, ArmySide.Left);
        _onShowAction = onShowHintAction;
        // The caption starts as locked. The sprites keep their colour until SetSynergyColor is
        // called.
        _currentTag = _lockedTag;
        Show(warlordSynergyData, withCaption: true);
        OnLocalize();
    }

    /// <summary>Shows only the picture.</summary>
    public void Init(WarlordSynergyData warlordSynergyData)
    {
        Show(warlordSynergyData, withCaption: false);
        SetColor(_activeColor);
    }

    public void SetSynergyColor(bool setActive)
    {
        _currentTag = setActive ? _activeTag : _lockedTag;
        // The caption takes its colour from the tag in its text, so it has to be written again;
        // SetColor reaches only the sprites.
        OnLocalize();
        SetColor(setActive ? _activeColor : _lockedColor);
    }

    public void SetColor(Color color) => _coloredSprites.ForEach(sprite => sprite.Color = color);

    public void OnLocalize() => _activationLabel.Text = _currentTag + Localization.Localize(WarlordSynergyImage.WarlordLocalization);

    public void AnimateActivateSynergy() => _synergyAnimator.Live()?.Play(SynergyElement.SynergyActivation);

    public void SetUnitsHighlighted(bool setHighlighted) => _highlight?.Set(setHighlighted);

    public void ShowHint()
    {
        // A click on a badge that is only a picture does nothing.
        if (_highlight == null)
            return;
        var closed = HintUtil.ShowBattleWarlordSynergyViewHint(Owner, _warlordSynergyData);
        _onShowAction?.Invoke();
        ShowInfo(true);
        // Registered after the highlight is switched on, so that the switching off always comes
        // second.
        closed.Always(() => ShowInfo(false));
    }

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(this, ShowHint);

    private void Show(WarlordSynergyData data, bool withCaption)
    {
        _warlordSynergyData = data;
        _mainIcon.SpriteName = WarlordSynergyImage.WarlordIcon;
        // The lock is hidden in both forms; a locked synergy is shown by colour alone.
        _lockContainer.SetActive(false);
        _activationLabel.Owner.SetActive(withCaption);
    }

    private void ShowInfo(bool show)
    {
        SetUnitsHighlighted(show);
        // The animator is optional, and the units are highlighted without it too.
        if (_synergyAnimator != null)
            _synergyAnimator.Play(show ? SynergyElement.SynergyInfoOn : SynergyElement.SynergyInfoOff);
    }
}
