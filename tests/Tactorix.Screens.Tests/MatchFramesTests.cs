/*
 * Plays a classic match on the device and checks what surrounds the board: tooltips, shop,
 * settings, synergy badges, announcements and layout. Begin comes before any use of Frames or
 * Match, since both look up the running match and its window. Click turns a node into a screen
 * position through the window camera and lets half a second pass, and Ask waits as long again for
 * a tooltip, which Tooltip then reads from the scene. Where a test needs a certain phase or set of
 * synergies, a stub takes the place of the real controller and the frame is initialised again with
 * it.
 */
using System.Numerics;
using Enginekit.Platform.Headless;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Settings;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.Screens.UnitInfo;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Hand;
using Tactorix.Battle.View.VisualActions;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Economy.Shop;
using Tactorix.Match;
using Tactorix.Match.Participants;
using Tactorix.Meta.Settings;
using Tactorix.Tools.Matches;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;
using Tactorix.Ui.Tooltips.Canvases;

namespace Tactorix.Screens.Tests;

/// <summary>The frames around a real match, handled with the mouse.</summary>
public sealed class MatchFramesTests : ScreenTest
{
    /// <summary>
    /// Looked up at each use, so a reference is not kept beyond the window's life.
    /// </summary>
    private static BattlefieldWindow Frames => BattlefieldWindow.instance;

    private static IMatch Match => Locator.Require<IBattleController>().GetCurrentMatch()!;

    /// <summary>All that the open tooltip says; empty without one.</summary>
    private static string Tooltip => SceneItem.FindNode<HintBlueprint>() is { } bubble ? Words(bubble) : "";

    [Fact]
    public void The_match_frames_show_tooltips()
    {
        Begin();
        Ask(Frames.shopFrame.hintSource);
        // Words joins the texts with a bar, so splitting there gives back the single labels. Those
        // with a plus sign are the parts of the income: +5 and +2 add up to 7, which the counter
        // in the frame must show as well.
        var parts = Tooltip.Split('|').Where(word => word.StartsWith('+')).Sum(int.Parse);
        Assert.Equal(int.Parse(Frames.shopFrame.coinGainCount.Text), parts);

        var rival = Frames.playerList.Owner.GetInChildren<PlayerMatchElement>()!;
        Ask(Frames.shopFrame.hintSource);
        rival.hintSource.TryShowHint();
        Assert.Equal("", Tooltip); // not over the open shop

        var offer = BattleShopWindow.instance.ShopMonsters[0];
        // Kept before the purchase, because its race is needed afterwards to find the badge.
        var monster = offer.Data!.Monster;
        Click(offer);
        Match.GetParticipants().GetLocalParticipantController()!.FillEmptyPlacesOnField(true);
        // The single unit on the field must light exactly two badges, only one of which is for its
        // race.
        Game.Until(() => Frames.synergyFrame.synergyElements.Count(element => element.Owner.ActiveSelf) == 2);
        var race = Frames.synergyFrame.synergyElements.Single(element => element.Data!.synergy.synergyForRace == monster.race);
        Ask(race);
        Assert.Contains(race.Data!.synergy.GetDescription(), Tooltip);
        // A placeholder left in the text would mean that the values were not filled in.
        Assert.DoesNotContain("%val", Tooltip);

        Ask(Frames.timer);
        Assert.Equal("", Tooltip);
        race.ForceShowHint();
        // Tests the time limit from both sides: one second before it the tooltip is still there,
        // one second after it the tooltip has gone.
        Game.Rest(Constants.SecondsToAutoShowSynergyHint - 1);
        Assert.NotEqual("", Tooltip);
        Game.Rest(2);
        Assert.Equal("", Tooltip);
    }

    [Theory]
    [InlineData(PhaseType.Prepare)]
    [InlineData(PhaseType.BattleStartGap)]
    public void What_a_new_company_says_by_itself_lies_on_the_empty_half_of_the_board(PhaseType phase)
    {
        Begin();
        CompleteCompany(phase);
        Game.Until(() => Tooltip.Length > 0, patience: 10);
        Game.Rest();

        var (body, shop) = (SceneItem.FindNode<HintBlueprint>()!.Body, (RectTransform)Frames.shopFrame.Transform);
        // Brings the upper edge of the shop into the coordinates of the frames, so that it can be
        // compared with the position of the tooltip.
        var lowest = Frames.Transform.ToLocal(shop.ToWorld(new(0, shop.Rect.Max.Y, 0))).Y;
        // Position minus half the width is the left edge. A tooltip 300 wide at X 200 begins at 50
        // and passes; at X 100 it would begin at -50, across the middle, and fail. The next check
        // does the same with the lower edge and the shop.
        Assert.InRange(body.AnchoredPosition.X - body.SizeDelta.X / 2, 0, 100); // from the middle of the screen
        Assert.True(body.AnchoredPosition.Y - body.SizeDelta.Y / 2 > lowest);
    }

