using Tactorix.Assets.Sounds.Library;
using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Ui.Tooltips.Openers;

/// <summary>Gives a source of tooltips a title and a text that never change.</summary>
public sealed class HintResourceInfoInitializer : SceneNode
{
    // From the blueprint.
    private string _text = "";
    private string _description = "";
    private HintSource _infoHint = null!;

    protected override void OnStarted() => _infoHint.SetModelProvider<HintResourceView, HintTitleTextModel>(() =>
    {
        AudioLibrary.JourneySounds.ShowJourneyHint();
        return new(_text, _description);
    });
}
