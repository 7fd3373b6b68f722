/*
 * Checks the small widgets of a friend's card on their own, without the pages that hold them. Make
 * clones a widget from its blueprint under the canvas root, and Friend builds a monster with a
 * chosen promote level and number of souls. The tests pass such monsters to Init and read back
 * texts, fills and visible nodes. Animations are played by stepping the game, with callbacks
 * counted to show that each ends once.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Meta.Heroes;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Screens.Tests.Results;

/// <summary>The small parts that cards of friends are made of.</summary>
public sealed class FriendElementTests : ScreenTest
{
    [Theory]
    [InlineData("PromoteBar")]
    [InlineData("PromoteBarWdgt")]
    public void A_promote_bar_shows_the_way_to_the_next_level(string blueprint)
    {
        var bar = Make<PromoteBarBase>(blueprint);
        var needed = Friend(9, 0).GetSoulsToPromote();
        bar.Init(Friend(9, 1), disableFade: true, monsterIdChanged: true);
        Assert.Equal(0.12f, Fill(), 0.001f);
        bar.Init(Friend(9, 0), disableFade: true, monsterIdChanged: true);
        Assert.Equal(0, Fill());

        // The bar shows the souls from before the gain: needed + 3 less 3 is exactly enough, while
        // less 4 it is one short and not ready.
        bar.Init(Friend(9, needed + 3), showPreviousSoulsAmount: true, promoteQuantity: 3);
        Assert.Equal($"{needed}/{needed}", bar.TextAt("Count"));
        Assert.True(bar.Shows("Ready"));
        bar.Init(Friend(9, needed + 3), showPreviousSoulsAmount: true, promoteQuantity: 4);
        Assert.False(bar.Shows("Ready"));
        // At the highest promote level of the current league, even 9000 souls must not make the
        // bar ready.
        bar.Init(Friend(LeagueModule.instance.GetCurrentLeague()!.GetMaxPromote(), 9000), disableFade: true, monsterIdChanged: true);
        Assert.False(bar.Shows("Ready"));
        bar.Init(Friend(LeagueDataHelper.LeaguesForShow[0].GetMaxPromote(), 0), disableFade: true, monsterIdChanged: true);
        Assert.False(bar.Shows("Count"));

        var (counts, ends) = (new List<string>(), 0);
        // A gain of 30 with only 5 souls held would start the count at -25; it has to start at 0
        // and climb to 5.
        bar.Init(Friend(9, 5), soulsGain: 30, disableFade: true);
        bar.Animate(30, () => ends++);
        for (var frame = 0; frame < 60; frame++)
        {
            Game.Step();
            counts.Add(bar.TextAt("Count"));
        }
        // Takes the number before the slash from each frame's text. Comparing with the sorted list
        // shows that the count never falls.
        var souls = counts.ConvertAll(count => int.Parse(count.Split('/')[0], CultureInfo.InvariantCulture));
        Assert.Equal(souls.Order(), souls);
        Assert.Equal(0, souls[0]);
        Assert.Equal($"5/{needed}", counts[^1]);
        Assert.Equal(1, ends);

        // Starting a second animation must settle the first, or whoever awaits the first would
        // hang. With the numbers skipped there is nothing to await, hence null.
        var first = bar.AnimatePromote(isSkipNumberAnimation: false)!;
        var second = bar.AnimatePromote(isSkipNumberAnimation: false)!;
        Assert.False(BaseDeferred.IsPending(first));
        Game.Await(second);
        Assert.Null(bar.AnimatePromote(isSkipNumberAnimation: true));

        var promoted = Friend(9, needed);
        bar.Init(promoted, disableFade: true, monsterIdChanged: true);
        // The same object is changed after Init, so the bar still shows the full count when the
        // animation starts. The Init that follows must not cut the fill to zero at once: it is
        // still at least half after one step and empty a second later.
        promoted.souls = 0;
        bar.AnimatePromote(isSkipNumberAnimation: true);
        bar.Init(promoted, disableFade: true, monsterIdChanged: false); // as the page does at once
        Game.Step();
        Assert.InRange(Fill(), 0.5f, 1);
        Game.Rest(1);
        Assert.Equal(0, Fill());

        // The Fill node carries either a CanvasImage or a SpriteWidget, so the second is read when
        // the first is missing.
        float Fill() => bar.At("Fill").Get<CanvasImage>().Live()?.FillAmount ?? bar.At("Fill").Get<SpriteWidget>()!.FillAmount;
    }

    [Fact]
    public void A_foil_gilds_attack_and_health_and_lights_the_level()
    {
        var (row, level) = (Make<MonsterStatItemCNVS>("StatRow"), Make<UnitLevel>("UnitLevel"));
        var friend = Friend(9, 0);
        friend.ActivateFoil();
        // Stats without a melee icon are left out, since the sprite check below could not hold for
        // them.
        foreach (var stat in MonsterDataUtils.AllStatsList.Where(stat => MonsterDataUtils.GetIcon(stat, isMelee: true).Length > 0))
        {
            row.Init(friend, stat, useFoil: true);
            var isGilded = stat is StatType.Attack or StatType.Health;
            Assert.Equal(isGilded, row.Shows("Values/FoilValue"));
            Assert.NotNull(Assert.Single(row.Shown<CanvasImage>(), icon => icon.Name == (isGilded ? "FoilIcon" : "Icon")).Sprite);
        }

        var ends = 0;
        // The second call finishes the first at once, so one callback has run before any time
        // passes; the other follows during the rest.
        row.AnimatePromote(() => ends++, isStatsUp: true);
        row.AnimatePromote(() => ends++, isStatsUp: true);
        Assert.Equal(1, ends);
        Game.Rest();
        Assert.Equal(2, ends);

        level.Init("9", isFoiled: true);
        // A repeated Init must not stack a second foil effect on the level, and an Init without
        // foil has to remove the one there.
        level.Init("9", isFoiled: true);
        Assert.Equal(1, level.At("Foil").Transform.ChildCount);
        level.Init("9", isFoiled: false);
        Assert.Equal(0, level.At("Foil").Transform.ChildCount);
    }

    [Fact]
    public void A_badge_knows_the_picture_and_the_company_of_every_race_and_class()
    {
        var badge = Make<RaceClassElement>("Badge");
        // One badge serves all friends, so each Init must replace the data and picture left by the
        // one before.
        foreach (var friend in MonsterDataHelper.MonstersCanCollect)
        {
            badge.Init(friend.monsterClass, locked: false, isFaded: false);
            Assert.Equal(friend.monsterClass, badge.GetSynergyData()!.synergyForClass);
            Assert.NotNull(badge.At("Icon").Get<CanvasImage>()!.Sprite);
            badge.Init(friend.race, locked: false, isFaded: false);
            Assert.Equal(friend.race, badge.GetSynergyData()!.synergyForRace);
            Assert.NotNull(badge.At("Icon").Get<CanvasImage>()!.Sprite);
        }
        Assert.False(badge.Shows("Summoned"));
        badge.SetLocked(true);
        Assert.True(badge.Shows("Summoned/RaceLock"));
    }

    private static MonsterData Friend(int promote, int souls) => MonsterDataUtils.CreateMonster(1, 1, promote, souls, useFoil: true);

    private T Make<T>(string blueprint)
        where T : SceneNode
    {
        // Get returns the component on the clone itself; a blueprint without a T gives null, which
        // shows up only at the first use in the test.
        Game.Settle();
        return Blueprint.Clone(Resources.Load<SceneItem>("Blueprints/Heroes/" + blueprint)!, WindowManager.instance.cnvsRoot).Get<T>()!;
    }
}