    [Fact]
    public void A_company_that_is_noticed_when_the_battle_has_begun_says_nothing_by_itself()
    {
        Begin();
        CompleteCompany(PhaseType.Battle);
        // Waits until the frame has noticed the company. Without this, the missing tooltip would
        // prove nothing.
        Game.Until(() => Frames.synergyFrame.synergyElements.Exists(element => element.Data is { active: true }), patience: 10);
        Game.Rest();
        Assert.Equal("", Tooltip);
    }

    [Fact]
    public void A_company_that_begins_to_work_flashes_only_once()
    {
        Begin();
        Click(BattleShopWindow.instance.ShopMonsters[0]);
        Match.GetParticipants().GetLocalParticipantController()!.FillEmptyPlacesOnField(true);
        Game.Rest();
        var badge = Frames.synergyFrame.synergyElements.First(element => element.Owner.ActiveSelf);
        var flash = badge.Transform.Child("Flash")!.Get<CanvasGroup>()!;

        Flash();
        // Another animation cuts the flash off halfway. The badge must not keep the brightness it
        // had at that moment.
        badge.synergyElementAnimator.Play(SynergyElement.SynergyInfoOn); // tapped
        Game.Rest();
        Assert.Equal(0, flash.Alpha);

        Flash();
        badge.Owner.SetActive(false); // its last unit has left the board
        badge.Owner.SetActive(true);
        Game.Rest();
        Assert.Equal(0, flash.Alpha);

        // Starts a flash and stops in the middle of it. The check makes sure that there is
        // something to interrupt; otherwise the zero afterwards would be worthless.
        void Flash()
        {
            badge.AnimateActivateSynergy();
            Game.Step(0.1f);
            Assert.NotEqual(0, flash.Alpha);
        }
    }

    [Fact]
    public void Paid_coins_that_the_end_of_a_match_interrupts_are_gone_in_the_next()
    {
        Begin();
        Click(BattleShopWindow.instance.ShopMonsters[0]);
        // The coins have to be in flight, or switching the frames off would interrupt nothing.
        Game.Until(() => Frames.shopFrame._flyCoins.Exists(coin => coin.Owner.ActiveInHierarchy));

        Frames.Owner.SetActive(false);
        Frames.Owner.SetActive(true);
        Game.Rest();

        // The frames are active again here, so a coin counts as gone only if it, or something
        // between it and the frames, has itself been switched off.
        Assert.DoesNotContain(Frames.shopFrame._flyCoins, coin => coin.Owner.ActiveInHierarchy);
    }

    [Fact]
    public void The_odds_are_those_of_the_round_and_a_click_on_them_leaves_the_shop_open()
    {
        Begin();
        // Sorted from left to right, because the expected texts follow the order of the rarities
        // and are compared place by place.
        var odds = BattleShopWindow.instance.ShopPercentElements.OrderBy(element => element.Transform.Position.X).ToList();
        odds.ForEach(element => element.Init(round: 10, Match.GetModeDataProvider())); // no two rarities are alike in it
        Assert.Equal(
            SummonUtils.RarityList.Take(odds.Count).Select(rarity => $"{Match.GetModeDataProvider().GetRarityChance(rarity, 10)}%"),
            odds.Select(element => element.Owner.GetInChildren<CanvasText>()!.Text));

        Click(odds[2]);
        Game.Rest(1);
        Assert.True(BattleShopWindow.IsInstantiatedAndShown());
    }

