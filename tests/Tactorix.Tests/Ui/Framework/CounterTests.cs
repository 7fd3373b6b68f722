/*
 * Checks counters that run towards the player's amount of a resource: who is told when a count
 * ends, how holding delays it, and what is shown after a change in mid-count. The constructor logs
 * in a player with 100 gold and starts a paper counter on it. Have then sets a new amount, and the
 * tests tell the counter to catch up or let it hear of the change by itself. PaperCounter keeps
 * text, effects and hints in properties in place of drawing them.
 */
using System.Numerics;
using Tactorix.Config.Currencies;
using Tactorix.Net;
using Tactorix.Player.Wallet;
using Tactorix.Tests.Player;
using Tactorix.Ui.Framework.Counters;

namespace Tactorix.Tests.Ui.Framework;

public sealed class CounterTests : PlayerTest
{
    private readonly PaperCounter _counter;

    public CounterTests()
    {
        Login("""{"ResourceBit":{"resources":{"gold":100}}}""");
        _counter = Place<PaperCounter>();
        _counter.Init(ResourceType.gold);
    }

    /// <summary>
    /// The built content is needed because one test clones the PlayerResource blueprint from it.
    /// </summary>
    protected override string ContentFolder => BuiltContent.Folder;

    [Fact]
    public void Nobody_waits_for_a_count_that_another_has_replaced()
    {
        var told = new List<string>();
        Have(900);
        // The count from 100 to 900 is still under way after ten frames, so the displayed number
        // lies strictly between the two.
        _counter.UpdateAnimated(useEffect: true, isShortNumber: true).Always(() => told.Add("first"));
        Frames(10);
        Assert.InRange(_counter.DisplayedCount, 101, 899);
        Have(50);
        _counter.UpdateAnimated(useEffect: true, isShortNumber: true).Done(() => told.Add("second"));
        // Starting the second count ends the first one's wait at once, before another frame has
        // run. Otherwise whoever waits for the replaced count would wait forever.
        Assert.Equal(["first"], told);
        Frames(100);
        Assert.Equal(["first", "second"], told);
        Assert.Equal("50", _counter.Text);
        Assert.Equal(0, _counter.Effects); // no effect for what grows less
    }

    [Fact]
    public void A_held_counter_waits_to_be_released()
    {
        // While held, an update that respects holding changes neither text nor effects. Release
        // then catches up with the whole difference, from 100 to 1000.
        _counter.Hold();
        Have(1000); // all that the player can hold
        _counter.UpdateResource(animate: false, useEffect: true, ignoreHolding: false);
        Assert.Equal("100", _counter.Text);
        Assert.Equal(0, _counter.Effects);
        _counter.Release(animate: true, useEffect: true);
        Frames(100);
        Assert.Equal("1000", _counter.Text);
        Assert.Equal(1, _counter.Effects);
        Assert.Equal(1, _counter.Hints);
        // 1000 - 1005 would be -5, but the shown count stops at 0.
        _counter.ChangeCount(-1005);
        Assert.Equal("0", _counter.Text);
    }

    [Fact]
    public void A_change_while_it_counts_is_what_a_counter_shows_in_the_end()
    {
        var counter = Blueprint.Clone(Resources.Load<AutoResourceContainerCNVS>("Blueprints/CanvasElements/PlayerResource")!);
        Have(300);
        ((AbstractResourceContainer)counter).Release(animate: true, useEffect: false); // as flying rewards do
        Frames(10);
        // This arrives while the counter is still running towards 300. The older goal must not
        // win, so the count has to end at 50.
        Have(50); // it listens to the player's resources
        Frames(100);
        Assert.Equal(50, counter.DisplayedCount);
    }

    private static void Have(int gold) =>
        UserResourceModule.instance.SetResource(ResourceType.gold, gold, ProfileHandler.Instance.InitAction(UpdateActionType.UseItem));

    private sealed class PaperCounter : AbstractResourceContainer
    {
        public string Text { get; private set; } = "";
        public int Effects { get; private set; }
        public int Hints { get; private set; }

        public override Vector3 ResourcePosition => default;

        public override void SetShortCount(bool isShortNumber) => Text = GetShortCount(isShortNumber);

        protected override void PlayEffect() => Effects++;

        protected override void TryShowMaxHint() => Hints++;
    }
}
