/*
 * Plays the chests, figures and reward pictures of the built content and checks when they appear,
 * finish and call back. Most tests build an item from its blueprint with Make or Loaded, start
 * animations, step frames and read _told, to which the callbacks add a word each. Loading takes a
 * varying number of frames and is awaited with Until; animations are measured in frames, sixty to
 * the second. Many tests start something new before the earlier request has ended, since that is
 * where callbacks could get lost or come too late.
 */
using Tactorix.Assets.Loaders;
using Tactorix.Assets.Packages;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.View.Settings;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Pictures;
using Tactorix.Startup;
using Tactorix.Ui.Effects.Chests;
using Tactorix.Ui.Effects.Particles;
using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Tests.Ui.Effects;

/// <summary>The game's own chests and figures, from their packages.</summary>
public sealed class ChestTests : GameTest
{
    /// <summary>
    /// The words of the callbacks in the order in which they came, so a list comparison checks both
    /// number and order.
    /// </summary>
    private readonly List<string> _told = [];

    public ChestTests()
    {
        Place<Initializer>();
        LocalPackages.Offer(BuiltContent.Folder);
    }

    protected override string ContentFolder => BuiltContent.Folder;

    [Fact]
    public void Only_the_chest_that_was_asked_for_last_comes_and_it_hides_only_for_another()
    {
        var chest = Make<AnimatedChest>("UIElements/AnimatedChest");
        chest.Init("chest_rare", () => _told.Add("rare"));
        chest.Init("chest_epic", () => _told.Add("epic"));
        // Nothing is shown while the figure is loading; the callback of the replaced request is
        // dropped.
        Assert.False(chest.Owner.ActiveSelf);
        Until(() => chest.Inited);
        Assert.Equal(["epic"], _told);

        var skeleton = chest.Skeleton!.Skeleton;
        // Asking again for the chest that is already shown must neither hide it nor build a new
        // skeleton.
        chest.Init("chest_epic");
        Assert.True(chest.Owner.ActiveSelf);
        Assert.Same(skeleton, chest.Skeleton.Skeleton);
    }

    [Fact]
    public void A_chest_of_the_tables_opens_and_other_rewards_only_tell()
    {
        TableReaders.ReadCompiled(BuiltContent.Tables);
        var (place, rewards) = (Place<Panel>().Transform, Locator.Require<IRewardSource>());
        // A reward that is no chest yields no element and calls back before the method returns.
        Assert.Null(
            ChestElement.AnimateChest(rewards.CreateReward(RewardType.resource, "gold", 5), place, default, () => _told.Add("gold")));
        var element = ChestElement.AnimateChest(
            rewards.CreateReward(RewardType.chest, "summon_bar_monster_1", 1), place, default, () => _told.Add("chest"))!;
        // The chest has not told yet, so its callback waits for the animation.
        Assert.Equal(["gold"], _told);
        Until(() => _told.Count == 2);
        var chest = element.GetInChildren<AnimatedChest>()!;
        Assert.Equal("chest_epic", chest.CurrentAnimation);
        Assert.Equal("idle_open", chest.Skeleton!.AnimationName);
        // When the chest stands open the lid's picture is gone and the loot's is there, which
        // shows that the last pose was really applied.
        Assert.Null(chest.Skeleton.Skeleton!.FindSlot("lid")!.Region);
        Assert.NotNull(chest.Skeleton.Skeleton.FindSlot("loot")!.Region);
    }

