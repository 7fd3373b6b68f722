/*
 * Lists the campaign's levels, with one PlayPveElement for each, which starts its level when
 * pressed. Show fills the list each time the window opens: it reuses the elements it has and
 * clones the first one when they run out.
 */
using Tactorix.Config.Pve;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.Screens.Campaign;

/// <summary>A developer window that starts any level of the campaign.</summary>
public sealed class PlayPveWindow : WindowScriptCore<PlayPveWindow>
{
    // From the blueprint. Further elements are copies of the first one.
    private readonly List<PlayPveElement> _elements = [];
    private Transform _elementRoot = null!;
    private CNVSButtonListener _closeButton = null!;

    public override WindowType UIType => WindowType.CNVS;

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation, onHideAction);
        var i = 0;
        foreach (var level in Locator.Require<ILevelsDataHelper>().Levels)
        {
            // The blueprint must supply at least one element to copy. With one element and three
            // levels, the first Show makes two copies and the next makes none.
            if (i == _elements.Count)
                _elements.Add(Blueprint.Clone(_elements[0].Owner, _elementRoot).Get<PlayPveElement>()!);
            _elements[i++].Init(level);
        }
    }

    public void Close() => WindowManager.HideWindow(NAME);

    protected override void OnCreated()
    {
        base.OnCreated();
        ButtonEventListener.SetFunctionToButton(_closeButton, Close);
    }
}
