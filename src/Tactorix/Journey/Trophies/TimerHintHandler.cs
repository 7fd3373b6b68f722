/*
 * Registers a tooltip for a countdown: the handler supplies a model that carries a text key, and
 * the view localizes that key into its text field.
 */
using Tactorix.Config.Texts;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Journey.Trophies;

/// <summary>Gives a countdown a tooltip without a title.</summary>
public sealed class TimerHintHandler : SceneNode
{
    // From the blueprint.
    private HintSource _source = null!;
    private string _descriptionKey = "";

    public void SetHintActive(bool active) => _source.Enabled = active;

    /// <summary>
    /// The model is built inside the provider, so it takes the key as it stands when the provider
    /// runs.
    /// </summary>
    protected override void OnCreated() =>
        _source.SetModelProvider<TimerHintView, TimerHintModel>(() => GenericHintHandler.WithSound(new TimerHintModel(_descriptionKey)));
}

public sealed record TimerHintModel(string Description) : HintModel;

public sealed class TimerHintView : HintView<TimerHintModel>
{
    private CanvasText _description = null!; // from the blueprint

    public override void InitContents(TimerHintModel model) => Localization.Localize(_description, model.Description);
}
