using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Layout;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Tutorial.Dialogs;

/// <summary>The small bubble beside an item.</summary>
[DefaultBlueprint("Blueprints/Tutorial/DialogElement"), PoolSize(1)]
public sealed class DialogElement : BaseDialogElement, IDialogElement
{
    // From the blueprint.
    [Data] private LabelWidget _text = null!;
    [Data] private Widget _paper = null!;
    [Data] private Transform _shiftContainer = null!;
    [Data] private Transform _tail = null!;

    private IDialogHintData? _data;

    public void SetData(IDialogHintData data) => _data = data;

    public void Show()
    {
        if (_data == null)
            throw new InvalidOperationException("Show DialogElement before data SetData");
        Localization.Localize(_text, _localization.GetText(_data.TextKey));
        _paper.UpdateAnchors(); // it takes the text's size
        var offset = UIWidgetExtensions.GetPivotOffset(_data.Orientation, WidgetTools.RelativeBounds(_shiftContainer, _shiftContainer));
        _shiftContainer.LocalPosition = offset;
        var isBeside = offset.X == 0 != (offset.Y == 0); // a corner or the middle has no edge to hang a tail on
        _tail.Owner.SetActive(isBeside);
        if (isBeside)
            _tail.LocalEuler = new(0, 0, float.RadiansToDegrees(MathF.Atan2(offset.Y, offset.X)));
    }

    public void Hide()
    {
        _data = null;
        _hideAction?.Invoke();
    }
}
