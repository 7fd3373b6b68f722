/*
 * Checks how the best army is put on the board and when the button that does it lights up. The
 * constructor stores the monster and synergy tables first, because the cases create their monsters
 * from them. Each case gives board and hand as text, which Monsters turns into objects and Handler
 * wraps in a BestUnitsHandler over a stubbed participant and mode. The filling cases write the
 * result back to text with Name and compare it, while the button cases poll through IsLit.
 */
using System.Globalization;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Autofill;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match;
using Tactorix.Serialization.Tables;
using Tactorix.Ui.Effects.Texts;

namespace Tactorix.Tests.Battle;

/// <summary>
/// Monsters are written as "3:2", monster 3 at grade 2, which is worth 200; grade 1 is worth 100. The odd ones are elves, and two elves
/// double their might.
/// </summary>
public sealed class BestArmyTests : FightTest
{
    public BestArmyTests()
    {
        // Gives eight rows, monsters 1 to 4 at grades 1 and 2. Odd ids are elves and even ids
        // gnomes, and only monster 4 has attack range 1, so it is the one melee monster in the
        // cases below.
        ReadTables(
            [.. Enumerable.Range(1, 4).SelectMany(id => Enumerable.Range(1, 2).Select(stars =>
                Monster(id, ("stars", $"{stars}"), ("race", id % 2 == 1 ? "elf" : "gnome"), ("attack_range", id == 4 ? "1" : "3"))))],
            []);
        Store("Synergy", Rows.Of<SynergyConfigData>(new
        {
            uid = "race:elf", activate_rules = "2-9", might_multipliers = "100", might_multipliers_filter = "RACE:elf",
        }));
        // Created only for its effect, and after the row above is stored, since it reads the table
        // while it is constructed.
        _ = new SynergyDataHelper(read_xml: true);
    }

    /// <summary>
    /// The two cases with 1:1 on the board and 2:2 in the hand differ only in pressed: with one
    /// slot taken, the stronger monster replaces the weaker one (200 against 100) only when the
    /// button was pressed. An equal one, 100 against 100, is not exchanged even then.
    /// </summary>
    [Theory]
    [InlineData("", "1:1 2:2 3:2", 3, false, "(2,0) 2:2, (2,1) 3:2, (2,2) 1:1", "")] // the strongest first
    [InlineData("", "4:1 1:1", 2, false, "(3,0) 4:1, (2,0) 1:1", "")] // melee monsters go to the front
    [InlineData("1:1", "1:1 2:1", 3, false, "(0,0) 1:1, (2,0) 2:1", "1:1")] // the copy waits for its merge
    [InlineData("1:1", "2:2", 1, false, "(0,0) 1:1", "2:2")]
    [InlineData("1:1", "2:2", 1, true, "(0,0) 2:2", "1:1")]
    [InlineData("1:1", "2:1", 1, true, "(0,0) 1:1", "2:1")] // no better
    public void The_board_is_filled(string board, string hand, int slots, bool pressed, string newBoard, string newHand)
    {
        var handler = Handler(board, hand, slots, SynergyType.No);

        handler.AutoFillField(pressed, null);

        // The army is joined in its own order, so the expected text also fixes the order in which
        // monsters are placed. The hand is sorted by key first, so only its slots matter.
        Assert.Equal(
            newBoard, string.Join(", ", handler.CurrentArmy.Select(entry => $"({entry.Key.x},{entry.Key.y}) {Name(entry.Value)}")));
        Assert.Equal(newHand, string.Join(' ', handler.CurrentHand.OrderBy(entry => entry.Key).Select(entry => Name(entry.Value))));
    }

    [Fact]
    public void Filling_the_board_from_an_empty_hand_shows_a_message()
    {
        // Registered before the handler runs, because the message is looked for in this object
        // afterwards.
        var texts = new FlyTexts();
        Locator.Register<IFlyTexts>(texts);

        Handler("1:1", "", 2, SynergyType.No).AutoFillField(true, null);

        Assert.Equal("#army_in_hand_is_empty", texts.Shown);
    }

