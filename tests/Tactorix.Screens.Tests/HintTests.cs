/*
 * Runs the canvas, widget and universal tooltip systems, and the equipment tooltip, inside a
 * headless game. A test shows a tooltip by a call or with the pointer, lets game time pass with
 * Game.Step or Game.Rest, and then inspects the scene. NewSource puts elements on the lazily built
 * Window, and the first read of Window closes the windows of the game itself. The host object is
 * shared with the game that NewGame makes, so a test can resize the screen. Positions are compared
 * in pixels: Pixel and OnScreen convert them, and AssertPlaced holds the rules of placement.
 */
using System.Numerics;
using System.Reflection;
using Enginekit.Platform.Headless;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Equipment.Views;
using Tactorix.Meta.Results.Matches;
using Tactorix.Meta.Settings;
using Tactorix.Screens.Tests.Results;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Canvases;
using Tactorix.Ui.Tooltips.Canvases.Behaviours;
using Tactorix.Ui.Tooltips.Views;
using Universal = Tactorix.Ui.Tooltips.Universal;
using Widgets = Tactorix.Ui.Tooltips.Widgets;

namespace Tactorix.Screens.Tests;

public sealed class HintTests : ScreenTest
{
    /// <summary>
    /// Tolerance for the screen borders, for the gap between arrow tip and element, and for
    /// lined-up centres. The check that body and element don't overlap uses none.
    /// </summary>
    private const float Slack = 2.5f; // pixels

    /// <summary>
    /// The game gets this same object in NewGame, so a size set here reaches the running screen,
    /// and AssertPlaced reads the current size back from it. As a field initializer it runs before
    /// the base constructor, so NewGame finds it set even when called from there.
    /// </summary>
    private readonly HeadlessHost _host = new();
    private SceneItem? _window;

    /// <summary>
    /// Calls CreateMonster at each read, so a test that changes the monster between two uses has to
    /// keep it in a local first.
    /// </summary>
    private static MonsterData Friend => MonsterDataUtils.CreateMonster(MonsterDataHelper.MonstersList[0].monsterId, 1, 1, useFoil: false);

    /// <summary>
    /// Looks for nodes in the scene rather than asking the tooltip systems for their state, so a
    /// node left behind counts even if its system reports that it is hidden.
    /// </summary>
    private static bool AnyIsUp => SceneItem.FindNode<HintBlueprint>() != null || SceneItem.FindNode<Widgets.FloatingHint>() != null;

    /// <summary>A canvas over everything, in place of a window.</summary>
    private SceneItem Window => _window.Live() ?? (_window = NewWindow());

    /// <summary>
    /// Tries 7 × 7 = 49 places on a 16:9 and a 4:3 screen. At each place the canvas and universal
    /// systems are tried with every arrow side, the widgets once per kind, since their calls here
    /// take no side.
    /// </summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(960, 720)]
    public void At_every_edge_and_corner_a_tooltip_stays_on_the_screen_and_points_at_its_element(int width, int height)
    {
        // The size has to be set before NewSource, which builds the window and so lays it out for
        // this screen.
        _host.Width = width;
        _host.Height = height;
        var source = NewSource();
        var element = (RectTransform)source.Transform;
        var button = Blueprint.Clone(Resources.Load<Universal.HintSource>("Blueprints/Samples/HintButton")!);
        float[] shares = [0, 0.04f, 0.2f, 0.5f, 0.8f, 0.96f, 1];
        foreach (var share in shares.SelectMany(x => shares.Select(y => new Vector2(x, y))))
        {
            // The exact comparison of floats holds because share.X comes unchanged out of the
            // array. This one column gets a large element, the others one of 56 × 56.
            element.SizeDelta = share.X == 0.2f ? new(260, 200) : new(56);
            // Anchor and pivot take the same share, so the element's left edge lies at share ×
            // (parent width − element width). Shares 0 and 1 touch the borders, 0.04 of a parent
            // 1280 wide leaves about 49 units for the small element, and the element itself never
            // hangs over the edge.
            element.AnchorMin = element.AnchorMax = element.Pivot = share;
            element.AnchoredPosition = default;
            foreach (var side in Enum.GetValues<HintArrowDirection>())
            {
                source.SetModelProvider<HintAttributeView, HintAttributeModel>(() =>
                    new(Friend, useFoil: false) { DefaultArrowDirection = side }).TryShowHint();
                Game.Step(0.25f);
                Game.Step(0.25f);
                var shown = HintEnvironment.Instance.CurrentBlueprintInstance!;
                AssertPlaced($"canvas, {side} at {share}", element, OnScreen(shown.Body), shown.Arrow);
                // The next side is shown from this same source, and a repeated show on an open
                // source follows its onRepeat setting, so it is closed first.
                source.HideHint();

                // The cast goes by number, so both enums have to keep the same values for the same
                // sides. It is needed at all because reflection refuses a boxed value of the other
                // enum type.
                Set(button, "defaultArrowState", (Universal.HintSourceArrowDirection)side);
                // The button only supplies the settings; the tooltip has to point at source.Owner.
                Universal.HintCore.Show<Universal.DummyHintView, Universal.DummyHintModel>(source.Owner, null, button);
                Game.Step(0.25f);
                var template = Universal.HintCore.HintBlueprintInstance!;
                AssertPlaced($"universal, {side} at {share}", element, OnScreen(template.BgWidget), template.ArrowWidget.Transform);
            }
            // Kept as delegates so that each tooltip is shown and checked in its own turn. Calling
            // them while the array is built would let the second replace the first before any
            // check.
            foreach (var show in new Func<IPromise>[]
            {
                () => HintUtil.ShowTitleTextHint(source.Owner, "A", "B"), () => HintUtil.ShowMonsterAllStatsHint(source.Owner, Friend),
            })
            {
                show();
                Game.Step(0.25f);
                AssertPlaced($"widgets at {share}", element, OnScreen(Hint.SkinInstance!.BgWidget), Hint.SkinInstance.ArrowContainer);
            }
        }
    }