    [Fact]
    public void An_opening_that_is_cut_short_never_tells_and_its_speed_ends_with_it()
    {
        var chest = Loaded("chest_common");
        chest.AnimateOpen(() => _told.Add("cut short"));
        Frames(30);
        // Replaces the running opening, whose callback must then stay silent. 1.5 s at 1.5 times 2
        // take 0.5 s, or 30 frames: nothing after 28, done by 33.
        chest.AnimateEmptyOpen(() => _told.Add("quick"), speed: 2);
        Frames(28);
        Assert.Empty(_told);
        Frames(5); // 1.5 s at 1.5 times 2
        Assert.Equal(["quick"], _told);

        chest.AnimateOpen(() => _told.Add("usual"));
        // Were the speed of 2 still in force, this opening would end in half the time and have
        // told long before frame 88.
        Frames(88);
        Assert.Single(_told);
        Frames(8);
        Assert.Equal(["quick", "usual"], _told);
    }

    [Fact]
    public void A_chest_without_an_opening_animation_still_calls_back()
    {
        // Without a skeleton the callback comes at once; with a skeleton that lacks the animation
        // it comes a frame later. Either way the caller is not left waiting.
        Place<AnimatedChest>().AnimateOpen(() => _told.Add("none"));
        ExpectLogged("skeletonAnimation == null ? True");
        Loaded("radlin").AnimateEmptyOpen(() => _told.Add("radish"), speed: 1);
        ExpectLogged("no animation 'open2'");
        Assert.Equal(["none"], _told);
        Frames(1);
        Assert.Equal(["none", "radish"], _told);
    }

    [Fact]
    public void A_pause_that_was_asked_for_does_not_stop_the_opening_after_it()
    {
        var chest = Loaded("chest_common");
        chest.AnimateStatic();
        chest.AnimateOpen(() => _told.Add("open"));
        // An opening of chest_common at usual speed ends before frame 96, so 100 frames suffice
        // unless the pause still holds it.
        Frames(100);
        Assert.Single(_told);
    }

    /// <summary>
    /// The second start must not leave a motion behind that the single stop fails to reach, or the
    /// scale would not be back at exactly 1.
    /// </summary>
    [Fact]
    public void A_throb_that_is_started_twice_ends_at_once_all_the_same()
    {
        var throb = Make<Transform>("DevTools/Rewards").GetInChildren<EventChestAnimation>()!;
        throb.Active = true;
        throb.Active = true;
        Frames(10);
        throb.Active = false;
        Frames(10);
        Assert.Equal(1, throb.Transform.LocalScale.X);
    }

    [Theory]
    [InlineData("UIElements/AnimatedChest")]
    [InlineData("CanvasElements/AnimatedChest")]
    public void A_chest_opens_at_the_speed_of_its_settings(string blueprint)
    {
        var chest = Loaded("chest_common", blueprint);
        // The expected time comes from the animation and the settings, so the test follows changes
        // to either. A result of 1.5 s, for example, means 90 frames: silent at 88, done by 93.
        var seconds = chest.Skeleton!.AnimationState!.Data.SkeletonData.FindAnimation(
            "open")!.Duration / TimeDebugController.instance.chestOpenAnimMultiplier;
        chest.AnimateOpen(() => _told.Add("open"));
        Frames((int)(seconds * 60) - 2);
        Assert.Empty(_told);
        Frames(5);
        Assert.Single(_told);
    }

    [Fact]
    public void A_chest_that_waits_rattles_and_keeps_its_place()
    {
        var chest = Make<ChestShakeElement>("UIElements/WaitingChest");
        chest.Shake();
        Frames(5);
        Assert.NotEqual(0, chest.Transform.LocalPosition.X);
        // By now the rattling must have ended where it began; an offset that remained would add up
        // with each shake.
        Frames(60);
        Assert.Equal(0, chest.Transform.LocalPosition.X, 1e-3f);
    }

    [Fact]
    public void Trophy_cards_are_turned_with_the_next_frame()
    {
        new TrophyFlipAnimator().AnimateRewards().Done(() => _told.Add("turned"));
        // The result is not yet fulfilled when the method returns, so a caller still has time to
        // attach its own steps.
        Assert.Empty(_told);
        Frames(1);
        Assert.Single(_told);
    }

