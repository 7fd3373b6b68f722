using Tactorix.Config.Texts;

namespace Tactorix.Meta.Settings.Support;

/// <summary>A menu of subjects. It shows a title until it is first opened; from then on one of the subjects is chosen.</summary>
public sealed class MenuSupport : SceneNode
{
    // From the blueprint.
    private DropDown dropdown = null!;
    private CanvasImage sourceImage = null!;
    private Sprite forBaseStateSprite = null!;
    private Sprite forExpandedStateSprite = null!;

    private IReadOnlyList<string> _keys = [];
    private bool _showsTitle;
    private bool _wasExpanded;

    /// <summary>Raised each time the list closes.</summary>
    public event Action? OnValueChange;

    /// <summary>Shows or hides the menu with the item around it.</summary>
    public bool IsShown
    {
        get => Transform.Parent!.Owner.ActiveSelf;
        set => Transform.Parent!.Owner.SetActive(value);
    }

    /// <param name="keys">The title first, then the subjects.</param>
    public void SetOptions(IReadOnlyList<string> keys)
    {
        _keys = keys;
        _showsTitle = true;
        dropdown.Hide();
        dropdown.Value = 0;
        dropdown.Options = [.. keys.Select(key => Localization.Localize(key))];
        SetExpanded(false);
    }

    public string GetCaptionText() => dropdown.Options[dropdown.Value];

    /// <summary>The chosen subject, once the menu has been opened.</summary>
    public string GetCaptionKey() => _keys[dropdown.Value + 1];

    protected override void OnLateFrame()
    {
        if (_keys.Count < 2)
            dropdown.Hide(); // there is nothing to choose
        if (dropdown.IsExpanded == _wasExpanded)
            return;
        SetExpanded(dropdown.IsExpanded);
        if (_wasExpanded)
            OnSelect();
        else
            OnValueChange?.Invoke();
    }

    private void OnSelect()
    {
        if (!_showsTitle)
            return;
        _showsTitle = false;
        dropdown.Options.RemoveAt(0);
        dropdown.Refresh();
    }

    private void SetExpanded(bool isExpanded)
    {
        _wasExpanded = isExpanded;
        sourceImage.Sprite = isExpanded ? forExpandedStateSprite : forBaseStateSprite;
    }
}