    /// <summary>
    /// Holds the pointer on one part of the card tooltip. The card has to give way to the tooltip
    /// of that part, and the same press must not reach the window below.
    /// </summary>
    [Theory]
    [InlineData("Skill", typeof(Widgets.Views.HintSkillInfoView))]
    [InlineData("Race", typeof(Widgets.Views.HintBattleSynergyView))]
    [InlineData("Stats", typeof(Widgets.Views.HintMonsterAllStatsView))]
    public void A_slow_click_on_a_part_of_a_friends_card_explains_that_part_instead(string part, Type expected)
    {
        Game.Settle();
        MatchCompletedWindow.ShowMatchResult(8, ModeType.Ranked); // a canvas that a click anywhere closes
        var results = Game.UntilShown<MatchCompletedWindow>();
        HintUtil.ShowCompletedWindowMonsterInfoViewHint(results.At("Sheet/Tiles"), Friend);
        Game.Rest();
        var card = SceneItem.FindNode<Widgets.Views.HintCompletedWindowMonsterInfoView>()!;
        // The rest between press and release lets frames pass with the pointer down, which makes
        // this a hold and not a quick click.
        Game.Hand.Press(ServedGame.PlaceOf(card.Transform.Child(part)!.Owner));
        Game.Rest();
        Game.Hand.Release();
        Game.Rest();
        Assert.False(card.Owner.ActiveInHierarchy);
        Assert.IsType(expected, Hint.Instance.GetInChildren<Widgets.IHintView>());
        // A click anywhere closes the results, so their still being shown proves that neither
        // press nor release fell through the tooltip.
        Assert.True(results.isShown);

        Game.Click(new Vector2(2, 2));
        Game.Rest();
        Assert.False(AnyIsUp);
    }

