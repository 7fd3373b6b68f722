/*
 * Brings up tooltip views one by one over a local match and looks at each. Walk starts the match,
 * tries the tooltips of its own frames, then makes sample friends, an army and a synergy for the
 * view methods. A tooltip comes up in one of two ways: Canvas gives a model to the shared _source,
 * while Widget receives the promise of a HintUtil call that has already shown its tooltip at the
 * same item. Both hide it again before returning, so that the next one starts from an empty
 * screen.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Match;
using Tactorix.Match.Local;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Views;
using Universal = Tactorix.Ui.Tooltips.Universal;

namespace Tactorix.Tools.Tours;

/// <summary>Every view of every kind of tooltip, over a match because some need one.</summary>
internal sealed class HintsTour : Tour
{
    /// <summary>
    /// Text keys borrowed from other screens, to give the sample tooltips something to say.
    /// </summary>
    private const string Title = "#monster_info_might_name", Text = "#monster_info_might_description", Gifts = "#rewardclaimwindow_title";

    /// <summary>
    /// The one anchor of the canvas and widget tooltips. Walk makes it after Frames, so no view
    /// method can run before that.
    /// </summary>
    private HintSource _source = null!;

    /// <summary>
    /// Looked up anew on each read, and usable only once a match is running.
    /// </summary>
    private static IMatch Match => Locator.Require<IBattleController>().GetCurrentMatch()!;

    private static IParticipantController Me => Match.GetParticipants().GetLocalParticipantController()!;

    /// <summary>
    /// Builds new rewards on each read, so the canvas and widget views don't share them.
    /// </summary>
    private static IReward[] Rewards =>
    [
        RewardFactory.CreateReward("resource", "gold", 1200),
        RewardFactory.CreateReward("resource", "gems", 30), RewardFactory.CreateReward("monster", "1", 5),
    ];

    protected override void Walk()
    {
        var mode = Locator.Require<IModeDataHelper>().GetModeDataByTypeLast(ModeType.Classic, true)!.Id;
        new BattleLauncher().OnStartFight(new LocalServerMatchType(), mode, showLobby: false, matchStartedAction: null);
        // The shop's appearance tells that the match is up; Match and Me are read only after this.
        var shop = Game.UntilShown<BattleShopWindow>();
        Game.Rest(2);
        Game.Click(shop.ShopMonsters[0]);
        // Puts units on the field before Frames, which needs at least one element in the synergy
        // frame to click.
        Me.FillEmptyPlacesOnField(true);
        Game.Rest();
        Frames();

        _source = Blueprint.Clone(Resources.Load<HintSource>("Blueprints/Hints/HintArea")!, WindowManager.instance.cnvsRoot);
        // The layer is set on the children too, so that the whole clone is on the same layer as
        // the windows.
        _source.Owner.SetLayerWithChildren(WindowManager.instance.Owner.Layer);
        ((RectTransform)_source.Transform).AnchoredPosition = new(0, -240);
        // The second argument runs 1, 2, 3, 4, 1, 2 and so on, for variety. Take accepts fewer
        // than ten friends, but indexes 1 and 2 are read below, so at least three must exist.
        var friends = MonsterDataHelper.MonstersList.Where(data => data.starGrade == 1).Take(10)
            .Select((data, i) => MonsterDataUtils.CreateMonster(data.monsterId, 1 + i % 4, 3, useFoil: false)).ToList();
        // The stubs answer by member names given as strings, so a renamed member of IHandMonster
        // has to be followed here by hand.
        var army = friends.Take(9).Select(friend => Stub.Of<IHandMonster>(
            ("MonsterData", friend), ("monsterId", friend.monsterId), ("GetRace", friend.race), ("GetClass", friend.monsterClass),
            ("GetGrade", friend.GetGrade()))).ToList();
        var synergy = new SynergyExportData(SynergyDataHelper.SynergyDataList[0], 1, 2, ArmySide.Left);
        // Marks a level as active, so that the views are given a synergy that is at work and not
        // an idle one.
        synergy.AddActiveLevel(1);
        CanvasViews(friends[1], synergy, army);
        WidgetViews(friends[1], synergy, army);
        FoilViews(friends[2].monsterId);
        Button();
    }

    /// <summary>Those of the match's own frames, opened by a click.</summary>
    private void Frames()
    {
        var hud = BattlefieldWindow.instance;
        // The three sources are all looked up before the first click, so each frame must already
        // be there.
        foreach (var (name, source) in new[]
        {
            ("income", hud.shopFrame.hintSource), ("squad", hud.Owner.GetInChildren<PlayerSquadFrame>()!.hintSource),
            ("company", hud.synergyFrame.synergyElements[0].hintSource),
        })
        {
            Game.Click(source);
            Game.Rest(0.3f);
            // A look alone would pass over a click that did nothing, so the tooltip's state is
            // checked first.
            Game.Check(source.IsShown, $"A click does not open the tooltip of the {name}");
            Look(name, "Hints-match");
            source.HideHint();
            Game.Rest(0.3f);
        }
    }

    /// <summary>
    /// The type arguments pair each view with its model, and the constraints on Canvas make the
    /// compiler refuse a wrong pair. The battle synergy and army composition views also read Me or
    /// Match, which is why the match must still be running.
    /// </summary>
    private void CanvasViews(MonsterData friend, SynergyExportData synergy, List<IHandMonster> army)
    {
        Canvas<HintResourceView, HintTitleTextModel>(new(Title, Text));
        Canvas<HintWarlordSynergyView, HintTitleTextModel>(new(Title, Text));
        Canvas<ResourceHintView, ResourceHintModel>(new(ResourceType.gold));
        Canvas<HintMonsterInfoSkillView, HintMonsterInfoSkillModel>(new(Title, Text, IsFoiled: true));
        Canvas<HintPromoteBarView, HintPromoteBarModel>(new(Title, Text, IsFoiled: true, "#monsterinfo_bar_lvl_foil_descr"));
        Canvas<HintSwitchableView, HintSwitchableModel>(new(SwitchState: true));
        Canvas<HintAttributeView, HintAttributeModel>(new(friend, useFoil: true));
        Canvas<HintOneStatView, HintOneStatModel>(new(StatType.Health, friend, useFoil: true));
        Canvas<HintCompletedWindowMonsterInfoView, HintCompletedWindowMonsterInfoModel>(new(friend));
        Canvas<HintRewardView, HintRewardModel>(new(Rewards, Gifts));
        Canvas<HintCoinIncomeView, HintCoinIncomeModel>(new(5, 2, 1, 3, 0));
        Canvas<HintPVECoinIncomeView, HintPVECoinIncomeModel>(new([4, 6, 8, 10], ["I", "II", "III", "IV"], CurrentRound: 2));
        Canvas<HintCompletedWindowSynergyView, HintCompletedWindowSynergyModel>(new(synergy));
        // A second view on the same model type as the line above, so a change to that model
        // touches both.
        Canvas<HintSynergyView, HintCompletedWindowSynergyModel>(new(synergy));
        Canvas<HintBattleSynergyView, HintBattleSynergyModel>(new(synergy, Me));
        Canvas<HintPlayerArmyCompositionView, HintPlayerArmyCompositionModel>(
            new(army, 12480, Match.GetModeDataProvider(), HasWarlordSynergy: true));
    }

    /// <summary>
    /// Each HintUtil call runs while the arguments are evaluated, so its tooltip is already opening
    /// when Widget is entered. The names given are the middle part of the look's name.
    /// </summary>
    private void WidgetViews(MonsterData friend, SynergyExportData synergy, List<IHandMonster> army)
    {
        var at = _source.Owner;
        Widget("TitleText", HintUtil.ShowTitleTextHint(at, Title, Text));
        Widget("Counter", HintUtil.ShowMultichestCounterHint(at, Title, Text));
        Widget("RewardItem", HintUtil.ShowResourceHint(at, ResourceType.gems));
        // Goes through the currencies by text only, with a short step and no look for each. Their
        // promises are dropped, and the next tooltip is requested without hiding the one before.
        foreach (var resource in Enum.GetValues<ResourceType>().Where(resource => resource != ResourceType.no))
        {
            HintUtil.ShowResourceHint(at, resource);
            Game.Step(0.25f);
            Read($"the resource {resource}");
        }
        Widget("RecommendMight", HintUtil.ShowRecommendedMightHint(at, Title, Text));
        Widget("Rewards", HintUtil.ShowRewardViewHint(at, Rewards, Gifts));
        Widget("Might", HintUtil.ShowMightHint(at, Title, Text, isFoiled: true));
        Widget("PromoteBar", HintUtil.ShowPromoteBarHint(at, Title, "#monsterinfo_bar_lvl_foil_descr", isFoiled: true));
        Widget("SkillInfo", HintUtil.ShowSkillInfoHint(at, Title, Text, isFoiled: false));
        Widget("SkillInfoMonsterWindow", HintUtil.ShowSkillInfoMonsterWindowHint(at, Title, Text, isFoiled: true));
        Widget("MonsterAllStats", HintUtil.ShowMonsterAllStatsHint(at, friend));
        Widget("OneStat", HintUtil.ShowMonsterOneStatHint(at, friend, StatType.Health));
        Widget("CompletedWindowMonsterInfo", HintUtil.ShowCompletedWindowMonsterInfoViewHint(at, friend));
        Widget("CompletedWindowSynergy", HintUtil.ShowCompletedBarInfoSynergyViewHint(at, synergy));
        Widget("Synergy", HintUtil.ShowInfoSynergyViewHint(at, synergy));
        Widget("BattleSynergy", HintUtil.ShowBattleSynergyViewHint(at, synergy));
        Widget("BattleWarlordSynergy", HintUtil.ShowBattleWarlordSynergyViewHint(at, WarlordSynergyDataHelper.WarlordSynergyDataList[0]));
        // Lays the army out in rows of four: friend 0 stands at (0, 0), friend 3 at (3, 0), friend
        // 4 at (0, 1) and friend 8 at (0, 2).
        var board = army.Index().ToDictionary(entry => new BattlePosition(entry.Index % 4, entry.Index / 4), entry => entry.Item);
        Widget("InfoUserFight", HintUtil.ShowPlayerInfoHint(at, Stub.Of<IParticipant>(("GetArmy", board), ("GetArmyMight", 12480))));
    }

    /// <summary>
    /// Repeats the views that change with a shining friend, and adds -foil so that their names
    /// differ from the plain looks.
    /// </summary>
    private void FoilViews(int monsterId)
    {
        // Makes the friend with 12 and gives the enabler 1 to compare with, which puts the friend
        // well above the recommendation.
        var friend = MonsterDataUtils.ApplySaveData(
            MonsterSaveData.CreateMonster(monsterId, 12, 1), 1, new BattleMonsterFoilEnabler(UseFoil: true, IsPVE: true, 1));
        // Without this check a friend that does not shine would give plain views under the -foil
        // names.
        Game.Check(friend.IsFoiled, "A friend so far above the recommendation must shine");
        Canvas<HintAttributeView, HintAttributeModel>(new(friend, useFoil: true), "-foil");
        Canvas<HintOneStatView, HintOneStatModel>(new(StatType.Health, friend, useFoil: true), "-foil");
        Canvas<HintCompletedWindowMonsterInfoView, HintCompletedWindowMonsterInfoModel>(new(friend), "-foil");
        Widget("MonsterAllStats", HintUtil.ShowMonsterAllStatsHint(_source.Owner, friend), "-foil");
        Widget("OneStat", HintUtil.ShowMonsterOneStatHint(_source.Owner, friend, StatType.Health), "-foil");
        Widget("CompletedWindowMonsterInfo", HintUtil.ShowCompletedWindowMonsterInfoViewHint(_source.Owner, friend), "-foil");
    }

    /// <summary>
    /// Runs last, as it leaves both its panel and its tooltip on the screen.
    /// </summary>
    private void Button()
    {
        var panel = new SceneItem("Panel", WindowManager.instance.Owner).Add<Panel>();
        // A high depth, to bring the sample panel in front of the match's windows.
        panel.Depth = 1000;
        var button = Blueprint.Clone(Resources.Load<Universal.HintSource>("Blueprints/Samples/HintButton")!, panel.Transform);
        // Comes after the clone, so that the button is among the children that get the layer.
        panel.Owner.SetLayerWithChildren(WindowManager.instance.Owner.Layer);
        Game.Step();
        button.Get<ButtonListener>()!.FakeClick(); // widgets get no pointer events under a canvas window
        Game.Rest(0.4f);
        Look("button", "Hints");
    }

    /// <summary>
    /// Shows one view through _source. The provider hands back the same model however often it is
    /// asked. The look is named after the view's type and the state, for example
    /// HintOneStatView-foil.
    /// </summary>
    private void Canvas<TView, TModel>(TModel model, string state = "")
        where TView : HintView<TModel>
        where TModel : HintModel
    {
        _source.SetModelProvider<TView, TModel>(() => model).TryShowHint();
        Game.Rest(0.5f);
        Look(typeof(TView).Name + state, "Hints-canvas");
        _source.HideHint();
        Game.Step(0.1f);
    }

    /// <summary>
    /// Looks at a tooltip that the caller has already shown. OneStat with -foil becomes
    /// HintOneStatView-foil, the same name that Canvas gives, and the separate Hints-widgets group
    /// keeps the two apart.
    /// </summary>
    private void Widget(string view, IPromise closed, string state = "")
    {
        Game.Rest(0.3f);
        Look($"Hint{view}View{state}", "Hints-widgets");
        Hint.InstantHide();
        // The promise settles when the tooltip closes, so the hiding has to come first; awaited
        // before it, the tour would wait on a tooltip that nobody closes.
        Game.Await(closed);
    }
}
