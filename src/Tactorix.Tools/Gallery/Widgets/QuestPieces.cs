/*
 * Runs two quest widgets through steps and checks: a progress bar with an icon at its end, and an
 * offer to refresh. The scaler gets the bar's sprite to widen and the icon's transform to move.
 * The offer starts inactive, so ShowRefresh has to bring it up.
 */
using Tactorix.Meta.Quests.Views;

namespace Tactorix.Tools.Gallery.Widgets;

/// <summary>The widget pieces of quests that no screen of the game uses.</summary>
public sealed class QuestPieces : GalleryScene
{
    protected override void Build()
    {
        var bar = Stage.Use("Blueprints/UIElements/ProgressBar", -300, 100);
        var end = Stage.Use("Blueprints/UIElements/Icon", -190, 100);
        var scaler = bar.Add<QuestBarScaler>();
        scaler.scaleElements.Add(bar.Get<SpriteWidget>()!);
        scaler.positionElements.Add(end.Transform);
        Step("half as long again", () => scaler.SetScale(1.5f));
        // The second call must not build on the first: 330 is 220 × 1.5 and -285 is -190 × 1.5.
        Step("again", () => scaler.SetScale(1.5f));
        Check("is stretched from its first size", () => bar.Get<SpriteWidget>()!.Width == 330 && end.Transform.LocalPosition.X == -285);

        var offer = Stage.Use<QuestRefreshElement>("Blueprints/Quests/RefreshElement", 200, 0);
        offer.Owner.SetActive(false);
        var isRefreshed = false;
        Step("exchange it?", () => offer.ShowRefresh(null!, () => isRefreshed = true));
        Check("stands", () => offer.Owner.ActiveInHierarchy);
        Step("no", () => Hand.Click(offer.closeButton.Transform));
        Check("closes and changes nothing", () => !offer.Owner.ActiveSelf && !isRefreshed);
    }
}
