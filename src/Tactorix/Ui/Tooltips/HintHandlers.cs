using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.Currencies;
using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Ui.Tooltips;

/// <summary>Gives a canvas element a tooltip with a title and a text, and the campaign's sound.</summary>
public sealed class GenericHintHandler : SceneNode
{
    private HintSource _source = null!; // from the blueprint

    /// <summary>Also enables the source.</summary>
    public void SetProvider(string title, string description)
    {
        _source.Enabled = true;
        _source.SetModelProvider<HintResourceView, HintTitleTextModel>(() => WithSound(new HintTitleTextModel(title, description)));
    }

    internal static TModel WithSound<TModel>(TModel model)
    {
        AudioLibrary.JourneySounds.ShowJourneyHint();
        return model;
    }
}

/// <summary>Gives a canvas element the tooltip of a resource, and the campaign's sound.</summary>
public sealed class ResourceHintHandler : SceneNode
{
    private HintSource _source = null!; // from the blueprint

    public void SetProvider(ResourceType type) =>
        _source.SetModelProvider<ResourceHintView, ResourceHintModel>(() => GenericHintHandler.WithSound(new ResourceHintModel(type)));

    /// <summary>Explains the rank reward.</summary>
    public void SetProvider() =>
        _source.SetModelProvider<HintResourceView, HintTitleTextModel>(() =>
            GenericHintHandler.WithSound(new HintTitleTextModel("#rank_reward_title", "#rank_reward_descr")));
}
