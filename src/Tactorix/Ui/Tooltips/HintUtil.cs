/*
 * Maps each kind of tooltip to three things: a view class, the model that view reads and a style
 * name. The public methods wrap their arguments in the model and pass through ShowHint to
 * Hint.Show, whose promise they return unchanged. Tooltips with just a title and a text take a
 * shorter way through ShowText, which builds their common model. The class holds no state;
 * ShowResourceHint is the one method that looks up the player's data itself, while the others show
 * what the caller hands in.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Match;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Tooltips.Widgets;
using Tactorix.Ui.Tooltips.Widgets.Views;

namespace Tactorix.Ui.Tooltips;

/// <summary>
/// Opens tooltips from code, beside items of either toolkit. Titles and texts are keys or plain texts. The next press closes the
/// tooltip; each promise resolves when it is gone.
/// </summary>
public static class HintUtil
{
    /// <summary>
    /// Style names go to Hint.Show as they are, separately from the view type. Some are shared:
    /// STYLE_SYNERGY serves the synergy tooltips and the completed window's monster tooltip, so a
    /// change to its value reaches them all.
    /// </summary>
    public const string STYLE_DEFAULT = "Default";
    public const string STYLE_FIGHT = "Fight";
    public const string STYLE_MULTICHEST_COUNTER = "MultichestCounter";
    public const string STYLE_MIGHT = "Might";
    public const string STYLE_MONSTER_STATS = "MonsterStats";
    public const string STYLE_INFO_MONSTER_WINDOW = "InfoMonsterWindow";
    public const string STYLE_SYNERGY = "Synergy";
    public const string STYLE_SKILL_MONSTER_INFO = "SkillMonsterInfo";
    public const string STYLE_ONE_STAT_MONSTER_INFO = "OneStatMonsterInfo";
    public const string STYLE_REWARDS = "Rewards";
    public const string STYLE_REWARD_ITEM = "RewardItem";
    public const string STYLE_REWARD_PROGRESS = "RewardProgress";
    public const string STYLE_RECOMMEND_MIGHT = "RecommendedMight";
    public const string STYLE_PLAYER_INFO = "BattlePlayerInfo";

    /// <summary>
    /// The constraints tie view and model together, so a view with the wrong model doesn't compile.
    /// The Widgets prefix is needed because plain HintView would bind to the canvas class in this
    /// namespace, which wins over a using directive.
    /// </summary>
    public static IPromise ShowHint<TView, TModel>(SceneItem origin, TModel model, string styleName)
        where TView : Widgets.HintView<TModel>
        where TModel : class => Hint.Show<TView, TModel>(origin, model, styleName);

    public static IPromise ShowTitleTextHint(SceneItem origin, string title, string text) =>
        ShowText<HintTitleTextView>(origin, title, text, STYLE_DEFAULT);

    public static IPromise ShowRewardItemHint(SceneItem origin, string title, string text) =>
        ShowText<HintRewardItemView>(origin, title, text, STYLE_REWARD_ITEM);

    public static IPromise ShowMultichestCounterHint(SceneItem origin, string title, string text) =>
        ShowText<HintCounterView>(origin, title, text, STYLE_MULTICHEST_COUNTER);

    public static IPromise ShowRecommendedMightHint(SceneItem origin, string title, string text) =>
        ShowText<HintRecommendMightView>(origin, title, text, STYLE_RECOMMEND_MIGHT);

    /// <summary>Says what a resource is good for, and how much of it the player has.</summary>
    public static IPromise ShowResourceHint(SceneItem origin, ResourceType resourceType)
    {
        // The amounts are read once, when the tooltip opens, and become part of the text; a later
        // change of the balance doesn't reach a tooltip that is already open.
        var resources = UserResourceModule.instance;
        // The whole key is lowercased, so a resource printed as Abc asks for
        // #resource_hint_descr_abc. The invariant culture keeps keys the same on devices whose
        // language lowercases letters differently, as Turkish does with I. The maximum is passed
        // as a function, so it is computed only if WithAmounts calls it.
        var description = HintContents.WithAmounts(
            Localization.Localize($"#resource_hint_descr_{resourceType}".ToLowerInvariant()),
            resources.GetCurrentResourceString(resourceType, full: true),
            () => UserResourcesUtil.GetResourceString(resourceType, resources.GetMaxResourceCount(resourceType), full: false));
        return ShowRewardItemHint(origin, Localization.Localize($"#resource_hint_title_{resourceType}".ToLowerInvariant()), description);
    }

    public static IPromise ShowRewardViewHint(SceneItem origin, IReadOnlyList<IReward> rewards, string title) =>
        ShowHint<HintRewardsView, HintRewardsModel>(origin, new(rewards, title), STYLE_REWARDS);

    /// <summary>
    /// Same view and model as ShowRewardViewHint; only the style tells the two apart.
    /// </summary>
    public static IPromise ShowRewardProgressViewHint(SceneItem origin, IReadOnlyList<IReward> rewards, string title) =>
        ShowHint<HintRewardsView, HintRewardsModel>(origin, new(rewards, title), STYLE_REWARD_PROGRESS);

    public static IPromise ShowMightHint(SceneItem origin, string title, string text, bool isFoiled) =>
        ShowHint<HintMightView, HintMightModel>(origin, new(title, text, isFoiled), STYLE_MIGHT);

    /// <summary>
    /// Borrows the reward item model and the style of the skill tooltip in the monster window, so
    /// changes to either also affect this tooltip.
    /// </summary>
    public static IPromise ShowPromoteBarHint(SceneItem origin, string title, string text, bool isFoiled) =>
        ShowHint<HintPromoteBarView, HintRewardItemModel>(origin, new(title, text, isFoiled), STYLE_SKILL_MONSTER_INFO);

    public static IPromise ShowSkillInfoHint(SceneItem origin, string title, string text, bool isFoiled) =>
        ShowHint<HintSkillInfoView, HintSkillInfoModel>(origin, new(title, text, isFoiled), STYLE_FIGHT);

    /// <summary>
    /// Takes the same model as ShowSkillInfoHint but another view and style, so a new field in
    /// HintSkillInfoModel concerns both views.
    /// </summary>
    public static IPromise ShowSkillInfoMonsterWindowHint(SceneItem origin, string title, string text, bool isFoiled) =>
        ShowHint<HintSkillInfoMonsterWindowView, HintSkillInfoModel>(origin, new(title, text, isFoiled), STYLE_SKILL_MONSTER_INFO);

    public static IPromise ShowMonsterAllStatsHint(SceneItem origin, MonsterData monster) =>
        ShowHint<HintMonsterAllStatsView, HintMonsterStatsModel>(origin, new(monster), STYLE_MONSTER_STATS);

    /// <summary>
    /// Differs from the overload above only in the model's constructor: here the model is built
    /// from a unit instead of the monster's data.
    /// </summary>
    public static IPromise ShowMonsterAllStatsHint(SceneItem origin, IFieldUnit unit) =>
        ShowHint<HintMonsterAllStatsView, HintMonsterStatsModel>(origin, new(unit), STYLE_MONSTER_STATS);

    public static IPromise ShowMonsterOneStatHint(SceneItem origin, MonsterData monster, StatType stat) =>
        ShowHint<HintOneStatView, Widgets.HintOneStatModel>(origin, new(monster, stat), STYLE_ONE_STAT_MONSTER_INFO);

    /// <summary>With the synergy's members; needs a running match.</summary>
    public static IPromise ShowBattleSynergyViewHint(SceneItem origin, SynergyExportData synergy) =>
        ShowHint<HintBattleSynergyView, SynergyExportData>(origin, synergy, STYLE_SYNERGY);

    public static IPromise ShowBattleWarlordSynergyViewHint(SceneItem origin, WarlordSynergyData warlordSynergy) =>
        ShowHint<HintBattleWarlordSynergyViewOld, WarlordSynergyData>(origin, warlordSynergy, STYLE_SYNERGY);

    /// <summary>
    /// Takes the same data and style as the battle version; the view alone makes the difference.
    /// </summary>
    public static IPromise ShowInfoSynergyViewHint(SceneItem origin, SynergyExportData synergy) =>
        ShowHint<HintSynergyView, SynergyExportData>(origin, synergy, STYLE_SYNERGY);

    public static IPromise ShowCompletedBarInfoSynergyViewHint(SceneItem origin, SynergyExportData synergy) =>
        ShowHint<HintCompletedWindowSynergyView, Widgets.HintCompletedWindowSynergyModel>(origin, new(synergy), STYLE_SYNERGY);

    public static IPromise ShowCompletedWindowMonsterInfoViewHint(SceneItem origin, MonsterData monster) =>
        ShowHint<HintCompletedWindowMonsterInfoView, Widgets.HintCompletedWindowMonsterInfoModel>(origin, new(monster), STYLE_SYNERGY);

    /// <summary>
    /// The participant is the model itself, with no wrapper. The type argument is the interface,
    /// which satisfies the class constraint.
    /// </summary>
    public static IPromise ShowPlayerInfoHint(SceneItem origin, IParticipant participant) =>
        ShowHint<HintInfoUserFightView, IParticipant>(origin, participant, STYLE_PLAYER_INFO);

    /// <summary>
    /// TView must derive from HintTitleTextView, because that is what guarantees that it accepts
    /// the HintTitleTextModel built here.
    /// </summary>
    private static IPromise ShowText<TView>(SceneItem origin, string title, string text, string styleName)
        where TView : HintTitleTextView => ShowHint<TView, Widgets.HintTitleTextModel>(origin, new(title, text), styleName);
}
