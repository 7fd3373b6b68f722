/*
 * Feeds the lobby's first place from the local profile, reading name, country and warlord from
 * NameModule at each call. Asking for the warlord's health throws, so callers must limit
 * themselves to the other data.
 */
using Tactorix.Config.Pve;
using Tactorix.Match;
using Tactorix.Player.Identity;

namespace Tactorix.Battle.Screens.Lobby;

/// <summary>The local player, as participant data before the match exists.</summary>
public sealed class LocalParticipantInfo : IParticipantInfo
{
    public string GetName() => NameModule.instance.PlayerName;

    public IBattleWarlordData GetWarlordStaticData() => BattleWarlordsDataHelper.GetBattleWarlordById(NameModule.instance.AvatarId);

    public int GetMaxWarlordHealth() => throw new NotImplementedException("Only a match knows the health of its warlords");

    public string GetCountry() => NameModule.instance.Country;

    public int GetMatchNum() => 0;
}