    /// <summary>
    /// Plays 40 rounds of 25 random moves on three sources, then closes the window and checks that
    /// nothing is left over. The seed is fixed, so a failure comes back with the same sequence as
    /// long as the list of moves, its order and the draws inside the moves stay unchanged.
    /// </summary>
    [Fact]
    public void No_order_of_shows_hides_and_closing_windows_leaves_one_behind_or_takes_a_foreign_back_entry()
    {
        HintSource[] sources = [NewSource(-300), NewSource(0), NewSource(300)];
        var button = Blueprint.Clone(Resources.Load<Universal.HintSource>("Blueprints/Samples/HintButton")!);
        // open counts started shows minus finished hides and has to return to 0, entries counts
        // the back functions pushed by the test, and backs counts how often they ran.
        var (random, promises, open, entries, backs) = (new Random(7), new List<IPromise>(), 0, 0, 0);
        Action back = () => backs++;
        // Source i gets the repeat behaviour with the number i, so the values 0, 1 and 2 all take
        // part.
        for (var i = 0; i < sources.Length; i++)
            Set(sources[i].SetOnStartShow(() => open++).SetOnEndHide(() => open--), "onRepeat", (HintRepeatBehaviour)i);
        // The draw is even, so an entry that stands here twice comes up twice as often:
        // TryShowHint has 2 chances in 17. Some moves start or hide a tooltip from inside the
        // completion callback of another, which is where states overlap most easily. Promises are
        // collected so that their end can be checked.
        Action<HintSource>[] moves =
        [
            source => source.TryShowHint(), source => source.TryShowHint(), source => source.TryHideHint(),
            source => promises.Add(source.HideHint()), source => source.SetDelay(random.Next(2) * 0.1f),
            source => promises.Add(HintUtil.ShowTitleTextHint(source.Owner, "A", "B")),
            source => promises.Add(HintUtil.ShowTitleTextHint(source.Owner, "A", "B")
                .Done(() => promises.Add(HintUtil.ShowRewardItemHint(source.Owner, "C", "D")))),
            source => promises.Add(Universal.HintCore.Show<Universal.DummyHintView, Universal.DummyHintModel>(source.Owner, null, button)),
            _ => promises.Add(Hint.Show<Widgets.Views.HintTitleTextView, Widgets.HintTitleTextModel>(
                Vector2.Zero, new("A", "B"), HintUtil.STYLE_DEFAULT).Done(Hint.Hide)),
            _ => Hint.Hide(), _ => Hint.InstantHide(), _ => Universal.HintCore.Hide(),
            _ => HintHider.HideAllActiveHints(), _ => Window.SetActive(!Window.ActiveSelf), _ => Game.Step(), _ => Game.Step(0.1f),
            _ =>
            {
                // Puts an entry that belongs to no tooltip on the stack of back functions,
                // possibly between shows and hides that are still under way.
                AndroidBackButtonGlobalListener.AddFunctionToBackButton(back);
                entries++;
            },
        ];
        for (var round = 0; round < 40; round++)
        {
            // The round before has left the window switched off, and one of the moves toggles it,
            // so each round sets the state it starts from.
            Window.SetActive(true);
            for (var i = 0; i < 25; i++)
                moves[random.Next(moves.Length)](sources[random.Next(sources.Length)]);
            Window.SetActive(false);
            Hint.Hide(); // one at a position has no window
            Game.Rest();
            Assert.False(AnyIsUp, $"round {round}");
            Assert.Equal(0, open);
            // The list is not cleared between rounds, so promises of earlier rounds are checked
            // again as well.
            Assert.DoesNotContain(promises, BaseDeferred.IsPending);
            // Takes the test's own entries off one by one. Each press has to run back exactly
            // once, and the pop brings the next entry to the top. A tooltip that had removed a
            // foreign entry, or left its own on top, would make backs something other than 1.
            for (; entries > 0; entries--)
            {
                backs = 0;
                Game.Back();
                Assert.Equal(1, backs);
                AndroidBackButtonGlobalListener.PopBackButtonFunction();
            }
            Game.Step();
            Assert.False(AndroidBackButtonGlobalListener.IsLockedOrBusy());
        }
    }

    [Fact]
    public void Tooltips_close_when_the_window_is_resized()
    {
        var source = NewSource();
        source.TryShowHint();
        HintUtil.ShowTitleTextHint(source.Owner, "A", "B");
        Game.Rest();
        // Both systems have to be up before the resize, or the last check would also pass for
        // tooltips that had not opened.
        Assert.True(source.IsShown);
        Assert.Equal(Widgets.HintState.Shown, Hint.HintState);
        // Only the host changes; nobody tells the tooltips, so they have to notice the new width
        // themselves.
        _host.Width = 960;
        Game.Rest();
        Assert.False(AnyIsUp);
    }

    /// <summary>
    /// The equipment tooltip is followed through its own IsActive, since AnyIsUp looks only for the
    /// nodes of other systems.
    /// </summary>
    [Fact]
    public void The_tooltip_of_an_item_closes_with_the_window_below_it_and_when_a_fight_begins()
    {
        Game.Step();
        SettingsWindow.ShowWindow();
        Game.UntilShown<SettingsWindow>();
        Show();
        WindowManager.HideWindow(SettingsWindow.NAME);
        Game.Rest();
        Assert.False(EquipHint.IsActive);

        Show();
        // No time passes before the check, so this call has to close the tooltip at once and not
        // by an animation.
        HintHider.HideAllActiveHints();
        Assert.False(EquipHint.IsActive);

        void Show()
        {
            EquipHint.ShowHint(EquipDataHelper.GetItem("paper_hat_1", strict: true), default);
            Game.Rest();
            Assert.True(EquipHint.IsActive);
        }
    }

