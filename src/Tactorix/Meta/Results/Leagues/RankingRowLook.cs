/*
 * Turns a ranking entry into finished texts, sprite names and colours, so that a row only has to
 * assign them. Of returns the look kept for an entry and builds it on first use, while Prepare
 * replaces it. Both rely on Make, which takes the player's own entry from local modules and other
 * entries from their fields; either way Describe fills in the look.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using Tactorix.Battle.Data.Warlords;
using Tactorix.Config.Texts;
using Tactorix.Net.Players;
using Tactorix.Player.Army;
using Tactorix.Player.Identity;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Meta.Results.Leagues;

/// <summary>All that a row of a ranking shows, ready to be assigned.</summary>
internal sealed record RankingRowLook(
    bool IsMe, string Place, string Name, string Flag, string Portrait,
    Color Ground, string Might, string Fame, ILeague? League, string LeagueName)
{
    /// <summary>
    /// Keyed by the entry itself and held weakly, so a look can go with its entry and needs no
    /// clearing.
    /// </summary>
    private static readonly ConditionalWeakTable<OnlinePlayerRankingData, RankingRowLook> Made = [];

    /// <summary>As last prepared.</summary>
    public static RankingRowLook Of(OnlinePlayerRankingData row) => Made.GetValue(row, Make);

    /// <summary>Describes the row afresh, so that scrolling builds no texts. The player and the language may have changed.</summary>
    public static void Prepare(OnlinePlayerRankingData row) => Made.AddOrUpdate(row, Make(row));

    public static RankingRowLook OfLocalPlayer(string place)
    {
        var (names, leagues) = (NameModule.instance, LeagueModule.instance);
        var fame = PlayerInfoModule.GetMyProfileData().result.pvp_player.fame;
        return Describe(
            true, place, names.PlayerName, names.Country, names.AvatarId,
            UserArmyModule.instance.GetNoFoilMight(), fame, leagues.GetCurrentLeague());
    }

    private static RankingRowLook Make(OnlinePlayerRankingData row)
    {
        var place = row.position < 0 ? Localization.Localize("#rankings_no_place") : Text(row.position);
        // An entry without a subject counts as the player's own. Only its place is used then;
        // fame, might and league come from local data.
        if (row.subject is not { } player || player.profile_id == NameModule.MyProfileId)
            return OfLocalPlayer(place);
        // If no league is found for the one named in the entry, the fame decides.
        var league = LeagueDataHelper.GetLeague(row.data.league) ?? LeagueDataHelper.GetLeagueByFame(row.data.fame);
        return Describe(
            false, place, player.name_bit.playerName, player.name_bit.country,
            player.name_bit.currentAvatar, player.maxArmyPower, row.data.fame, league);
    }

    private static RankingRowLook Describe(
        bool isMe, string place, string name, string country, string avatar, int might, int fame, ILeague? league)
    {
        var warlord = WarlordsDataHelper.GetWarlordById(avatar); // the default one for a host that this client doesn't know
        // Without a live flag atlas the flag is an empty text, and without a live colour
        // controller the ground is white; the look keeps these until it is prepared again.
        return new(
            isMe, place, name, Ui.Framework.Atlases.Flag.instance.Live()?.GetFlagSprite(country) ?? "",
            warlord.TryGetPortraitImage(), RarityColorsController.Instance.Live()?.GetMonsterColor(warlord.Rarity) ?? Color.White,
            Text(might), Text(fame), league, league?.GetDescription() ?? "");
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
