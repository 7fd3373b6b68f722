using System.Text.RegularExpressions;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Currencies;
using Tactorix.Journey;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Quests;
using Tactorix.Player;
using Tactorix.Player.Army;
using Tactorix.Player.Wallet;

namespace Tactorix.Tools.Monkeys;

/// <summary>What the player owns and what the hub shows, a line for each thing. A new start of the game must not change it.</summary>
internal static partial class PlayerReport
{
    public static List<string> Write() =>
    [
        .. Enum.GetValues<ResourceType>().Select(type => $"{type}: {UserResourceModule.instance.GetResourceCount(type)}"),
        // Rounded: the last digits of the health depend on the order in which the equipment was put on.
        .. UserArmyModule.instance.GetCollection().Select(friend =>
            $"{friend}, level {friend.promote_num}, might {friend.GetMight()}, health {friend.GetFullStatValue(StatType.Health):0}, "
            + $"wears {string.Join(' ', friend.AppliedItems.Order())}"),
        .. Enum.GetValues<QuestMetatype>().SelectMany(Locator.Require<IQuestModule>().GetActiveQuestsByMetatype).Select(quest =>
            $"quest {quest.Id}: {quest.Progress} of {quest.TargetValue}, completed: {quest.IsCompleted}, collected: {quest.IsCollected}"),
        $"league {Locator.Require<ILeagueModule>().CurLeagueNum}, campaign {Locator.Require<IJourneyModule>().CurrentCell}",
        .. Shown(),
    ];

    private static IEnumerable<string> Shown()
    {
        var widgets = new List<Widget>();
        MainWindow.instance.GetAllInChildren(widgets, inactive: false);
        return widgets.Where(widget => widget.Enabled).Select(widget => $"{ServedGame.PathOf(widget.Owner)}: {widget switch
        {
            LabelWidget label => Times().Replace(label.Text, "…"),
            SpriteWidget sprite => sprite.SpriteName,
            _ => "",
        }}").Where(line => !ChangesWithTime().IsMatch(line));
    }

    /// <summary>
    /// Effects come and go; cards, gifts for playing and the campaign's helpings get ready; the starter pack's hours pass; who returns
    /// after days gets other daily gifts; and the shop announces anew that ten friends can be invited at once.
    /// </summary>
    [GeneratedRegex("/(Effects|Cards|DailyBonus|IdleRewards|JettyTitle/(Badge|Chest)|StallTitle/Badge|Shop/Badge|StarterPack/Label)[/:]")]
    private static partial Regex ChangesWithTime();

    [GeneratedRegex(@"\d+:\d\d(:\d\d)?")]
    private static partial Regex Times();
}