    [Fact]
    public void A_shop_that_is_opening_notices_a_new_copy_of_its_offer()
    {
        Begin();
        BattleShopWindow.HideBattleShopWindow();
        Game.Rest();
        // Clicks without the helper, whose half second of waiting could let the opening finish.
        // The test needs the shop still moving, as the check below confirms.
        Game.Click(Frames.shopFrame.shopButton);
        var (shop, me) = (BattleShopWindow.instance, Match.GetParticipants().GetLocalParticipantController()!);
        Assert.True(shop.isAnimating);
        var offer = shop.ShopMonsters[0];
        Assert.Equal(0, offer.secondMergeEffectContainer.ChildCount);

        // A second instance of the offered monster, with an identity of its own, reaches the hand
        // during the opening. The offer has to show its merge effect once the shop has come to
        // rest.
        me.AddMonsterToHand(me.GenerateMonsterInstance(offer.Data!.Monster.monsterId, 1, createNewUid: true), mergeOnlyInHand: false);
        Game.Rest();

        Assert.Equal(1, offer.secondMergeEffectContainer.ChildCount);
    }

    [Fact]
    public void One_click_opens_the_settings_and_their_language_holds_at_once()
    {
        Begin();
        Click(Frames.settingsButton);
        Assert.True(BattleSettingsWindow.IsInstantiatedAndShown());

        Choose(Language.Russian);
        // The frames behind the open settings must change too, without being opened again.
        Assert.Contains("Хозяин", Words(Frames));
        Assert.Contains("Русский", Words(BattleSettingsWindow.instance));
        Assert.Equal(Language.Russian, Localization.instance.GetPreferedLanguage());

        Choose(Language.English);
        Assert.Contains("Host", Words(Frames));
        // Finds Russian labels left behind anywhere in the frames, by their small letters.
        Assert.DoesNotMatch("[а-я]", Words(Frames));
    }

    [Fact]
    public void The_gear_closes_what_it_has_opened()
    {
        Begin();
        Click(Frames.settingsButton);
        Assert.True(BattleSettingsWindow.IsInstantiatedAndShown());

        Game.Rest(1);
        Click(Frames.settingsButton);

        Assert.False(BattleSettingsWindow.IsInstantiatedAndShown());
    }

    [Fact]
    public void A_click_that_was_meant_to_open_the_shop_does_not_close_it()
    {
        Begin();
        Game.Rest(1);
        var shop = Frames.shopFrame;
        // Begin leaves the shop open, so this click closes it.
        Click(shop.shopButton);
        Assert.False(BattleShopWindow.IsInstantiatedAndShown());

        shop.GetShowShopAction().PerformAction(); // as at the beginning of a round
        // Follows the opening with no time in between, as when a player clicks just as the shop
        // opens by itself. This click has to be swallowed, while the next one, half a second
        // later, closes the shop as usual.
        Click(shop.shopButton);
        Assert.True(BattleShopWindow.IsInstantiatedAndShown());

        Click(shop.shopButton);
        Assert.False(BattleShopWindow.IsInstantiatedAndShown());
    }

    [Theory]
    [InlineData(0.04f)]
    [InlineData(0.1f)]
    [InlineData(0.2f)]
    public void What_is_asked_of_the_shop_while_it_moves_is_done(float later)
    {
        Begin();
        Game.Rest(1);
        var shop = Frames.shopFrame;
        // The order of these calls matters, as each starts from the state the last one left. The
        // first two hide an open shop and call it back, the third leaves it closed, and the fourth
        // can therefore begin with opening.
        Ask(shop.GetHideShopAction(), shop.GetShowShopAction(), isOpen: true);
        Ask(shop.GetHideShopAction(), shop.GetShowShopWhenReadyAction(forceShow: true), isOpen: true);
        Ask(shop.GetHideShopAction(), null, isOpen: false);
        Ask(shop.GetShowShopAction(), shop.GetHideShopAction(), isOpen: false);

        // Hides the Ask of the class within this test. The second request comes while the first is
        // still moving, and the last one made must win, both for the window and for the state of
        // its button.
        void Ask(IVisualAction first, IVisualAction? second, bool isOpen)
        {
            first.PerformAction();
            Game.Rest(later, 0.02f);
            second?.PerformAction();
            Game.Rest();
            Assert.Equal(isOpen, BattleShopWindow.IsInstantiatedAndShown());
            Assert.Equal(isOpen, shop.shopButton.chosenState);
        }
    }

