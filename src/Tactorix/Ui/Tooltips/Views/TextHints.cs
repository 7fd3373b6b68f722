/*
 * Fills the tooltips that are mostly text. Their models carry the texts or keys, which go through
 * Localization into the labels, and some also switch an object on or off. ResourceHintView is the
 * exception: it builds its keys from the resource type and reads the amounts from the player's
 * resources when it is filled.
 */
using Tactorix.Config.Texts;
using Tactorix.Player.Wallet;

namespace Tactorix.Ui.Tooltips.Views;

/// <summary>A title and a text.</summary>
public sealed class HintResourceView : HintView<HintTitleTextModel>
{
    private CanvasText hintTitle = null!, hintText = null!; // from the blueprint

    public override void InitContents(HintTitleTextModel model)
    {
        // An empty title hides its label's owner. The title must not be null, as its length is
        // read.
        hintTitle.Owner.SetActive(model.title.Length > 0);
        Localization.Localize(hintTitle, model.title);
        Localization.Localize(hintText, model.text);
    }
}

public sealed class HintWarlordSynergyView : HintView<HintTitleTextModel>
{
    private CanvasText warlordName = null!, warlordDescription = null!; // from the blueprint

    public override void InitContents(HintTitleTextModel model)
    {
        Localization.Localize(warlordName, model.title);
        Localization.Localize(warlordDescription, model.text);
    }
}

/// <summary>What a resource is good for, and how much of it the player has.</summary>
public sealed class ResourceHintView : HintView<ResourceHintModel>
{
    private CanvasText _title = null!, _description = null!; // from the blueprint

    public override void InitContents(ResourceHintModel model)
    {
        var resources = UserResourceModule.instance;
        // Lowercased without regard to the culture, so the key is the same under every system
        // language.
        Localization.Localize(_title, $"#cnvs_resource_hint_title_{model.type}".ToLowerInvariant());
        // The description is fetched as a string first, so that the amounts can be worked into it
        // before the label gets it. The current amount is read at once, but the maximum is passed
        // as a function and read only if WithAmounts calls it.
        Localization.Localize(_description, HintContents.WithAmounts(
            Localization.Localize($"#cnvs_resource_hint_descr_{model.type}"),
            HintContents.Text(resources.GetResourceCount(model.type)),
            () => HintContents.Text(resources.GetMaxResourceCount(model.type))));
    }
}

public sealed class HintMonsterInfoSkillView : HintView<HintMonsterInfoSkillModel>
{
    // From the blueprint.
    private SceneItem _foil = null!;
    private CanvasText _title = null!, _description = null!;

    public override void InitContents(HintMonsterInfoSkillModel model)
    {
        // Set both ways, so that a view filled again for a monster without foil loses the
        // decoration.
        _foil.SetActive(model.IsFoiled);
        Localization.Localize(_title, model.Title);
        Localization.Localize(_description, model.Description);
    }
}

public sealed class HintPromoteBarView : HintView<HintPromoteBarModel>
{
    private CanvasText hintTitle = null!, hintText = null!, foilTitle = null!; // from the blueprint

    public override void InitContents(HintPromoteBarModel model)
    {
        Localization.Localize(hintTitle, model.Title);
        Localization.Localize(hintText, model.Description);
        // The foil line is hidden without foil, yet its text is set either way, so Foil is read in
        // both cases.
        foilTitle.Owner.SetActive(model.IsFoiled);
        Localization.Localize(foilTitle, model.Foil);
    }
}

/// <summary>Fixed content, part of which the model switches on or off.</summary>
public sealed class HintSwitchableView : HintView<HintSwitchableModel>
{
    private readonly List<SceneItem> _switchableElements = []; // from the blueprint

    /// <summary>
    /// All listed elements follow the one switch together; content outside the list stays as the
    /// template has it.
    /// </summary>
    public override void InitContents(HintSwitchableModel model) =>
        _switchableElements.ForEach(element => element.SetActive(model.SwitchState));
}
