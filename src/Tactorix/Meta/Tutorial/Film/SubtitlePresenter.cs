using Tactorix.Ui.Framework.Labels;

namespace Tactorix.Meta.Tutorial.Film;

public sealed class SubtitlePresenter : SceneNode, ISubtitlePresenter
{
    private SubtitleElement _element = null!; // from the blueprint

    public void ShowSubtitle(string text) => _element.Show(text);

    public void HideSubtitle() => _element.Hide();
}

/// <summary>A line of text that comes and goes.</summary>
public sealed class SubtitleElement : SceneNode
{
    private ILabelElement _label = null!; // from the blueprint

    public void Show(string text)
    {
        Owner.SetActive(true);
        _label.Localize(text);
    }

    public void Hide() => Owner.SetActive(false);
}
