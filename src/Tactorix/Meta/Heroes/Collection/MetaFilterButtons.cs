
using static Tactorix.Meta.Heroes.Collection.MetaDropList;

namespace Tactorix.Meta.Heroes.Collection;

/// <summary>Opens the list of one filter, and shows the value that has been chosen there.</summary>
public sealed class MetaFilterButton : SceneNode
{
    // From the blueprint.
    private MethodOwner _filter;
    private SceneItem _closedLook = null!, _openLook = null!, _any = null!;
    private MetaDropListElement _chosen = null!;

    public MethodOwner Filter => _filter;

    public void SetOpen(bool isOpen)
    {
        _closedLook.SetActive(!isOpen);
        _openLook.SetActive(isOpen);
    }

    /// <param name="value">0 for any; null changes nothing.</param>
    public void SetChosen(int? value)
    {
        if (value is not { } chosen)
            return;
        _any.SetActive(chosen == 0);
        _chosen.Owner.SetActive(chosen != 0);
        if (chosen != 0)
            _chosen.Show(_filter, chosen, isFaded: false);
        SetOpen(false);
    }
}

/// <summary>A filter that is on or off.</summary>
public sealed class MetaFilterToggle : SceneNode
{
    // From the blueprint.
    private SceneItem _mark = null!;
    private LabelWidget _caption = null!;
    private Color _defaultTextColor, _whiteTextColor;

    public bool IsOn
    {
        get => _mark.ActiveSelf;
        set
        {
            _mark.SetActive(value);
            _caption.Color = value ? _whiteTextColor : _defaultTextColor;
        }
    }
}
