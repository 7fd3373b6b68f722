/*
 * Opens tooltips from widget cards, a canvas button and a portrait, and checks their text, size
 * and place. Build lays everything out under the window manager and gives it the same layer, then
 * sends the pointer from one to the next. Title and Paper look up the current tooltip anew each
 * time, because it's replaced and closed along the way. A step often relies on the tooltip that
 * the one before has left open.
 */
using Tactorix.Tools.Gallery.Lists;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Portraits;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Openers;
using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Tools.Gallery.Windows;

/// <summary>Things of both toolkits that explain themselves when they are clicked.</summary>
public sealed class ClickedHints : GalleryScene
{
    /// <summary>
    /// Null when no tooltip is there, which the checks use to see that it has closed.
    /// </summary>
    private static string? Title => SceneItem.FindNode<HintResourceView>().Live()?.GetInChildren<CanvasText>()!.Text;

    /// <summary>
    /// Needs an open tooltip, so most checks ask for the title first.
    /// </summary>
    private static RectTransform Paper => (RectTransform)SceneItem.FindNode<HintResourceView>()!.Transform;

    protected override void Build()
    {
        Stage.OpenInterface();
        var panel = new SceneItem("Panel", WindowManager.instance.Owner).Add<Panel>();
        var gems = Card(-260, 2).Add<CustomHint>();
        (gems.TitleLocalizationKey, gems.DescriptionLocalizationKey) = ("#resource_hint_title_gems", "#resource_hint_descr_gems");
        var guild = Card(0, 1).Add<GuildHint>();
        (guild.Title, guild.Description) = ("Radlin", "Has done the washing-up twice this week.");
        var button = Stage.Lay("Button", 360, 0, WindowManager.instance.cnvsRoot).Owner.Add<CustomHintCnvs>();
        (button.titleLocalizationKey, button.descriptionLocalizationKey) = ("#resource_hint_title_gold", "#resource_hint_descr_gold");
        button.GetInChildren<CanvasText>()!.Text = "Buttons?";
        var face = Stage.Lay("Portrait", 600, 0, WindowManager.instance.cnvsRoot);
        var picture = face.Child("Face")!.Get<CanvasImage>()!;
        MonsterPortraitsLoader.Instance!.GetPortrait("crumbtail")!.ApplyToSprite(picture);
        // Without this the pointer would pass through the picture and never rest on the face.
        picture.RaycastTarget = true;
        var words = face.Owner.Add<HintResourceInfoInitializer>();
        (words._text, words._description, words._infoHint) = ("Crumbtail", "Knows where the biscuits are.", face.Owner.Add<HintSource>());
        // Done after the children have been added, since the recursion reaches just those that
        // exist by now.
        MyUtil.SetLayerRecursively(face.Owner, WindowManager.instance.Owner.Layer);
        MyUtil.SetLayerRecursively(panel.Owner, WindowManager.instance.Owner.Layer);
        MyUtil.SetLayerRecursively(button.Owner, WindowManager.instance.Owner.Layer);

        Step("a click on a reward", () => Hand.Click(gems.Transform));
        // The card was given a key, and this is its translated text. The check depends on the
        // language data.
        Check("explains it", () => Title == "Sugar Glass");
        Step("on another", () => Hand.Click(guild.Transform));
        Check("takes its place", () => Title == "Radlin");
        // Closes it from code, without any click.
        Step("its screen takes it back", guild.HideHint);
        Check("is gone", () => Title == null);
        Step("on a canvas", () => Hand.Click(button.Transform));
        Check("explains that", () => Title == "Brass Buttons");
        // Aims 250 above the middle of the card, where nothing explains itself.
        Step("a click beside it", () => Hand.Click(guild.Transform, new(0, 250)));
        Check("closes it", () => Title == null);
        Step("a long title, to the right", () =>
        {
            (guild.Title, guild.ExtendTitle, guild.Orientation) = ("Radlin, Keeper of the Second-Best Teapot", true, Pivot.Left);
            guild.Transform.LocalPosition = new(-100, 190, 0);
            Hand.Click(guild.Transform);
        });
        // The extended form is 540 wide. Its middle has to be well to the right of the card, so
        // that it doesn't cover it.
        Check("has room", () => Paper.Rect.Width == 540 && Paper.Position.X > guild.Transform.Position.X + 200);
        Step("the pointer rests on a face", () =>
        {
            guild.HideHint();
            // No click here: resting on the face for a while is enough to open this one.
            Hand.MoveTo(face);
        }, 0.6f);
        // A width of 340 also shows that nothing of the extended form before has stuck.
        Check("says what its blueprint says", () => Title == "Crumbtail" && Paper.Rect.Width == 340);
        Step("a reward at the lower edge", () =>
        {
            // There is little room below the card here, so the tooltip has to go above it.
            gems.Transform.LocalPosition = new(-260, -220, 0);
            Hand.Click(gems.Transform);
        });
        Check("is not covered", () => Title == "Sugar Glass" && Paper.Position.Y > gems.Transform.Position.Y + 100);
        // Nobody closes the tooltip here. It has to notice that its card is no longer active.
        Step("the reward goes", () => gems.Owner.SetActive(false));
        Check("with its tooltip", () => Title == null);

        // The second argument is an index into the sample prizes, which decides what the card
        // shows.
        SceneItem Card(float x, int prize)
        {
            var card = Stage.Use("Blueprints/UIElements/RewardCard", x, 0, panel);
            Prize.Many(3)[prize].ShowOnCard(card.Transform);
            card.Add<ButtonListener>();
            return card;
        }
    }
}