    /// <summary>
    /// No single exchange improves this board: it is worth 200 + 200 = 400, and 3:2 in place of one
    /// monster gives 400 again. Both elves together are worth 100 + 200 = 300, doubled 600, so only
    /// a method that tries them as a pair finds the better army.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("best_synergies", true)]
    [InlineData("most_synergies", true)]
    [InlineData("try_all_2", true)]
    [InlineData("try_all_1", false)] // there are more slots
    [InlineData("try_every", false)] // only as many as its share
    public void Synergies_make_an_army_better(string method, bool found)
    {
        var handler = Handler("2:2 4:2", "1:1 3:2", 2, SynergyType.OnDesk, method);

        Assert.Equal(found, IsLit(handler));
    }

    [Theory]
    [InlineData("1:1", "1:1", 2, false)] // the copy waits for its merge, whatever the button is told
    [InlineData("1:1", "2:1", 2, true)]
    [InlineData("1:1", "2:1", 1, false)]
    [InlineData("1:1", "2:2", 1, true)]
    public void The_button_is_lit_while_it_can_do_something(string board, string hand, int slots, bool lit) =>
        Assert.Equal(lit, IsLit(Handler(board, hand, slots, SynergyType.No)));

    /// <summary>
    /// Both slots are taken by monsters worth 100, and 2:1 in the hand is worth no more, so the
    /// button starts dark. The two bought monsters are worth 200 each, and the same handler has to
    /// notice them.
    /// </summary>
    [Fact]
    public void The_button_notices_a_purchase()
    {
        // Built here and kept, so that the test can add monsters to the very dictionary the
        // participant hands out. The overload that takes text would build one out of reach.
        var hand = Monsters("2:1").Index().ToDictionary(entry => entry.Index, entry => entry.Item);
        var handler = Handler(Monsters("1:1 3:1"), hand, 2, SynergyType.OnDesk);
        Assert.False(IsLit(handler));

        hand[1] = Monsters("4:2")[0];
        hand[2] = Monsters("2:2")[0];

        Assert.True(IsLit(handler));
    }

    /// <summary>
    /// Plays the part of the frame loop: null means undecided, so it asks again until it can return
    /// a settled true or false.
    /// </summary>
    private static bool IsLit(BestUnitsHandler handler)
    {
        bool? isLit;
        do
            isLit = handler.ShouldUpdateHighlight();
        while (isLit == null); // the search continues in the next frame
        return isLit.Value;
    }

    private static BestUnitsHandler Handler(string board, string hand, int slots, SynergyType synergies, params string[] methods) =>
        Handler(Monsters(board), Monsters(hand).Index().ToDictionary(entry => entry.Index, entry => entry.Item), slots, synergies, methods);

    /// <summary>
    /// The army stands in column 0, one row per monster, which is why untouched monsters show up as
    /// (0,0) in the expected boards. The army's might is summed once, here, from the single
    /// monsters and without synergies.
    /// </summary>
    private static BestUnitsHandler Handler(
        List<IHandMonster> army, Dictionary<int, IHandMonster> hand, int slots, SynergyType synergies, params string[] methods)
    {
        var participant = Stub.Of<IParticipant>(
            ("GetArmy", army.Index().ToDictionary(entry => new BattlePosition(0, entry.Index), entry => entry.Item)),
            ("GetHand", hand),
            ("GetArmyMight", army.Sum(monster => monster.GetBattleMight())),
            ("CurrentSlotsCount", slots));
        var mode = Stub.Of<IModeDataProvider>(("GetSynergyToUse", synergies), ("HandSize", 8));
        return new(Stub.Of<IPlayerParticipantController>(), participant, mode, methods);
    }

    /// <summary>
    /// Removing empty entries makes an empty text an empty list instead of a failed parse. "1:1
    /// 3:2" becomes monster 1 at grade 1 and monster 3 at grade 2.
    /// </summary>
    private static List<IHandMonster> Monsters(string names) =>
    [
        .. names.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => name.Split(':')).Select(name => new HandMonster(
            MonsterDataUtils.CreateMonster(Number(name[0]), Number(name[1]), 1, false), "m")),
    ];

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// The reverse of Monsters, so results compare with the notation of the cases.
    /// </summary>
    private static string Name(IHandMonster monster) => $"{monster.monsterId}:{monster.GetGrade()}";

    /// <summary>
    /// Keeps the last text only. Both overloads write to the same property, so a case need not know
    /// which one was called.
    /// </summary>
    private sealed class FlyTexts : IFlyTexts
    {
        public string Shown { get; private set; } = "";

        public void MakeFlyingText(SceneNode parent, string text, int customDepthModifier, string iconName) => Shown = text;

        public void MakeFlyingText(string text) => Shown = text;
    }
}
