/*
 * Connects a button to a tooltip whose title and text are localization keys. A click runs
 * ShowHint, which hands the node's own settings to the static Show; other openers can call Show
 * directly with theirs, so the choice of tooltip by style is made in one place.
 */
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Ui.Tooltips.Openers;

/// <summary>Opens a tooltip when the button on its item is clicked.</summary>
public sealed class CustomHint : SceneNode
{
    /// <summary>Blueprints name them.</summary>
    public enum Style
    {
        DefaultBlack = 0,
        RewardItem = 1,
    }

    public Style style { get; set; } = Style.RewardItem;
    public string TitleLocalizationKey { get; set; } = "";
    public string DescriptionLocalizationKey { get; set; } = "";

    public void ShowHint() => Show(Owner, style, TitleLocalizationKey, DescriptionLocalizationKey);

    internal static void Show(SceneItem origin, Style style, string titleKey, string textKey)
    {
        // Keys are localized at each call, so the texts follow a change of language. A style
        // outside the two cases opens nothing.
        if (style == Style.RewardItem)
            HintUtil.ShowRewardItemHint(origin, Localization.Localize(titleKey), Localization.Localize(textKey));
        else if (style == Style.DefaultBlack)
            HintUtil.ShowTitleTextHint(origin, Localization.Localize(titleKey), Localization.Localize(textKey));
    }

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(this, ShowHint);

    protected override void OnDestroyed() => ButtonEventListener.RemoveFunctionFromButton(Owner);
}