    [Fact]
    public void A_party_piece_is_described_with_the_magic_attack_of_the_moment()
    {
        Begin();
        BattleShopWindow.HideBattleShopWindow();
        var (me, field) =
            (Match.GetParticipants().GetLocalParticipantController()!, Locator.Require<IBattleController>().GetFieldController()!);
        field.PlaceUnit(new(2, 1), me.GenerateMonsterInstance(18, 1, createNewUid: true), ArmySide.Left, null, true);
        // Single also makes sure that no other unit stands on the left side.
        var unit = field.GetAllUnits().Single(one => one.GetSide() == ArmySide.Left);
        BattleMonsterInfo.TryShowBattleMonsterInfo(Match.GetModeDataProvider(), fromShop: false, () => { });
        BattleMonsterInfo.instance.Init(unit, null, Match.GetTurnController(), field, unitInHand: false);
        Game.Rest();
        var before = Piece();

        // The window is not initialised again, so the new text can only come from working out the
        // description when the tooltip opens.
        unit.GetStat(StatType.MagicAttack).UpdateBaseValue(5000);

        Assert.NotEqual(before, Piece());

        // Closes the tooltip after reading it, so that the next call opens a new one instead of
        // reading the old text.
        string Piece()
        {
            BattleMonsterInfo.instance._skillHintSource.TryShowHint();
            Game.Rest();
            var text = Tooltip;
            BattleMonsterInfo.instance._skillHintSource.TryHideHint();
            Game.Rest();
            return text;
        }
    }

    [Fact]
    public void A_streak_lights_up_frame_and_tape()
    {
        Begin();
        var row = Frames.playerList.Owner.GetInChildren<PlayerMatchElement>()!;
        // Someone other than the player the row shows now, so that the row has to take its effects
        // from the new one.
        var winner = Match.GetParticipants().GetParticipantControllers().First(player => player != row.ParticipantController);
        // The wins are entered directly on the server's participant, which is reachable because
        // the match runs on the device. The row learns of them only through the Init below.
        for (var wins = 0; wins < 4; wins++)
            ((ServerParticipant)winner.GetParticipant()).UpdateStreaks(BattleResultEnum.WIN);

        row.Init(Match.GetTurnController(), winner, () => { });

        Assert.Equal(2, row.effectsParent.ChildCount);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(960, 720)]
    public void However_many_synergies_there_are_all_stay_on_the_screen_and_apart(int width, int height)
    {
        // The size is set before the match begins, so that the frames are laid out for it.
        var screen = (HeadlessHost)Game.Host;
        (screen.Width, screen.Height) = (width, height);
        Begin();
        var button = (RectTransform)Frames.playerSquad.bestButtonListener.Transform;
        // Switched on because the badges must leave room for it when it is visible.
        button.Owner.SetActive(true);
        var all = SynergyDataHelper.SynergyDataList.Take(18) // of nine friends
            .Select(synergy => new SynergyExportData(synergy, 1, 2, ArmySide.Left)).ToList();
        var frame = Frames.synergyFrame;
        // Answers with the eighteen made-up synergies but with the real field, so the frame is
        // filled far beyond what this board would give.
        var counted = Stub.Of<ISynergyController>(
            ("GetData", all), ("GetFieldController", Locator.Require<IBattleController>().GetFieldController()));
        frame.Init(
            counted, Match.GetParticipants().GetLocalParticipantController()!.GetParticipant(),
            Match.GetTurnController(), Match.GetModeDataProvider());
        Game.Rest(0.1f);
        foreach (var element in frame.synergyElements)
        {
            Assert.InRange(OnScreen(element).Y, 10, Game.Host.Height);
            // At the centre of a badge only that badge itself may be hit; a second hit would mean
            // that two overlap there.
            Assert.Single(frame.synergyElements, other => other.Collided(element.Transform.Position));
            var rect = (RectTransform)element.Transform;
            // Tests the upper right corner of the badge against the shop frame.
            Assert.False(Frames.shopFrame.SafeCollidedForBehaviour(rect.ToWorld(new(rect.Rect.Max, 0))));
        }
        // Lower edge, origin and upper edge of the button: none of the three points may lie on a
        // badge.
        foreach (var y in (float[])[button.Rect.Min.Y, 0, button.Rect.Max.Y])
            Assert.DoesNotContain(frame.synergyElements, element => element.Collided(button.ToWorld(new(0, y, 0))));
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(960, 720)]
    [InlineData(1680, 720)]
    public void The_button_that_fills_the_board_stands_beside_the_bench(int width, int height)
    {
        var screen = (HeadlessHost)Game.Host;
        (screen.Width, screen.Height) = (width, height);
        Begin();
        var camera = Locator.Require<IBattleObjectEssentials>().GetCameraProvider().battle3DCamera;
        var bench = (HandVisualController)Locator.Require<IBattleController>().GetFieldController()!.GetVisual().GetHandController()!;
        var (first, second) = (Place(0), Place(1));
        // The distance between two places serves as the measure. With places at 400 and 500 the
        // button must stand between 250 and 300, that is, 1 to 1.5 places before the first.
        Assert.InRange(OnScreen(Frames.playerSquad.bestButtonListener).X, first - 1.5f * (second - first), first - (second - first));

        // The bench stands in the 3D scene and the button in the window. Each goes through its own
        // camera, and only screen positions can be compared.
        float Place(int cell) => camera.WorldToScreen(bench.CellElements[cell].Transform.Position).X;
    }

