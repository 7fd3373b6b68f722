/*
 * Clicks two reward cards and a canvas button, and follows which tooltip is open by reading its
 * title. Build opens the interface, puts everything under the window manager's roots, and then
 * lists steps with their checks. Each step starts from the tooltip that the one before has left
 * open or closed.
 */
using Tactorix.Desktop.Gallery.Lists;
using Tactorix.Foundation.Util;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Tooltips.Openers;
using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Desktop.Gallery.Windows;

/// <summary>Things of both toolkits that explain themselves when they are clicked.</summary>
public sealed class ClickedHints : GalleryScene
{
    /// <summary>
    /// Null stands for no open tooltip, which the checks for closing rely on.
    /// </summary>
    private static string? Title => SceneItem.FindNode<HintResourceView>().Live()?.GetInChildren<CanvasText>()!.Text;

    protected override void Build()
    {
        Stage.OpenInterface();
        var panel = new SceneItem("Panel", WindowManager.instance.Owner).Add<Panel>();
        var gems = Card(-260, 2).Add<CustomHint>();
        (gems.TitleLocalizationKey, gems.DescriptionLocalizationKey) = ("#resource_hint_title_gems", "#resource_hint_descr_gems");
        // Its title is plain text, while the other two take keys, so their checks expect the
        // translated words.
        var guild = Card(0, 1).Add<GuildHint>();
        (guild.Title, guild.Description) = ("Radlin", "Has done the washing-up twice this week.");
        var button = Stage.Lay("Button", 360, 0, WindowManager.instance.cnvsRoot).Owner.Add<CustomHintCnvs>();
        (button.titleLocalizationKey, button.descriptionLocalizationKey) = ("#resource_hint_title_gold", "#resource_hint_descr_gold");
        button.GetInChildren<CanvasText>()!.Text = "Buttons?";
        // Goes down through all children, so it has to wait until the cards are on the panel.
        MyUtil.SetLayerRecursively(panel.Owner, WindowManager.instance.Owner.Layer);
        MyUtil.SetLayerRecursively(button.Owner, WindowManager.instance.Owner.Layer);

        Step("a click on a reward", () => Hand.Click(gems.Transform));
        Check("explains it", () => Title == "Sugar Glass");
        Step("on another", () => Hand.Click(guild.Transform));
        Check("takes its place", () => Title == "Radlin");
        Step("its screen takes it back", guild.HideHint);
        Check("is gone", () => Title == null);
        Step("on a canvas", () => Hand.Click(button.Transform));
        Check("explains that", () => Title == "Brass Buttons");
        // Aims 250 off the guild card's own point, to hit nothing that opens a tooltip.
        Step("a click beside it", () => Hand.Click(guild.Transform, new(0, 250)));
        Check("closes it", () => Title == null);
        Step("a reward again", () => Hand.Click(gems.Transform));
        // Takes the card away without a click or a call to HideHint, so the tooltip must close by
        // itself.
        Step("the reward goes", () => gems.Owner.SetActive(false));
        Check("with its tooltip", () => Title == null);

        SceneItem Card(float x, int prize)
        {
            var card = Stage.Use("Blueprints/UIElements/RewardCard", x, 0, panel);
            Prize.Many(3)[prize].ShowOnCard(card.Transform);
            card.Add<ButtonListener>();
            return card;
        }
    }
}