    [Fact]
    public void Both_waits_for_a_figure_end_and_it_is_unloaded_with_the_last_who_shows_it()
    {
        var (one, other) = (Make<AnimatedCNVSMonster>("CanvasElements/Figure"), Make<AnimatedCNVSMonster>("CanvasElements/Figure"));
        one.SetAnimation("toastwing", true, false, "idle_fly").Done(() => _told.Add("stove"));
        // Replaces the first request before it is awaited. Both results must be fulfilled all the
        // same, though just the later figure is shown.
        one.SetAnimation("radlin", true, false).Done(() => _told.Add("radish"));
        other.SetAnimation("radlin", true, false);
        Until(() => _told.Count == 2);
        Assert.Equal("radlin", one.Graphic.SkeletonDataAsset!.Name);

        // The second figure still shows radlin, so its asset has to stay until that one is cleared
        // as well.
        one.ClearMonster();
        Assert.True(AnimationAssetManager.Instance.ElementLoaded("radlin"));
        other.ClearMonster();
        Assert.Equal(["toastwing"], AnimationAssetManager.Instance.GetLoadedAssetNames());
    }

    [Fact]
    public void A_still_figure_is_seen_in_place_of_one_that_was_yet_to_fade_in()
    {
        var figure = Make<AnimatedCNVSMonster>("CanvasElements/Figure");
        figure.SetAnimation("toastwing", showAnimated: true, manualShow: false).Done(() => _told.Add("stove"));
        // The first request was to fade in; the still figure that takes its place has no fade of
        // its own and must not inherit an alpha below 1.
        figure.SetAnimation("radlin", showAnimated: false, manualShow: false).Done(() => _told.Add("radish"));
        Until(() => _told.Count == 2);
        Frames(15);
        Assert.Equal(1, figure.Graphic.Color.A);
    }

    [Fact]
    public void A_chest_that_was_yet_to_come_does_not_show_up_beside_the_next_one()
    {
        var element = Make<ChestElement>("UIElements/ChestElement");
        element.AnimateChest(() => _told.Add("figure"), Chest("chest_rare"));
        element.AnimateChest(() => _told.Add("picture"), Chest(""));
        // A second chest loads the same figure, so once it is ready the dropped request has had
        // its chance to appear; the 30 frames allow for a late reaction.
        Loaded("chest_rare");
        Frames(30);
        Assert.False(element.GetInChildren<AnimatedChest>(inactive: true)!.Owner.ActiveSelf);

        static IRewardContainer Chest(string figure) =>
            Stub.Of<IRewardContainer>(("VisualInfo", new ChestVisualInfo("chest_rare", figure)));
    }

    [Fact]
    public void A_picture_that_serves_another_friend_changes_the_light_of_its_podium()
    {
        var picture = Make<RewardMonster>("Rewards/Pictures/Monster");
        // The picture is used twice, as in a list that recycles its entries; the light must be
        // that of the second rarity.
        picture.SetRarity(Rarity.EPIC);
        picture.SetRarity(Rarity.RARE);
        picture.NullifyParticleAlpha();
        picture.ShowEffects();
        Frames(80);
        Assert.Equal("fx_window_shop_monster_glow_rare", picture.GetInChildren<AnimatedEffect>()!.Name);
        Assert.Equal(1, picture.GetInChildren<ParticleAnimatedAlpha>()!.alpha, 0.01f);
    }

    private static T Make<T>(string blueprint)
        where T : SceneNode => Blueprint.Clone(Resources.Load<SceneItem>("Blueprints/" + blueprint)!).Get<T>()!;

    /// <summary>
    /// Returns when the figure is loaded, so that the frames a test counts afterwards belong to the
    /// animation alone.
    /// </summary>
    private static AnimatedChest Loaded(string name, string blueprint = "UIElements/AnimatedChest")
    {
        var chest = Make<AnimatedChest>(blueprint);
        chest.Init(name);
        Until(() => chest.Inited);
        return chest;
    }
}
