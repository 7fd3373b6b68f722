/*
 * Plays one player against a server process of its own, in two sessions. The first makes the
 * changes, settles and keeps the client's records as JSON; the second reads what the profile then
 * holds and compares it bit by bit. The modules and the profile are reached through static
 * instances, so the helpers act on whichever session is open.
 */
using System.Reflection;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Currencies;
using Tactorix.Config.Unlocks;
using Tactorix.Desktop.Players;
using Tactorix.Foundation.Util;
using Tactorix.Meta.Heroes;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Player.Army;
using Tactorix.Player.Identity;
using Tactorix.Player.Items;
using Tactorix.Player.SaveBits;
using Tactorix.Player.Wallet;

namespace Tactorix.Desktop.Tests;

/// <summary>The client changes its own copy of the player and tells the server, which changes the other one: both must come to the same.</summary>
public sealed class AgreementTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("tactorix-agreement").FullName;
    private readonly ServerProcess _server;

    public AgreementTests() => _server = new("--data", Path.Combine(_folder, "server"), "--content", BuiltContent.Folder);

    private static ProfileHandler Profile => ProfileHandler.Instance;

    public void Dispose()
    {
        // The server goes first, since its data lie in the folder that is deleted next.
        _server.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void Client_and_server_come_to_the_same()
    {
        Dictionary<string, string> own;
        using (var player = Visit())
        {
            Change();
            player.Settle();
            // Kept as text while the first session is open, so the next visit can't alter what is
            // expected.
            own = Bits();
        }
        // Bits finds the records by reflection; if it found none, the loop below would compare
        // nothing and pass.
        Assert.True(own.Count >= 7, string.Join(' ', own.Keys));
        Assert.Contains("\"promote_num\":2", own["ArmyBit"]);
        // The stored text goes through Write first, so both sides come from the same serializer
        // and mere differences in layout don't count. The name stands in both tuples so that a
        // failure tells which bit differs.
        using (Visit())
            foreach (var (name, expected) in own)
                Assert.Equal((name, expected), (name, Write(name, Profile.GetSaveBit(name))));
    }

    private static void Change()
    {
        NameModule.instance.ChangeName("Marmalade");
        NameModule.instance.ChangeCountry("NL");
        NameModule.instance.ChangeLanguage("Russian");
        EnvironmentModule.instance.SetLicenseConfirmed(3);
        EnvironmentModule.instance.InitAndroidGaidAccount("gaid");
        EnvironmentModule.instance.InitAppsflyerAccount("flyer");
        EnvironmentModule.instance.UpdateAppsflyerAccountData("from a friend");
        AttributeModule.instance.SetMonsterShown(3);
        AttributeModule.instance.SetAvatarsSeen(["brockwyn"]);
        AttributeModule.instance.SetRateWindowShown(new(2026, 3, 4, 5, 6, 7));
        AttributeModule.instance.ChestRandomCount = 4;
        PveActivityServerDataController.instance.UnlockFeature(FeatureUnlockData.FeatureType.journey);

        Send(UpdateActionType.BuyInternalLot, action =>
        {
            UserResourceModule.instance.ChangeResource(ResourceType.gold, 100_000, action);
            UserResourceModule.instance.SpendResource(ResourceType.gems, 30, action);
            ItemModule.instance.AddConsumable("scroll_uncommon", 4, action);
        });
        Send(UpdateActionType.UseItem, action => ItemModule.instance.SpendConsumable("scroll_common", 2, action));

        var monsters = MonsterDataHelper.AvailableMonsters.Take(3).Select(monster => monster.monsterId).ToList();
        Send(UpdateActionType.BuyInternalLot, action => UserArmyModule.instance.AddToCollection([.. monsters.Select(id => MonsterDataUtils.CreateMonster(id, 1, 1, 500, useFoil: true))], action));
        // The monsters must be in the collection and enabled before one is promoted. The result is
        // asserted because a refused promotion would leave both sides equal without testing
        // anything.
        UserArmyModule.instance.EnableToPromote(monsters);
        Assert.True(UserArmyModule.instance.Promote(UserArmyModule.instance.GetMonster(monsters[0])!));
    }

    /// <summary>
    /// Changes made in one call share one action, as the gold, gems and scrolls above do, and
    /// FinishAction comes only after all of them are recorded in it.
    /// </summary>
    private static void Send(UpdateActionType type, Action<ProfileUpdateData> change)
    {
        var action = Profile.InitAction(type);
        change(action);
        Profile.FinishAction(action);
    }

    /// <summary>
    /// Both visits use the same client folder and server, since the second must meet the player
    /// whom the first one changed.
    /// </summary>
    private ScriptedPlayer Visit() => new(_server.Find, BuiltContent.Folder, Path.Combine(_folder, "client"));

    /// <summary>The client's own records, wherever its modules keep them.</summary>
    private static Dictionary<string, string> Bits() => typeof(PlayerServices).Assembly.GetTypes()
        .Where(type => type.BaseType is { IsGenericType: true } parent && parent.GetGenericTypeDefinition() == typeof(PlayerModule<>))
        .Select(type => type.BaseType!.GetField("_instance", BindingFlags.Static | BindingFlags.NonPublic)!.GetValue(null))
        .Where(module => module != null)
        .SelectMany(module => module!.GetType().GetFields(BindingFlags.Instance | BindingFlags.NonPublic).Select(field => field.GetValue(module)))
        .OfType<UserDataSaveBit>()
        .ToDictionary(bit => bit.name, MyUtil.ObjectToJsonString);

    /// <summary>
    /// Loads the stored text into a fresh bit and writes it out again. The class is looked up by
    /// the bit's name in the namespace of UserDataSaveBit, so the two names must match and the
    /// class needs a constructor without parameters; for an unknown name CreateInstance throws.
    /// </summary>
    private static string Write(string name, string stored)
    {
        var bit = (UserDataSaveBit)Activator.CreateInstance(typeof(UserDataSaveBit).Assembly.GetType($"{typeof(UserDataSaveBit).Namespace}.{name}")!)!;
        bit.LoadFromString(stored);
        return MyUtil.ObjectToJsonString(bit);
    }
}