    /// <summary>
    /// Goes through the click, hold and hover behaviours with a mouse. Each part ends with nothing
    /// open, which the next one relies on, because a click on an open source closes it.
    /// </summary>
    [Fact]
    public void A_mouse_opens_and_closes_canvas_tooltips_as_a_finger_would()
    {
        var (one, other) = (NewSource(-300), NewSource(300));
        Click(one);
        // A click on the body of the tooltip counts as inside and leaves it open.
        Click(HintEnvironment.Instance.CurrentBlueprintInstance!.Body);
        Assert.True(one.IsShown);
        // This single click has to do two things: close the open tooltip and open the one of the
        // element it hits.
        Click(other);
        Assert.False(one.IsShown);
        Assert.True(other.IsShown);
        Click(other);
        Assert.False(AnyIsUp);

        Click(one);
        Click(Window.Transform);
        Assert.False(AnyIsUp);
        Click(one);
        Game.Hand.Wheel(Window.Transform, 1);
        Game.Rest();
        Assert.False(AnyIsUp);

        one.SetBehaviour(HintBehaviour.Create<HintBehaviourHoldDefault>(one.GetEventSystem()));
        for (var i = 0; i < 2; i++) // a release beside the element must not swallow the next press
        {
            Game.Hand.Press(one.Transform);
            Game.Rest();
            Assert.True(one.IsShown);
            // The pointer leaves the element before the release, so the element itself does not
            // get the release and the tooltip has to close all the same.
            Game.Hand.MoveTo(Window.Transform);
            Game.Hand.Release();
            Game.Rest();
            Assert.False(AnyIsUp);
        }

        other.SetBehaviour(HintBehaviour.Create<HintBehaviourHoverDefault>(other.GetEventSystem()));
        Game.Hand.MoveTo(other.Transform);
        Game.Rest();
        Assert.True(other.IsShown);
        Game.Hand.MoveTo(Window.Transform);
        Game.Rest();
        Assert.False(AnyIsUp);
    }

    /// <summary>
    /// Follows the callbacks of one source through an interrupted show, a delayed one, a model that
    /// fails and the destruction of its element.
    /// </summary>
    [Fact]
    public void A_run_ends_before_the_next_begins_and_a_hide_cancels_a_delayed_show()
    {
        var told = new List<string>();
        var source = NewSource().SetOnStartShow(() => told.Add("show")).SetOnEndShow(() => told.Add("shown"))
            .SetOnStartHide(() => told.Add("hide")).SetOnEndHide(() => told.Add("hidden"));
        // Three calls with no frame between them, so the hide meets a show that has only just
        // started and the second show meets that hide.
        source.TryShowHint();
        source.TryHideHint();
        source.TryShowHint();
        Game.Rest();
        // The first run was cut off and so has no "shown", but its "hidden" comes before the
        // second "show". Callers can therefore pair start and end callbacks without counting.
        Assert.Equal(["show", "hide", "hidden", "show", "shown"], told);
        // The interrupted fade must not leave the second tooltip half transparent.
        Assert.Equal(1, HintEnvironment.Instance.CurrentBlueprintInstance!.Get<CanvasGroup>()!.Alpha);

        source.HideHint();
        source.SetDelay(0.3f).TryShowHint();
        // Comes while the show still waits for its 0.3 seconds, so there is no tooltip to close,
        // only a pending start to cancel.
        source.TryHideHint();
        Game.Rest();
        Assert.False(AnyIsUp);

        // With no delay the provider runs inside TryShowHint, so its exception reaches the caller.
        // The failed show must leave no node behind, and the same source has to work again with a
        // good provider.
        source.SetDelay(0).SetModelProvider<HintResourceView, HintTitleTextModel>(() => throw new InvalidOperationException("no model"));
        Assert.Throws<InvalidOperationException>(source.TryShowHint);
        Assert.False(AnyIsUp);
        source.SetModelProvider<HintResourceView, HintTitleTextModel>(() => new("A", "B")).TryShowHint();
        Assert.True(source.IsShown);

        // The tooltip lives under the environment and not under its element, so destroying the
        // element doesn't take it along by itself. The source has to see to that.
        SceneObject.DestroyNow(source.Owner);
        Game.Rest();
        Assert.Equal(0, HintEnvironment.Instance.Transform.ChildCount);
    }