    [Fact]
    public void A_phase_is_announced_although_an_earlier_announcement_was_dropped()
    {
        Begin();
        var turns = Stub.Of<ITurnController>(("GetCurrentPhase", Stub.Of<ITurnPhase>(("PhaseType", PhaseType.BattleStartGap))));
        var announcement = new PhaseAnnounceAction(Frames.Transform, turns);
        // Disposed of before it was ever performed; performing it afterwards must still show the
        // announcement.
        announcement.Dispose();
        Game.Rest(0.1f);
        var shown = announcement.PerformAction();
        Assert.NotNull(SceneItem.FindNode<PhaseAnnounceElement>());

        announcement.Dispose(); // as when the player returns to the match
        Game.Rest(0.2f);
        Assert.True(BaseDeferred.IsResolved(shown)); // the steps that follow wait for it
    }

    private static string Words(SceneNode node)
    {
        // Leaves inactive texts out, so that the tests judge only what is switched on.
        var texts = new List<CanvasText>();
        node.GetAllInChildren(texts, inactive: false);
        return string.Join('|', texts.Select(text => text.Text));
    }

    private static Vector2 OnScreen(SceneNode node) =>
        WindowManager.instance.windowCamera.WorldToScreen(node.Transform.Position).AsVector2();

    private void Begin()
    {
        Game.Settle();
        QuickMatch.OnDevice(ModeType.Classic);
        // The shop opens by itself at the start, so the tests begin with it open. Waiting for the
        // fade as well keeps the cover from lying over the first click.
        Game.Until(() => BattleShopWindow.IsInstantiatedAndShown() && !FadeManager.FadeContinues);
    }

    /// <param name="phase">The phase in which the frame notices it.</param>
    private void CompleteCompany(PhaseType phase)
    {
        var me = Match.GetParticipants().GetLocalParticipantController()!;
        // The frame watches the real synergies but is told a fixed phase, whatever the match is
        // doing. This comes before the units are added, so that the frame sees the company arise.
        Frames.synergyFrame.Init(
            Locator.Require<IBattleController>().GetFieldController()!.GetSynergyController(), me.GetParticipant(),
            Stub.Of<ITurnController>(("GetCurrentPhase", Stub.Of<ITurnPhase>(("PhaseType", phase)))), Match.GetModeDataProvider());
        // Each unit is awaited before the next and has an identity of its own, such as u_new_1_1_1
        // and u_new_2_1_2. Only the filling below brings them onto the field.
        foreach (var id in (int[])[1, 2]) // two of the same race
            Game.Await(((ServerMatch)Match).MatchSide.AddUnit(id, $"u_new_{id}_1_{id}"));
        me.FillEmptyPlacesOnField(true);
    }

    private void Ask(SceneNode on)
    {
        Click(on);
        Game.Rest(0.5f);
    }

    private void Click(SceneNode on)
    {
        Game.Click(OnScreen(on));
        Game.Rest(0.5f);
    }

    private void Choose(Language language)
    {
        Click(BattleSettingsWindow.instance.languageButton);
        var name = Localization.GetStringByLanguage(language);
        // The wait below ends when this text changes, so the chosen language must differ from the
        // present one; choosing the same again would never get past it.
        var before = Localization.Localize("#prepare_phase_name");
        Click(ChooseLanguageWindow.instance.Buttons.Single(button => button._label.Text == name));
        Game.Until(() => Localization.Localize("#prepare_phase_name") != before);
        Game.Rest(1);
        Assert.False(ChooseLanguageWindow.IsInstantiatedAndShown());
    }
}
