/*
 * Passes the window's life on to its presenter and gives it access to the two views on the page.
 * Init must come first, since until then there is no receiver and hiding and focus changes reach
 * the base class alone. The window itself looks after the fading of the resource counters.
 */
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Heroes.Info;

/// <summary>A monster's page: its figure and stats, and three tabs. <see cref="MonsterInfoWindowPresenter"/> fills it.</summary>
public sealed class MonsterInfoWindow : CNVSBaseWindow<MonsterInfoWindow>
{
    // From the blueprint.
    private MonsterInfoView _monsterInfoView = null!;
    private MonsterInfoTabsView _tabsView = null!;
    private CNVSButtonListener _closeButton = null!;
    private CanvasGroup _magicEquipResourceContainers = null!;
    private float _magicEquipResourceContainersAnimationDuration = 0.25f;

    private MonsterInfoWindowPresenter? _eventReceiver;
    private Tween? _resourcesFade;

    public MonsterInfoTabsView TabsView => _tabsView;

    public MonsterInfoView GetMonsterInfoView() => _monsterInfoView;

    public void Init(MonsterInfoWindowPresenter receiver)
    {
        _eventReceiver = receiver;
        ButtonEventListener.SetFunctionToButton(_closeButton, receiver.CloseWindow);
    }

    public void SetMagicEquipResourceContainers(bool on)
    {
        var counters = _magicEquipResourceContainers;
        // The running fade is stopped first, or two fades would pull at the same counters.
        _resourcesFade?.Kill();
        // Clicks are switched when the fade has ended, so counters that are fading in don't take
        // any yet.
        _resourcesFade = counters.FadeTo(on ? 1 : 0, _magicEquipResourceContainersAnimationDuration)
            .OnComplete(() => counters.Interactable = counters.BlocksRaycasts = on);
    }

    public override void Hide()
    {
        // The base class starts the hiding before the presenter runs the caller's close action.
        base.Hide();
        _eventReceiver?.OnHide();
    }

    public override void OnUnfocus()
    {
        // The presenter acts first here, ending drags and sending equipment changes before the
        // window loses its focus. OnFocus goes the other way round.
        _eventReceiver?.OnUnfocus();
        base.OnUnfocus();
    }

    public override void OnFocus()
    {
        base.OnFocus();
        _eventReceiver?.OnFocus();
    }
}