    [Fact]
    public void A_widget_tooltip_closes_at_its_own_deadline_only_and_a_second_click_does_not_reopen_it()
    {
        var origin = NewSource().Owner;
        // Short() finds this style by its name, so the entry has to be in the list before the
        // first call.
        Widgets.HintStyles.instance!.HintStyles.Add(new() { StyleName = "Short", AutoHideTime = 1 });
        IPromise Short() => HintUtil.ShowHint<Widgets.Views.HintTitleTextView, Widgets.HintTitleTextModel>(origin, new("A", "B"), "Short");
        var first = Short();
        // The time covers the one second of the style and the closing after it.
        Game.Rest(1.6f);
        Assert.True(BaseDeferred.IsResolved(first));

        var replaced = Short();
        var lasting = HintUtil.ShowTitleTextHint(origin, "A", "B");
        // Being replaced ends the promise at once, without a frame, so whoever waits for the first
        // tooltip isn't left waiting.
        Assert.True(BaseDeferred.IsResolved(replaced));
        // Three seconds go well past the one-second deadline of the replaced tooltip, which must
        // not close its successor.
        Game.Rest(3);
        Assert.Equal(Widgets.HintState.Shown, Hint.HintState);

        Game.Click(new Vector2(640, 700));
        // The click has started to close the tooltip. Asking for it again from the same origin
        // gives the promise of the one that is leaving, and after the rest nothing is up.
        Assert.Same(lasting, HintUtil.ShowTitleTextHint(origin, "A", "B"));
        Game.Rest();
        Assert.False(AnyIsUp);
    }

    [Fact]
    public void Rows_follow_their_model_and_a_promotion_always_calls_back()
    {
        var source = NewSource();
        // Reopen lets TryShowHint on an open source build the tooltip again with the new model, so
        // the loops below need no hide in between.
        Set(source, "onRepeat", HintRepeatBehaviour.Reopen);
        // The longer list comes first, so rows left over from 7 would show up in the count of 2.
        foreach (var count in (int[])[7, 2])
        {
            source.SetModelProvider<HintPVECoinIncomeView, HintPVECoinIncomeModel>(() =>
                new(new int[count], [.. Enumerable.Repeat("Round", count)], 1)).TryShowHint();
            Game.Rest();
            var rows = new List<IncomeElement>();
            SceneItem.FindNodes(rows);
            Assert.Equal(count, rows.Count);
        }

        // Both grows and shrinks: 1 to 7 needs more cards, 7 to 2 has to get rid of five. Cards
        // that are kept but switched off don't count.
        foreach (var count in (int[])[1, 7, 2])
        {
            IReward[] rewards = [.. Enumerable.Range(1, count).Select(id => RewardFactory.CreateReward("monster", $"{id}", 5))];
            source.SetModelProvider<HintRewardView, HintRewardModel>(() => new(rewards, "Chest")).TryShowHint();
            Game.Rest();
            var cards = new List<MonsterCard>();
            HintEnvironment.Instance.GetAllInChildren(cards, inactive: false);
            Assert.Equal(count, cards.Count);
        }

        var (friend, calls) = (Friend, 0);
        source.SetModelProvider<HintCompletedWindowMonsterInfoView, HintCompletedWindowMonsterInfoModel>(() => new(friend)).TryShowHint();
        Game.Rest();
        var frame = HintEnvironment.Instance.GetInChildren<MonsterStatsFrameCNVS>()!;
        // With no stat changed there is nothing to animate, yet the callback has to come, and at
        // once, as no frame passes before the check.
        friend.statsItemDelta.Clear();
        frame.AnimatePromote(friend, () => calls++);
        Assert.Equal(1, calls);
        // One stat rises and one falls, but the callback comes once for both: calls goes from 1 to
        // 2, not 3.
        friend.statsItemDelta[StatType.Attack] = 5;
        friend.statsItemDelta[StatType.Health] = -5;
        frame.AnimatePromote(friend, () => calls++);
        Game.Rest(2);
        Assert.Equal(2, calls);
    }

