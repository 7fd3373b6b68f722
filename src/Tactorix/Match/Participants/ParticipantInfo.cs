/*
 * Holds a player's name, country, avatar and match number, and answers from them without changing
 * them. The warlord is looked up once, on construction, so a new profile needs a new object, which
 * ServerParticipant creates with each profile report.
 */
using Tactorix.Config.Pve;
using Tactorix.Config.Texts;
using Tactorix.Player.SaveBits;

namespace Tactorix.Match.Participants;

/// <summary>A participant's profile as it came with the match.</summary>
public sealed class ParticipantInfo : IParticipantInfo
{
    private readonly NameBit _nameBit;
    private readonly int _matchNum;
    private readonly IBattleWarlordData _warlordData;
    private readonly IModeDataProvider _modeDataProvider;

    public ParticipantInfo(NameBit? curData, int matchNum, IModeDataProvider modeDataProvider)
    {
        if (curData == null)
            Log.Error("ParticipantInfo is null");
        // A missing profile is logged and replaced by a default one, so the getters need no null
        // checks.
        _nameBit = curData ?? new();
        _matchNum = matchNum;
        _modeDataProvider = modeDataProvider;
        _warlordData = BattleWarlordsDataHelper.GetBattleWarlordById(_nameBit.currentAvatar);
    }

    /// <summary>
    /// A '#' anywhere in the name marks it as text to localize; other names are shown as they are.
    /// </summary>
    public string GetName() => _nameBit.playerName.Contains('#') ? Localization.Localize(_nameBit.playerName) : _nameBit.playerName;

    public IBattleWarlordData GetWarlordStaticData() => _warlordData;

    public int GetMaxWarlordHealth() => _modeDataProvider.GetWarlordStartHp();

    public string GetCountry() => _nameBit.country;

    public int GetMatchNum() => _matchNum;
}
