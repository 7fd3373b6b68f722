using Tactorix.Meta.Heroes;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Battle.Screens.UnitInfo;

/// <summary>Badges of a monster's race and class, with tooltips about their synergies.</summary>
public sealed class RaceClassInfo : SceneNode
{
    private const string HeroWindow = "MonsterInfoWindow";

    private readonly List<RaceClassElementWdgt> _elements = []; // from the blueprint
    private Action? _onShow;

    /// <param name="action">Runs whenever a tooltip opens.</param>
    public void SetShowAction(Action? action) => _onShow = action;

    /// <summary>Shows the synergy with all its levels.</summary>
    public void ShowSynergyHint(RaceClassElementWdgt element)
    {
        if (element.GetWholeSynergy() is not { } whole)
            return;
        if (WindowManager.instance.TopOpenedWindow().Live()?.Name == HeroWindow)
            HintUtil.ShowInfoSynergyViewHint(element.Owner, whole);
        else
            HintUtil.ShowBattleSynergyViewHint(element.Owner, whole);
        _onShow?.Invoke();
    }

    protected override void OnStarted()
    {
        foreach (var element in _elements)
            ButtonEventListener.AddFunctionToButton(element, () => ShowSynergyHint(element));
    }
}