    /// <summary>
    /// Gives the three systems the same layout through their separate settings and compares where
    /// the centres of the bodies land.
    /// </summary>
    [Fact]
    public void A_frozen_side_shifts_the_body_or_lines_it_up_with_another_element()
    {
        var (source, guide) = (NewSource(-300), NewSource(-240));
        var button = Blueprint.Clone(Resources.Load<Universal.HintSource>("Blueprints/Samples/HintButton")!);
        var settings = source.Owner.Add<Widgets.DistinctHintSettings>();
        var (at, line) = (Pixel(source.Transform.Position).X, Pixel(guide.Transform.Position).X);
        settings.ArrowState = Widgets.ArrowState.Bottom;
        Set(source, "freezeDefaultArrowDirection", true);
        Set(button, "freezeDefaultArrowState", true);

        settings.BodyRelativeOffset = 40;
        Set(button, "arrowOffset", 40f);
        Set(source, "arrowOffset", -40f); // counted clockwise round the body
        // x − at is positive for a body right of its element, so the −40 of the canvas source has
        // to move it the same way as the +40 of the others.
        Assert.All(Centres(), x => Assert.InRange(x - at, 25, 45));

        // The offsets of 40 are still set, so this also shows that a static transform overrides
        // them.
        settings.BodyStaticTransform = guide.Transform;
        Set(button, "bodyStaticTransform", guide.Transform);
        Set(source, "bodyStaticTransform", guide.Transform);
        Assert.All(Centres(), x => Assert.Equal(line, x, Slack));

        // Opens one tooltip of each system at once and returns their horizontal centres in pixels,
        // in the order canvas, widget, universal.
        float[] Centres()
        {
            source.TryShowHint();
            HintUtil.ShowTitleTextHint(source.Owner, "A", "B");
            Universal.HintCore.Show<Universal.DummyHintView, Universal.DummyHintModel>(source.Owner, null, button);
            Game.Rest();
            SceneNode[] bodies =
            [
                HintEnvironment.Instance.CurrentBlueprintInstance!.Body,
                Hint.SkinInstance!.BgWidget, Universal.HintCore.HintBlueprintInstance!.BgWidget,
            ];
            // ToArray measures here, while the tooltips stand. A lazy query would run only after
            // HideHint, on bodies that are closing or gone.
            var centres = bodies.Select(OnScreen).Select(body => (body.Min.X + body.Max.X) / 2).ToArray();
            source.HideHint();
            return centres;
        }
    }

    [Fact]
    public void Handlers_give_their_texts_and_a_template_with_a_time_closes_by_itself()
    {
        var source = NewSource();
        var (generic, resource) = (source.Owner.Add<GenericHintHandler>(), source.Owner.Add<ResourceHintHandler>());
        Set(generic, "_source", source);
        Set(resource, "_source", source);
        source.Enabled = false;
        generic.SetProvider("Title", "Words");
        Assert.Equal(["Title", "Words"], Read());
        resource.SetProvider(ResourceType.gems);
        Assert.Equal(Localization.Localize("#cnvs_resource_hint_title_gems"), Read()[0]);
        resource.SetProvider();
        Assert.Equal([Localization.Localize("#rank_reward_title"), Localization.Localize("#rank_reward_descr")], Read());

        var timed = Blueprint.Clone(Resources.Load<HintBlueprint>("Blueprints/Hints/HintResourceView")!, Window.Transform);
        // The template is itself a HintBlueprint in the scene, the type that AnyIsUp looks for.
        // Switched off, it isn't taken for an open tooltip.
        timed.Owner.SetActive(false);
        Set(timed, "autoHideTime", 2f);
        Set(source, "hint", timed);
        // Opens, closes and opens again, at 0.5 seconds a click. At the first check below about
        // 2.5 seconds have passed since the first show but only 1.5 since the last, so a deadline
        // of 2 seconds kept from the first show would fail it. One second later the last show is
        // over its own time.
        Click(source);
        Click(source);
        Click(source);
        Game.Rest(1); // past the first show's time
        Assert.True(source.IsShown);
        Game.Rest(1);
        Assert.False(AnyIsUp);

        // Toggles the tooltip with two clicks, so it has to be closed on entry and is closed again
        // afterwards.
        List<string> Read()
        {
            Click(source);
            var labels = new List<CanvasText>();
            HintEnvironment.Instance.CurrentBlueprintInstance!.GetAllInChildren(labels, inactive: false);
            Click(source);
            return labels.ConvertAll(label => label.Text);
        }
    }

