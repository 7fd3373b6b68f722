/*
 * Drives a carousel of a thousand rewards by wheel, drag and animated centering, and checks that a
 * few cards serve all of them. Build makes the window, wires the carousel through Make and fills
 * it, then records steps that the player runs later. There is a slot for each reward, but a card
 * hangs only on slots near the view. The helpers at the end read the slots afresh at each check,
 * and the nested types bind the generic carousel to Prize.
 */
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Tools.Gallery.Lists;

/// <summary>A thousand rewards in a row, shown with a handful of cards.</summary>
public sealed class Carousels : ListScene
{
    private PrizeCarousel _carousel = null!;

    protected override void Build()
    {
        base.Build();
        var holder = Stage.Use("Blueprints/UIElements/Carousel", 0, -14, Window("Season Menu", 0, 990, 320));
        // Has to be set before Make, which finds the slot through it.
        View = holder.GetInChildren<WidgetScrollView>()!;
        Middle = holder.Transform;
        _carousel = Make(holder);
        _carousel.Init(Prize.Many(Count));

        Step("a thousand rewards", () => { }, 0.5f);
        // The pattern tests only the ends: reward 0 comes first and 5 or 6 last.
        Check("only those in view have a card", () => Shown() is [0, .., 5 or 6]);
        Step("three steps of the wheel", () => Hand.Wheel(Middle, -3), 0.8f);
        Check("go three cards on", () => Shown() is [2 or 3, ..] && AllShowTheirOwn());
        Step("a drag with a swing", () => Hand.Drag(Middle, new(-400, 0), 8), 2);
        // Cards() counts over all the slots, so fewer than ten after a long roll means that cards
        // are reused rather than added.
        Check("rolls on with the same cards", () => Shown()[0] > 5 && Cards() < 10 && AllShowTheirOwn());
        Step("to the 500th", () => _carousel.CenterOnElement(_carousel.visualAdapters[499], animated: true), 1.2f);
        Check("it stands in the middle", () => MathF.Abs(_carousel.visualAdapters[499].Position.X) < 1 && AllShowTheirOwn());
        // A count rather than a flag, so that a callback that ran twice would fail the check as
        // well.
        var ended = 0;
        Step("a press on the way back", () =>
        {
            // The drag comes in the same step, while the carousel is still gliding. The check
            // wants the callback to have run once although the first reward was not reached.
            _carousel.CenterOnElement(_carousel.visualAdapters[0], animated: true, () => ended++);
            Hand.Drag(Middle, new(-20, 0), 30);
        }, 1);
        Check("stops it, and whoever waits goes on", () => ended == 1 && Shown()[0] > 0 && AllShowTheirOwn());
        Step("to the last", () => _carousel.CenterOnElement(_carousel.visualAdapters[^1], animated: true), 1.2f);
        // At least six cards are in view, and the last is number 999.
        Check("it stands at the edge", () => Shown() is [_, _, _, _, _, .., Count - 1]);
        Step("a pull past the end", () => Hand.Drag(Middle, new(-300, 0), 30), 1);
        Check("springs back", () => MathF.Abs(View.DragAmount.X - 1) < 1e-5f);
        Step("only four are left", () => _carousel.Init(Prize.Many(4)), 0.5f);
        Check("all of them can be seen", () => Shown() is [0, 1, 2, 3] && AllShowTheirOwn());
        Step("all are back", () => _carousel.Init(Prize.Many(Count), resetScroll: true), 0.5f);
        Check("from the start", () => Shown() is [0, .., 5 or 6] && AllShowTheirOwn());
    }

    /// <summary>What a screen's blueprint would say.</summary>
    private PrizeCarousel Make(SceneItem holder)
    {
        // The holder is switched off while the components are added, so that they have their
        // fields before they become active.
        holder.SetActive(false);
        var (carousel, clipper, slot) =
            (holder.Add<PrizeCarousel>(), holder.Add<PrizeClipper>(), View.Transform.Child("Grid/Slot")!.Owner.Add<Slot>());
        clipper.scroll = View;
        clipper.objectSize = new(156, 190);
        carousel.scroll = View;
        carousel.grid = slot.GetInParents<WidgetGrid>()!;
        carousel.sceneItemClipperPool = clipper;
        // The slot found in the blueprint is both the first adapter and the default one.
        carousel.visualAdapters = [slot];
        carousel.defaultVisualAdapter = slot;
        holder.SetActive(true);
        return carousel;
    }

    private IEnumerable<Slot> SlotsInView() => _carousel.visualAdapters.Where(slot => slot.Owner.ActiveSelf && slot.HaveVisualObject);

    private List<int> Shown() => [.. SlotsInView().Select(slot => slot.Data.Number)];

    /// <summary>
    /// A slot must hold its own reward's card and no second child, such as a card left behind. It
    /// also holds when no slot is in view.
    /// </summary>
    private bool AllShowTheirOwn() => SlotsInView().All(slot => slot.VisualElement!.Prize == slot.Data && slot.Transform.ChildCount == 1);

    /// <summary>
    /// Includes slots out of view, unlike SlotsInView.
    /// </summary>
    private int Cards() => _carousel.visualAdapters.Sum(slot => slot.Transform.ChildCount);

    [DefaultBlueprint("Blueprints/UIElements/RewardCard")]
    private sealed class Card : CarouselVisualObject<Prize>
    {
        public Prize? Prize { get; private set; }

        public override void Init(Prize data) => (Prize = data).ShowOnCard(Transform);

        public override void SetScrollView(WidgetScrollView scroll) => Get<UIScrollViewContent>()!.scrollView = scroll;
    }

    private sealed class Slot : CarouselVisualAdapter<Card, Prize>;

    private sealed class PrizeClipper : ClipperObjectsToPool<Prize>;

    private sealed class PrizeCarousel : Carousel<Card, Slot, Prize, PrizeClipper>;
}
