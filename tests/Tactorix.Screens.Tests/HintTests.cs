using System.Numerics;
using System.Reflection;
using Enginekit.Platform.Headless;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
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
    private const float Slack = 2.5f; // pixels

    private readonly HeadlessHost _host = new();
    private SceneItem? _window;

    private static MonsterData Friend => MonsterDataUtils.CreateMonster(MonsterDataHelper.MonstersList[0].monsterId, 1, 1, useFoil: false);

    private static bool AnyIsUp => SceneItem.FindNode<HintBlueprint>() != null || SceneItem.FindNode<Widgets.FloatingHint>() != null;

    /// <summary>A canvas over everything, which stands for a window.</summary>
    private SceneItem Window => _window.Live() ?? (_window = NewWindow());

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(960, 720)]
    public void At_every_edge_and_corner_a_tooltip_stays_on_the_screen_and_points_at_its_element(int width, int height)
    {
        _host.Width = width;
        _host.Height = height;
        var source = NewSource();
        var element = (RectTransform)source.Transform;
        var button = Blueprint.Clone(Resources.Load<Universal.HintSource>("Blueprints/Samples/HintButton")!);
        float[] shares = [0, 0.04f, 0.2f, 0.5f, 0.8f, 0.96f, 1];
        foreach (var share in shares.SelectMany(x => shares.Select(y => new Vector2(x, y))))
        {
            element.SizeDelta = share.X == 0.2f ? new(260, 200) : new(56);
            element.AnchorMin = element.AnchorMax = element.Pivot = share;
            element.AnchoredPosition = default;
            foreach (var side in Enum.GetValues<HintArrowDirection>())
            {
                source.SetModelProvider<HintAttributeView, HintAttributeModel>(() => new(Friend, useFoil: false) { DefaultArrowDirection = side }).TryShowHint();
                Game.Step(0.25f);
                Game.Step(0.25f);
                var shown = HintEnvironment.Instance.CurrentBlueprintInstance!;
                AssertPlaced($"canvas, {side} at {share}", element, OnScreen(shown.Body), shown.Arrow);
                source.HideHint();

                Set(button, "defaultArrowState", (Universal.HintSourceArrowDirection)side);
                Universal.HintCore.Show<Universal.DummyHintView, Universal.DummyHintModel>(source.Owner, null, button);
                Game.Step(0.25f);
                var template = Universal.HintCore.HintBlueprintInstance!;
                AssertPlaced($"universal, {side} at {share}", element, OnScreen(template.BgWidget), template.ArrowWidget.Transform);
            }
            foreach (var show in new Func<IPromise>[] { () => HintUtil.ShowTitleTextHint(source.Owner, "A", "B"), () => HintUtil.ShowMonsterAllStatsHint(source.Owner, Friend) })
            {
                show();
                Game.Step(0.25f);
                AssertPlaced($"widgets at {share}", element, OnScreen(Hint.SkinInstance!.BgWidget), Hint.SkinInstance.ArrowContainer);
            }
        }
    }

    [Fact]
    public void No_order_of_shows_hides_and_closing_windows_leaves_one_behind_or_takes_a_foreign_back_entry()
    {
        HintSource[] sources = [NewSource(-300), NewSource(0), NewSource(300)];
        var button = Blueprint.Clone(Resources.Load<Universal.HintSource>("Blueprints/Samples/HintButton")!);
        var (random, promises, open, entries, backs) = (new Random(7), new List<IPromise>(), 0, 0, 0);
        Action back = () => backs++;
        for (var i = 0; i < sources.Length; i++)
            Set(sources[i].SetOnStartShow(() => open++).SetOnEndHide(() => open--), "onRepeat", (HintRepeatBehaviour)i);
        Action<HintSource>[] moves =
        [
            source => source.TryShowHint(), source => source.TryShowHint(), source => source.TryHideHint(), source => promises.Add(source.HideHint()),
            source => source.SetDelay(random.Next(2) * 0.1f),
            source => promises.Add(HintUtil.ShowTitleTextHint(source.Owner, "A", "B")),
            source => promises.Add(HintUtil.ShowTitleTextHint(source.Owner, "A", "B").Done(() => promises.Add(HintUtil.ShowRewardItemHint(source.Owner, "C", "D")))),
            source => promises.Add(Universal.HintCore.Show<Universal.DummyHintView, Universal.DummyHintModel>(source.Owner, null, button)),
            _ => promises.Add(Hint.Show<Widgets.Views.HintTitleTextView, Widgets.HintTitleTextModel>(Vector2.Zero, new("A", "B"), HintUtil.STYLE_DEFAULT).Done(Hint.Hide)),
            _ => Hint.Hide(), _ => Hint.InstantHide(), _ => Universal.HintCore.Hide(), _ => HintHider.HideAllActiveHints(),
            _ => Window.SetActive(!Window.ActiveSelf), _ => Game.Step(), _ => Game.Step(0.1f),
            _ =>
            {
                AndroidBackButtonGlobalListener.AddFunctionToBackButton(back);
                entries++;
            },
        ];
        for (var round = 0; round < 40; round++)
        {
            Window.SetActive(true);
            for (var i = 0; i < 25; i++)
                moves[random.Next(moves.Length)](sources[random.Next(sources.Length)]);
            Window.SetActive(false);
            Hint.Hide(); // one at a position has no window
            Game.Rest();
            Assert.False(AnyIsUp, $"round {round}");
            Assert.Equal(0, open);
            Assert.DoesNotContain(promises, BaseDeferred.IsPending);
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
    public void A_mouse_opens_and_closes_canvas_tooltips_as_a_finger_would()
    {
        var (one, other) = (NewSource(-300), NewSource(300));
        Click(one);
        Click(HintEnvironment.Instance.CurrentBlueprintInstance!.Body);
        Assert.True(one.IsShown);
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

    [Fact]
    public void A_run_ends_before_the_next_begins_and_a_hide_cancels_a_delayed_show()
    {
        var told = new List<string>();
        var source = NewSource().SetOnStartShow(() => told.Add("show")).SetOnEndShow(() => told.Add("shown"))
            .SetOnStartHide(() => told.Add("hide")).SetOnEndHide(() => told.Add("hidden"));
        source.TryShowHint();
        source.TryHideHint();
        source.TryShowHint();
        Game.Rest();
        Assert.Equal(["show", "hide", "hidden", "show", "shown"], told);
        Assert.Equal(1, HintEnvironment.Instance.CurrentBlueprintInstance!.Get<CanvasGroup>()!.Alpha);

        source.HideHint();
        source.SetDelay(0.3f).TryShowHint();
        source.TryHideHint();
        Game.Rest();
        Assert.False(AnyIsUp);

        source.SetDelay(0).SetModelProvider<HintResourceView, HintTitleTextModel>(() => throw new InvalidOperationException("no model"));
        Assert.Throws<InvalidOperationException>(source.TryShowHint);
        Assert.False(AnyIsUp);
        source.SetModelProvider<HintResourceView, HintTitleTextModel>(() => new("A", "B")).TryShowHint();
        Assert.True(source.IsShown);

        SceneObject.DestroyNow(source.Owner);
        Game.Rest();
        Assert.Equal(0, HintEnvironment.Instance.Transform.ChildCount);
    }

    [Fact]
    public void A_widget_tooltip_closes_at_its_own_deadline_only_and_a_second_click_does_not_reopen_it()
    {
        var origin = NewSource().Owner;
        Widgets.HintStyles.instance!.HintStyles.Add(new() { StyleName = "Short", AutoHideTime = 1 });
        IPromise Short() => HintUtil.ShowHint<Widgets.Views.HintTitleTextView, Widgets.HintTitleTextModel>(origin, new("A", "B"), "Short");
        var first = Short();
        Game.Rest(1.6f);
        Assert.True(BaseDeferred.IsResolved(first));

        var replaced = Short();
        var lasting = HintUtil.ShowTitleTextHint(origin, "A", "B");
        Assert.True(BaseDeferred.IsResolved(replaced));
        Game.Rest(3);
        Assert.Equal(Widgets.HintState.Shown, Hint.HintState);

        Game.Click(new Vector2(640, 700));
        Assert.Same(lasting, HintUtil.ShowTitleTextHint(origin, "A", "B"));
        Game.Rest();
        Assert.False(AnyIsUp);
    }

    [Fact]
    public void Rows_follow_their_model_and_a_promotion_always_calls_back()
    {
        var source = NewSource();
        Set(source, "onRepeat", HintRepeatBehaviour.Reopen);
        foreach (var count in (int[])[7, 2])
        {
            source.SetModelProvider<HintPVECoinIncomeView, HintPVECoinIncomeModel>(() => new(new int[count], [.. Enumerable.Repeat("Round", count)], 1)).TryShowHint();
            Game.Rest();
            var rows = new List<IncomeElement>();
            SceneItem.FindNodes(rows);
            Assert.Equal(count, rows.Count);
        }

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
        friend.statsItemDelta.Clear();
        frame.AnimatePromote(friend, () => calls++);
        Assert.Equal(1, calls);
        friend.statsItemDelta[StatType.Attack] = 5;
        friend.statsItemDelta[StatType.Health] = -5;
        frame.AnimatePromote(friend, () => calls++);
        Game.Rest(2);
        Assert.Equal(2, calls);
    }

    private protected override ServedGame NewGame() => new() { Host = _host };

    private static void Set(object node, string blueprintField, object value) =>
        node.GetType().GetField(blueprintField, BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(node, value);

    private static Vector2 Pixel(Vector3 world) => Initializer.UiCamera!.WorldToScreen(world).AsVector2();

    private static Rect OnScreen(SceneNode node)
    {
        var corners = new Vector3[4];
        if (node is RectTransform rect)
            rect.WorldCorners(corners);
        else
            ((Widget)node).WorldCorners(corners);
        return Rect.FromMinMax(Pixel(corners[0]), Pixel(corners[2]));
    }

    private void AssertPlaced(string what, RectTransform element, Rect body, Transform arrow)
    {
        var (own, tip) = (OnScreen(element), Pixel(arrow.Position));
        Assert.True(body.Min is { X: > -Slack, Y: > -Slack } && body.Max.X < _host.Width + Slack && body.Max.Y < _host.Height + Slack, $"{what}: {body} leaves the screen");
        var shared = Vector2.Min(body.Max, own.Max) - Vector2.Max(body.Min, own.Min);
        Assert.True(shared.X <= 0 || shared.Y <= 0, $"{what}: {body} covers {own}");
        Assert.True(Vector2.Distance(tip, Vector2.Clamp(tip, own.Min, own.Max)) < Slack, $"{what}: {tip} misses {own}");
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
        rect.AnchorMin = rect.SizeDelta = Vector2.Zero;
        rect.AnchorMax = Vector2.One;
        window.Add<CanvasImage>();
        window.Add<Ui.Framework.CanvasButtons.CNVSButtonListener>(); // keeps clicks from the screen below
        window.Layer = WindowManager.instance.Owner.Layer;
        return window;
    }

    private HintSource NewSource(float x = 0)
    {
        var parent = Window.Transform;
        var source = Blueprint.Clone(Resources.Load<HintSource>("Blueprints/Hints/HintArea")!, parent);
        source.Owner.Layer = Window.Layer;
        ((RectTransform)source.Transform).AnchoredPosition = new(x, -250);
        return source.SetModelProvider<HintResourceView, HintTitleTextModel>(() => new("A", "B"));
    }

    private void Click(SceneNode target)
    {
        Game.Click(Pixel(target.Transform.Position));
        Game.Rest(0.5f);
    }
}