    [Fact]
    public void Animated_templates_report_their_ends_also_when_they_are_cut_short()
    {
        var origin = NewSource().Owner;
        var (animate, told) = (new SceneItem("Animated", Window).Add<Widgets.HintAnimate>(), new List<string>());
        animate.Owner.Add<Animator>();
        animate.SetAnimatorController(Resources.Load<AnimatorController>("Animators/Samples/HintAnimate")!);
        // This callback must not run: InstantHide cuts the show off, and told holds only "shown"
        // and "hidden" at the end.
        animate.AnimateShow(() => told.Add("cut short"));
        // A hide isn't accepted while the show still runs; InstantHide is the way out of that
        // state.
        Assert.Throws<InvalidOperationException>(() => animate.AnimateHide(null));
        animate.InstantHide();
        animate.AnimateShow(() => told.Add("shown"));
        Game.Rest();
        Assert.Equal(1, animate.Transform.LocalScale.X);
        animate.AnimateHide(() => told.Add("hidden"));
        Game.Rest();
        Assert.Equal(0, animate.Transform.LocalScale.X);
        Assert.Equal(["shown", "hidden"], told);

        var button = Blueprint.Clone(Resources.Load<Universal.HintSource>("Blueprints/Samples/HintButton")!);
        Set(button, "hint", Resources.Load<Universal.HintBlueprint>("Blueprints/Samples/AnimatedHint")!);
        // The waits place the next call right after a show, a tenth of a second into it, and a
        // whole second later. The promises have to be resolved in each case.
        foreach (var wait in (float[])[0, 0.1f, 1])
        {
            Show();
            Game.Rest(wait);
            var second = Show();
            Game.Rest();
            Assert.Equal(Widgets.HintAnimateState.Shown, Universal.HintCore.HintState);
            Universal.HintCore.Hide();
            Game.Rest();
            Assert.True(BaseDeferred.IsResolved(second));

            var brief = Show();
            Game.Rest(wait);
            Universal.HintCore.Hide();
            Game.Rest();
            Assert.True(BaseDeferred.IsResolved(brief), $"Hidden after {wait} s");
        }

        IPromise Show() => Universal.HintCore.Show<Universal.DummyHintView, Universal.DummyHintModel>(origin, null, button);
    }

    [Fact]
    public void Every_widget_view_and_a_canvas_template_can_be_previewed()
    {
        var source = NewSource();
        var simple = source.Owner.Add<Widgets.SimpleHintSource>();
        simple.HintStyle = HintUtil.STYLE_DEFAULT;
        // Neither an unknown name nor a type that is no view may show anything or throw.
        foreach (var name in (string[])["NoSuchView", nameof(Widgets.SimpleHint)])
        {
            simple.HintViewTypeName = name;
            simple.ShowHintPreview();
            Assert.False(AnyIsUp);
        }
        // Finds the views by namespace and interface, so a view added there is tested without a
        // change here and has to have a preview that works.
        foreach (var view in typeof(Hint).Assembly.GetTypes().Where(type =>
            type.Namespace == typeof(Widgets.Views.HintTitleTextView).Namespace && !type.IsAbstract
            && typeof(Widgets.IHintView).IsAssignableFrom(type) && type != typeof(Widgets.Views.HintWarlordSynergyViewOld)))
        {
            simple.HintViewTypeName = view.Name;
            simple.ShowHintPreview();
            Game.Step(0.3f);
            Assert.True(AnyIsUp, view.Name);
        }
        simple.HideHint();
        Game.Rest();
        Assert.False(AnyIsUp);

        var stage = Blueprint.Clone(Resources.Load<HintEnvironment>("Blueprints/HintEnvironment")!);
        var preview = stage.Owner.Add<HintPreviewEnvironment>();
        Game.Step();
        // The controller works on the environment it is given, not on HintEnvironment.Instance.
        var controller = new HintController(source, preview);
        controller.ShowHint();
        // The preview is complete within the call, with no frame in between, and HideHint below
        // likewise ends at once.
        Assert.Equal(HintAnimateState.Shown, controller.State);
        AssertPlaced(
            "preview", (RectTransform)source.Transform,
            OnScreen(preview.CurrentBlueprintInstance!.Body), preview.CurrentBlueprintInstance.Arrow);
        controller.HideHint();
        Assert.False(AnyIsUp);
    }

    private protected override ServedGame NewGame() => new() { Host = _host };

