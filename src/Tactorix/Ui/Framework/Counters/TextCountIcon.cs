using Tactorix.Config.Texts;

namespace Tactorix.Ui.Framework.Counters;

/// <summary>A line with a text, an amount and an icon.</summary>
/// <remarks>Not used yet. For lists of amounts, such as a price of several resources.</remarks>
public sealed class TextCountIcon : SceneNodeExt
{
    // From the blueprint.
    private LabelWidget Descr_TF = null!, Count_TF = null!;
    private SpriteWidget Icon = null!;

    public void Init(string descrText, string countText, string iconSprite)
    {
        Localization.Localize(Descr_TF, descrText);
        Localization.Localize(Count_TF, countText);
        Icon.SpriteName = iconSprite;
        MyUtil.ResizeSpriteByHeight(Icon);
    }
}
