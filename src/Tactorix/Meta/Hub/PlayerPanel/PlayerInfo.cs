using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Warlords;
using Tactorix.Config.Texts;
using Tactorix.Config.Unlocks;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Results;
using Tactorix.Meta.Tutorial;
using Tactorix.Player;
using Tactorix.Player.Identity;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Meta.Hub.PlayerPanel;

/// <summary>The values in the player's panel, for both toolkits.</summary>
internal static class PlayerInfo
{
    private const float LeastFill = 0.1f, MostFill = 0.9f, LeastStep = 0.01f;

    /// <summary>The player has played a Ranked match, or has been shown enough of the way there.</summary>
    public static bool SeenThatRankedUnlocked => GameModeUtils.CurrentRankedGamesPlayed > 0
        || Locator.GetService<IModeDataHelper>()?.GetModeDataByTypeLast(ModeType.Ranked, ignoreLock: true)?.LockData
            .Any(condition => condition.IsUnlocked(GameModeUtils.LastSeenRankedUnlockStep)) == true;

    /// <summary>Null until the Ranked mode has been seen.</summary>
    public static ILeague? League => SeenThatRankedUnlocked ? LeagueDataHelper.GetLeague(LeagueModule.instance.CurLeagueNum) : null;

    public static string LeagueText =>
        Localization.Localize(
            SeenThatRankedUnlocked ? LeagueModule.GetLocalizedLeague(LeagueModule.instance.CurLeagueNum) : "#player_info_no_rank");

    /// <summary>Null until the campaign is open.</summary>
    public static IRankModule? Rank =>
        PveActivityServerDataController.instance.FeatureIsUnlocked(FeatureUnlockData.JOURNEY_FEATURE_ID)
            ? Locator.GetService<IRankModule>()
            : null;

    public static Color AvatarColor
    {
        get
        {
            var id = NameModule.instance.AvatarId;
            var warlord = id.Length == 0 ? WarlordsDataHelper.GetDefaultWarlord() : WarlordsDataHelper.GetWarlordById(id);
            return RarityColorsController.Instance.Live()?.GetMonsterColor(warlord.Rarity) ?? Color.White;
        }
    }

    public static bool HasNewItems(ICustomizationModule module) => TutorialUtils.IsMainTutorialCompleted()
        && (module.GetNewItems(CustomizationType.Arena).Count > 0 || module.GetNewItems(CustomizationType.Warlord).Count > 0);

    /// <summary>Moves a rank bar, which begins again from empty after a new rank. Returns the tween, if it takes one.</summary>
    public static Tween? SetRankProgress(float fill, Action<float> setFill, float progress, bool animated, float seconds, Curve curve)
    {
        var target = Math.Clamp(progress, LeastFill, MostFill);
        if (!animated)
        {
            setFill(target);
            return null;
        }
        if (MathF.Abs(target - fill) < LeastStep)
            return null;
        var from = target < fill ? 0 : fill;
        setFill(from);
        return Tween.Float(() => from, setFill, target, seconds).SetEase(curve);
    }
}