    /// <summary>
    /// Writes a private serialized setting by reflection. GetField sees private fields only on the
    /// exact runtime type, not on its base classes, and a renamed field fails here with a null
    /// reference at run time, not when compiling.
    /// </summary>
    private static void Set(object node, string blueprintField, object value) =>
        node.GetType().GetField(blueprintField, BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(node, value);

    private static Vector2 Pixel(Vector3 world) => Initializer.UiCamera!.WorldToScreen(world).AsVector2();

    /// <summary>
    /// Takes the first and third corners as lower left and upper right, which gives a proper
    /// rectangle only for nodes that aren't rotated. Nodes are either a RectTransform or a Widget;
    /// another type fails in the cast.
    /// </summary>
    private static Rect OnScreen(SceneNode node)
    {
        var corners = new Vector3[4];
        if (node is RectTransform rect)
            rect.WorldCorners(corners);
        else
            ((Widget)node).WorldCorners(corners);
        return Rect.FromMinMax(Pixel(corners[0]), Pixel(corners[2]));
    }

    /// <summary>
    /// Holds four rules: the body stays on the screen, it doesn't cover the element, the arrow's
    /// tip touches the element, and the arrow starts inside the body.
    /// </summary>
    private void AssertPlaced(string what, RectTransform element, Rect body, Transform arrow)
    {
        var (own, tip) = (OnScreen(element), Pixel(arrow.Position));
        Assert.True(
            body.Min is { X: > -Slack, Y: > -Slack } && body.Max.X < _host.Width + Slack && body.Max.Y < _host.Height + Slack,
            $"{what}: {body} leaves the screen");
        // Size of the overlap on each axis. A body from x 100 to 200 and an element from 180 to
        // 240 share 20. They overlap only if both axes are above 0, so touching edges pass.
        var shared = Vector2.Min(body.Max, own.Max) - Vector2.Max(body.Min, own.Min);
        Assert.True(shared.X <= 0 || shared.Y <= 0, $"{what}: {body} covers {own}");
        // Clamping gives the point of the element nearest to the tip, which is the tip itself when
        // it lies inside. A tip 3 pixels beside the element fails, one 2 pixels beside it passes.
        Assert.True(Vector2.Distance(tip, Vector2.Clamp(tip, own.Min, own.Max)) < Slack, $"{what}: {tip} misses {own}");
        // Steps 26 pixels back from the tip against the arrow's up direction: from (300, 200) with
        // up (0, 1) to (300, 174). An arrow turned the wrong way ends outside the body.
        var root = tip - 26 * arrow.Up.AsVector2();
        Assert.True(body.Contains(root), $"{what}: the arrow at {tip} does not come out of {body}");
    }

    private SceneItem NewWindow()
    {
        Game.Rest();
        WindowManager.HideAllWindows(); // the hub has tooltips of its own
        Game.Rest();
        var window = new SceneItem("Window", WindowManager.instance.cnvsRoot.Owner);
        var canvas = window.Add<Canvas>();
        canvas.OverrideSorting = true;
        canvas.SortingOrder = 1000;
        var rect = (RectTransform)window.Transform;
        // Anchors from 0 to 1 with no extra size stretch the window over its parent, also after
        // the screen is resized.
        rect.AnchorMin = rect.SizeDelta = Vector2.Zero;
        rect.AnchorMax = Vector2.One;
        window.Add<CanvasImage>();
        window.Add<Ui.Framework.CanvasButtons.CNVSButtonListener>(); // keeps clicks from the screen below
        window.Layer = WindowManager.instance.Owner.Layer;
        return window;
    }

    /// <summary>
    /// Places an element 250 units below its anchor and gives it a plain model, so it can be shown
    /// at once; tests that need another view replace the provider. The first call builds the
    /// window.
    /// </summary>
    private HintSource NewSource(float x = 0)
    {
        var parent = Window.Transform;
        var source = Blueprint.Clone(Resources.Load<HintSource>("Blueprints/Hints/HintArea")!, parent);
        source.Owner.Layer = Window.Layer;
        ((RectTransform)source.Transform).AnchoredPosition = new(x, -250);
        return source.SetModelProvider<HintResourceView, HintTitleTextModel>(() => new("A", "B"));
    }

    /// <summary>
    /// Clicks the pivot of the target, which needn't be its centre. The half second afterwards is
    /// part of the timing in the test of the template with a time.
    /// </summary>
    private void Click(SceneNode target)
    {
        Game.Click(Pixel(target.Transform.Position));
        Game.Rest(0.5f);
    }
}
