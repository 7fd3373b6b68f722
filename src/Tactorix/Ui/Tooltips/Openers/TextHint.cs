using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Ui.Tooltips.Openers;

/// <summary>Gives the <see cref="HintSource"/> of its item a title and a text that never change.</summary>
public sealed class TextHint : SceneNode
{
    // From the blueprint: keys.
    public string title = "";
    public string text = "";

    protected override void OnStarted() => Get<HintSource>()!.SetModelProvider<HintResourceView, HintTitleTextModel>(() => new(title, text));
}
