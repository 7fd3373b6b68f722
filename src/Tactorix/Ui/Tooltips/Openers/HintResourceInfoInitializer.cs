using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Ui.Tooltips.Openers;

/// <summary>Gives a source of tooltips a title and a text that never change.</summary>
public sealed class HintResourceInfoInitializer : SceneNode
{
    /// <summary>The title.</summary>
    public string _text { get; set; } = "";

    public string _description { get; set; } = "";
    public HintSource _infoHint { get; set; } = null!;

    protected override void OnStarted() => _infoHint.SetModelProvider<HintResourceView, HintTitleTextModel>(
        () => GenericHintHandler.WithSound(new HintTitleTextModel(_text, _description)));
}
