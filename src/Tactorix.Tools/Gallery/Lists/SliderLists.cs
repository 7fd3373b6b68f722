/*
 * Tests two uses of the same slider: a sorted list of rows with a divider between rarities, and a
 * grid of cards that move when its contents change. Build fills both, then records steps for the
 * player to run later. View and Middle belong to the list, so wheel and drag act on it, while the
 * bag is changed only by calling Init with new contents. Entry keeps each element's reward, and
 * Sections says how rewards are ordered and headed.
 */
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Tools.Gallery.Lists;

/// <summary>A thousand rewards in sections, and a bag whose cards glide to their new places.</summary>
public sealed class SliderLists : ListScene
{
    protected override void Build()
    {
        base.Build();
        var list = MakeList();
        var bag = MakeBag();
        var (prizes, owned) = (Prize.Many(Count), Prize.Many(18));
        list.Init(prizes);
        bag.Init(owned);
        bag.LockAnim(false);
        // The card itself is kept, not its reward, so the checks prove that the same object moved.
        // From index 1 it goes to 0 when the first reward leaves, and to the end when the order is
        // reversed.
        var moved = bag.Items[1];

        Step("a thousand rewards, the rarest first", () => { }, 0.5f);
        Check("the heading names the first section", () => Heading() == "LEGENDARY");
        Step("the wheel", () => Hand.Wheel(Middle, -2), 0.8f);
        Check("goes three rows on", () => MathF.Abs(View.Transform.LocalPosition.Y - 252) < 1);
        // The index found in prizes is used on list.Items, so both must be in the same order. The
        // search runs with the step, after Init.
        Step(
            "to the first epic one",
            () => list.CenterOnElement(list.Items[prizes.FindIndex(prize => prize.Frame == "card_epic")], animated: true), 1.2f);
        Check("its divider is still on the way", () => Heading() == "LEGENDARY");
        Step("a drag with a swing", () => Hand.Drag(Middle, new(0, 180), 8), 2);
        Check("the heading has taken its text", () => Heading() == "EPIC");
        Step("a card leaves the bag", () => bag.Init(owned = owned[1..]), 0.8f);
        Check("the others move up", () => bag.Items[0] == moved);
        // Uses the list of 17 that the step before assigned. Enumerable.Reverse is named in full
        // because List has a Reverse of its own, which works in place and returns nothing.
        Step("the bag is turned over", () => bag.Init([.. Enumerable.Reverse(owned)]), 0.8f);
        Check("each card has kept its reward", () => bag.Items[^1] == moved);
        Check("the view has not moved", () => bag.scrollView!.DragAmount.Y < 0.05f);
        Step("only a dozen rewards are left", () => list.Init(Prize.Many(12)), 0.5f);
        Check("the list has come back to them", () => MathF.Abs(View.DragAmount.Y - 1) < 0.001f);
        Step("back to the start", list.GoToStart, 0.5f);
        // Of the twelve rewards, number 6 is legendary, so that section still comes first.
        Check("with the first section", () => Heading() == "LEGENDARY");

        string Heading() => list.fixedDivider!.GetText;
    }

    private Sections MakeList()
    {
        // Sets View and Middle as well, on which the steps for wheel and drag rely.
        var holder = Stage.Use("Blueprints/UIElements/SliderList", 0, -12, Window("Rewards", -262, 490, 530));
        View = holder.GetInChildren<WidgetScrollView>()!;
        Middle = holder.Transform;
        var list = holder.Add<Sections>();
        list.scrollView = View;
        list.grid = holder.GetInChildren<WidgetTable>()!;
        list.useSorting = true;
        list.fixedDivider = holder.GetInChildren<SliderDivider>();
        list.customDividerPref = Resources.Load<SceneItem>("Blueprints/UIElements/SliderDivider");
        return list;
    }

    private Bag MakeBag()
    {
        var view = Stage.Use<WidgetScrollView>("Blueprints/UIElements/ScrollList", 0, -10, Window("Bag", 262, 490, 530));
        var grid = view.GetInChildren<WidgetGrid>()!;
        view.Get<Panel>()!.ClipRegion = new(0, 0, 450, 452);
        view.WheelStep = 137;
        // Four columns of 108 take 432 of the 450 in the clip region. The 18 cards need five rows,
        // 685 high against 452, so the bag can scroll.
        grid.CellWidth = 108;
        grid.CellHeight = 137;
        grid.MaxPerLine = 4;
        // Centres the columns on the view, at -162, -54, 54 and 162.
        grid.Transform.LocalPosition = new(-162, 146, 0);
        var bag = view.Owner.Add<Bag>();
        bag.scrollView = view;
        bag.grid = grid;
        bag.useUpdate = true;
        bag.useScale = true;
        // Carousels allows a card a height of 190; at 0.72 that is 136.8, which fits the cell's
        // 137.
        bag.customScale = new(0.72f, 0.72f, 1);
        return bag;
    }

    private abstract class Entry : SliderElementCore<Prize>
    {
        /// <summary>
        /// Null until the first Init, and replaced whenever the element gets another reward.
        /// </summary>
        private Prize? _prize;

        public override void Init(Prize data) => Show(_prize = data);

        public override Prize? GetData() => _prize;

        protected abstract void Show(Prize prize);
    }

    [DefaultBlueprint("Blueprints/UIElements/RewardRow")]
    private sealed class Row : Entry
    {
        protected override void Show(Prize prize) => prize.ShowOnRow(Transform);
    }

    [DefaultBlueprint("Blueprints/UIElements/RewardCard")]
    private sealed class Card : Entry
    {
        protected override void Show(Prize prize) => prize.ShowOnCard(Transform);
    }

    private sealed class Bag : SliderCore<Card, Prize>;

    private sealed class Sections : SliderCore<Row, Prize>
    {
        /// <summary>
        /// The arguments are swapped to put the higher rarity first. Equal rarities give 0, so
        /// nothing here orders rewards within a section.
        /// </summary>
        protected override int SortFunction(Prize d1, Prize d2) => d2.Rarity.CompareTo(d1.Rarity);

        protected override int ItemSortFunction(Transform item1, Transform item2) => WithDividersBetween(item1, item2);

        /// <summary>
        /// Only neighbours are compared, so each rarity gets a single divider only while the
        /// rewards are sorted by it.
        /// </summary>
        protected override bool NeedInsertDivider(Prize prevItem, Prize nextItem) => prevItem.Rarity != nextItem.Rarity;

        /// <summary>
        /// The first section has no reward before it to compare with, so its text comes from here;
        /// an empty list gives an empty heading.
        /// </summary>
        protected override string GetFirstDividerDescr(List<Prize> itemsData) =>
            itemsData is [var first, ..] ? Enum.GetName(first.Rarity)! : "";

        /// <summary>
        /// Gives the same spelling as Enum.GetName above, such as "EPIC", which the checks compare
        /// with the heading.
        /// </summary>
        protected override void InitDivider(SliderDivider divider, Prize newData) => divider.Init(newData.Rarity.ToString());
    }
}
