/*
 * Lays out reward cards, a canvas button, a portrait and a sample button, then clicks them or
 * rests the pointer on them and checks which tooltip is up. The cards and the sample hang below a
 * panel, the button and the portrait below the window manager's canvas root. Title serves as the
 * common probe for both kinds of tooltip, and null means that none is up. Later steps move,
 * retitle or deactivate cards that earlier ones have used, so their order matters.
 */
using Tactorix.Tools.Gallery.Lists;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Portraits;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Openers;
using Tactorix.Ui.Tooltips.Views;
using FloatingHint = Tactorix.Ui.Tooltips.Widgets.FloatingHint;

namespace Tactorix.Tools.Gallery.Windows;

/// <summary>Items of both toolkits that show a tooltip when they are clicked.</summary>
public sealed class Hints : GalleryScene
{
    /// <summary>Of the tooltip that is up, whichever kind it is.</summary>
    private static string? Title => SceneItem.FindNode<HintResourceView>().Live()?.GetInChildren<CanvasText>()!.Text
        ?? SceneItem.FindNode<FloatingHint>().Live()?.GetInChildren<LabelWidget>()!.Text;

    /// <summary>
    /// The skin must exist when this is read; both checks that use it follow a step that opens a
    /// tooltip.
    /// </summary>
    private static Widget Paper => Hint.SkinInstance!.BgWidget;

    protected override void Build()
    {
        Stage.OpenInterface();
        WindowManager.instance.Owner.Add<AndroidBackButtonGlobalListener>();
        var panel = new SceneItem("Panel", WindowManager.instance.Owner).Add<Panel>();
        var gems = Card(-260, 2).Add<CustomHint>();
        gems.TitleLocalizationKey = "#resource_hint_title_gems";
        gems.DescriptionLocalizationKey = "#resource_hint_descr_gems";
        var guild = Card(0, 1).Add<GuildHint>();
        // Plain words here, while the gems and the button take localization keys. The checks
        // compare what is finally shown, so "#resource_hint_title_gems" has to come out as "Sugar
        // Glass".
        guild.Title = "Radlin";
        guild.Description = "Has done the washing-up twice this week.";
        var button = Stage.Lay("Button", 360, 0, WindowManager.instance.cnvsRoot).Owner.Add<CustomHintCnvs>();
        button.titleLocalizationKey = "#resource_hint_title_gold";
        button.descriptionLocalizationKey = "#resource_hint_descr_gold";
        button.GetInChildren<CanvasText>()!.Text = "Buttons?";
        var info = Stage.Use("Blueprints/Samples/HintButton", -440, 0, panel);
        var face = Stage.Lay("Portrait", 600, 0, WindowManager.instance.cnvsRoot);
        var picture = face.Child("Face")!.Get<CanvasImage>()!;
        MonsterPortraitsLoader.Instance!.GetPortrait("crumbtail")!.ApplyToSprite(picture);
        picture.RaycastTarget = true;
        var words = face.Owner.Add<HintResourceInfoInitializer>();
        words._text = "Crumbtail";
        words._description = "Knows where the biscuits are.";
        words._infoHint = face.Owner.Add<HintSource>();
        // Comes after all children are in place, because it reaches only the nodes that exist by
        // then.
        MyUtil.SetLayerRecursively(face.Owner, WindowManager.instance.Owner.Layer);
        MyUtil.SetLayerRecursively(panel.Owner, WindowManager.instance.Owner.Layer);
        MyUtil.SetLayerRecursively(button.Owner, WindowManager.instance.Owner.Layer);

        Step("a click on a reward", () => Hand.Click(gems.Transform));
        Check("explains it", () => Title == "Sugar Glass");
        Step("on another", () => Hand.Click(guild.Transform));
        Check("takes its place", () => Title == "Radlin");
        Step("its screen takes it back", guild.HideHint, 0.4f);
        Check("is gone", () => Title == null);
        Step("on a canvas", () => Hand.Click(button.Transform));
        Check("explains that", () => Title == "Brass Buttons");
        // The offset of 250 leads the click away from the card. A hit on the card itself would
        // show "Radlin" again, and the check for null would fail.
        Step("a click beside it", () => Hand.Click(guild.Transform, new(0, 250)), 0.4f);
        Check("closes it", () => Title == null);
        Step("a long title, to the right", () =>
        {
            guild.Title = "Radlin, Keeper of the Second-Best Teapot";
            guild.Orientation = Pivot.Left;
            guild.Transform.LocalPosition = new(-100, 190, 0);
            Hand.Click(guild.Transform);
        });
        // The width shows that the paper has grown for the long title, and the distance in X that
        // it stands to the right of the card, which is what Pivot.Left asks for.
        Check("has room", () => Paper.Width > 340 && Paper.Transform.Position.X > guild.Transform.Position.X + 200);
        Step("the pointer rests on a face", () =>
        {
            // Takes the long title away first, so that the title found by the check can only be
            // the portrait's.
            guild.HideHint();
            Hand.MoveTo(face);
        }, 0.6f);
        Check("says what its blueprint says", () => Title == "Crumbtail");
        Step("a reward at the lower edge", () =>
        {
            gems.Transform.LocalPosition = new(-260, -220, 0);
            Hand.Click(gems.Transform);
        }, 0.4f);
        // Half of the height is taken off to get the paper's lower edge, which must lie more than
        // 40 above the card's position. A paper 100 high thus needs its own position more than 90
        // above the card's.
        Check("is not covered", () =>
            Title == "Sugar Glass" && Paper.Transform.Position.Y - Paper.Height / 2f > gems.Transform.Position.Y + 40);
        Step("the reward goes", () => gems.Owner.SetActive(false), 0.4f);
        Check("with its tooltip", () => Title == null);
        Step("a button with a tooltip of its own", () => Hand.Click(info.Transform), 0.4f);
        Check("needs no code", () => Title == "Might");
        Step("the back key", () => Hand.Press(Key.Escape), 0.4f);
        Check("closes that", () => Title == null);

        // The prize is an index into the three samples, so it must be from 0 to 2. The tooltip
        // component is left to the caller, which lets cards carry different kinds.
        SceneItem Card(float x, int prize)
        {
            var card = Stage.Use("Blueprints/UIElements/RewardCard", x, 0, panel);
            Prize.Many(3)[prize].ShowOnCard(card.Transform);
            card.Add<ButtonListener>();
            return card;
        }
    }
}
