using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Hub.Home;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Player.Army;
using Tactorix.Player.Leagues;
using static Tactorix.Config.Unlocks.FeatureUnlockData;

namespace Tactorix.Tools.Harness;

/// <summary>Short ways to a later state of the player. A feature adds its own in a file beside its tour.</summary>
internal static class Shortcuts
{
    /// <summary>Makes one update action.</summary>
    public static void Change(this ServedGame game, UpdateActionType type, Action<ProfileUpdateData> fill)
    {
        Change(type, fill);
        game.Settle();
    }

    /// <inheritdoc cref="Change(ServedGame, UpdateActionType, Action{ProfileUpdateData})"/>
    public static void Change(UpdateActionType type, Action<ProfileUpdateData> fill)
    {
        var action = ProfileHandler.Instance.InitAction(type);
        fill(action);
        ProfileHandler.Instance.FinishAction(action);
    }

    /// <summary>Gives a reward as the tables write it: ("resource", "gold", 500).</summary>
    public static void Grant(this ServedGame game, string type, string id, int count) =>
        game.Change(UpdateActionType.UseItem, action => RewardFactory.CreateReward(type, id, count).ApplyReward(action));

    /// <summary>Has what is open from the beginning announced, so that it doesn't come between other pop-ups.</summary>
    public static void HearOfOpenFeatures(this ServedGame game)
    {
        PveActivityServerDataController.instance.UnlockFeature(FeatureType.journey);
        LeagueModule.instance.UnlockMode(ModeType.Ranked);
        game.Settle();
    }

    /// <summary>Makes all friends the player's; on the hub they begin to arrive.</summary>
    public static void MeetAllFriends(this ServedGame game)
    {
        var army = UserArmyModule.instance;
        army.EnableToPromote([.. MonsterDataHelper.AvailableMonsters
            .Where(monster => !army.IsAvailableToPromote(monster))
            .Select(monster => monster.monsterId)]);
        MainWindow.instance.TrySpawnMonstersAndCheckAnimatedButtons();
        game.Settle();
    }

    /// <summary>Puts the player at the beginning of a league, with its rewards already claimed, and restarts the game.</summary>
    public static void ReachLeague(this ServedGame game, int league)
    {
        var fame = Enumerable.Range(0, int.MaxValue)
            .First(fame => LeagueDataHelper.GetLeagueByFame(fame) == LeagueDataHelper.GetLeague(league));
        game.ReachFame(fame, hasPlayed: false);
    }

    /// <summary>
    /// Gives the player so much fame in the running season, with all league rewards already claimed, and restarts the game.
    /// </summary>
    /// <param name="hasPlayed">Whether the season's end will pay the player.</param>
    public static void ReachFame(this ServedGame game, int fame, bool hasPlayed = true)
    {
        var league = LeagueDataHelper.GetLeagueByFame(fame)!.GetId();
        game.EditProfile(profile =>
        {
            var (pvp, player) = (profile.Pvp, profile.Pvp.player);
            player.fame = fame;
            pvp.max_league = pvp.max_league_ever = player.league = player.last_rewarded_league = player.new_rewarded_league = league;
            pvp.cur_season_participation |= hasPlayed;
        });
    }
}
