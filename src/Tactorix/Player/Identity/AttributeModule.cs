using Tactorix.Battle.Data.Monsters;
using Tactorix.Net;
using Tactorix.Player.Army;
using Tactorix.Player.SaveBits;

namespace Tactorix.Player.Identity;

/// <summary>What the player has seen already, so that screens mark only what is new.</summary>
public sealed class AttributeModule : PlayerModule<AttributeModule>
{
    private readonly AttributeBit _attributeBit = new();
    private readonly List<int> _shownMonstersForSendToServer = [];

    /// <summary>When the player was last asked for a rating.</summary>
    public DateTime RateWindowLastShownTime => _attributeBit.rateWindowLastShownTime;

    public CloseWindowState LastWindowCloseState => _attributeBit.closeWindowState;

    /// <summary>The counter of the chests' chance.</summary>
    public int ChestRandomCount
    {
        get => _attributeBit.chestRandomCount;
        set
        {
            if (value == _attributeBit.chestRandomCount)
                return;
            _attributeBit.chestRandomCount = value;
            Send(UpdateActionType.SetChestRandomCount, "chest_count", value);
        }
    }

    // The profile keeps nothing of guilds, so these are always those of a player without one.
    public static bool inGuild => false;

    public static int LastSeenGuildLevel => 0;

    public static DateTime quitGuildTime => DateTimeModule.now;

    public static void SetLastSeenGuildState()
    {
    }

    public bool IsAvatarSeen(string avatarId) => _attributeBit.avatarSeen.Contains(avatarId);

    public bool IsArenaSeen(string arenaId) => _attributeBit.arenasSeen.Contains(arenaId);

    public bool MonstersInfoShown(int monsterId) => _attributeBit.monstersInfoShown.Contains(monsterId);

    public void SetAvatarsSeen(IReadOnlyCollection<string> avatars)
    {
        _attributeBit.avatarSeen.UnionWith(avatars);
        Send(UpdateActionType.AddAvatarSeen, "avatar_list", avatars);
    }

    public void SetArenasSeen(IReadOnlyCollection<string> arenas)
    {
        _attributeBit.arenasSeen.UnionWith(arenas);
        Send(UpdateActionType.AddArenasSeen, "arena_list", arenas);
    }

    public void SetRateWindowShown(DateTime closeTime)
    {
        _attributeBit.rateWindowLastShownTime = closeTime;
        Send(UpdateActionType.SetRateWindowLastShownTime, "datetime", closeTime);
    }

    public void SetCloseWindowState(CloseWindowState windowState)
    {
        if (windowState == _attributeBit.closeWindowState)
            return;
        _attributeBit.closeWindowState = windowState;
        Send(UpdateActionType.SetCloseWindowState, "state", windowState);
    }

    /// <summary>Marks the monster as seen. All monsters of one frame are sent together.</summary>
    public void SetMonsterShown(int monsterId)
    {
        if (!_attributeBit.monstersInfoShown.Add(monsterId))
            return;
        _shownMonstersForSendToServer.Add(monsterId);
        if (_shownMonstersForSendToServer.Count == 1)
            Initializer.WaitForOneFrame(SendShownMonsters);
    }

    /// <summary>Whether the monster can be promoted and the player hasn't looked at it since.</summary>
    public bool ShowNewPimpOnMonster(MonsterData monster) =>
        !MonstersInfoShown(monster.monsterId) && monster.Unlocked && UserArmyModule.instance.IsAvailableToPromote(monster);

    public static bool ShowNewPimpOnMonsterReward(int monsterId) => !UserArmyModule.instance.HasInCollection(monsterId);

    /// <summary>Whether any monster is new.</summary>
    public bool MetaNewPimpIsActive() => UserArmyModule.instance.GetMonstersForShowInMeta().Exists(ShowNewPimpOnMonster);

    protected override void Init() => _attributeBit.Load();

    private void SendShownMonsters()
    {
        Send(UpdateActionType.AddMonstersInfoShown, "monster_list", _shownMonstersForSendToServer);
        _shownMonstersForSendToServer.Clear();
    }
}
