/*
 * Checks which units MergeUtils marks as close to merging, and which offers it marks for a
 * synergy. Offer tells the side what is on the board, in the hand and in the shop, after which
 * Hints plays one refresh for a single owner and names what is left in _effects. That dictionary
 * outlives a refresh, so a second call to Hints in the same test meets the effects of the first.
 * The stubbed effect manager hands out named scene items and writes the ones it gets back into
 * _returned, which lets a test tell a returned effect from one that was merely forgotten.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Hints;
using Tactorix.Match.Shop;
using Tactorix.Match.Transport.Records;
using Tactorix.Serialization.Tables;
using Tactorix.Tests.Match;

namespace Tactorix.Tests.Battle.View;

/// <summary>Three copies merge. Monster 1 is an elf mage, 2 a gnome guardian, 3 an undead slayer.</summary>
public sealed class HintTests : MatchTest
{
    private readonly ServerBattleShopController _shop;
    private readonly Dictionary<BattlePosition, SceneItem> _effects = [];
    private readonly SceneItem _parent = new("parent");
    private readonly List<string> _returned = [];

    public HintTests()
    {
        _shop = new(Side, Participants, Mode);
        Locator.Register(Stub.Of<IEffectManager>(
            ("GetEffect", args => new SceneItem((string)args[0]!)),
            ("PushEffect", args =>
            {
                _returned.Add(((SceneItem)args[0]!).Name);
                return null;
            })));
        // The second argument is the range in which a synergy works: one guardian is enough, while
        // elves and undead need two. The synergy cases below rest on this difference.
        Store(
            "Synergy",
            Rows.Of<SynergyConfigData>(Synergy("race:elf", "2-9"), Synergy("class:guardian", "1-9"), Synergy("race:undead", "2-9")));
        // The new helper is thrown away because only its reading of the table matters, so the
        // Store call has to come first.
        _ = new SynergyDataHelper(read_xml: true);
    }

    /// <summary>
    /// Units are written as place@monster:grade, and offers as bare monster ids. In the fourth row
    /// one elf on the board, one in the hand and one in the shop make three, so all three places
    /// show a merge, while the undead offer beside them adds nothing.
    /// </summary>
    [Theory]
    [InlineData("", "0@1:1", "1 1", "merge", "merge", "")] // two offers complete the one in the hand
    [InlineData("", "0@1:1", "1", "star", "star", "")]
    [InlineData("", "0@1:2 1@1:2", "1", "star", "star star", "")] // another grade is a copy to admire, not one to merge
    [InlineData("5@1:1", "2@1:1", "1 3", "merge", "merge", "merge")]
    [InlineData("5@3:1", "2@2:1", "1 -1", "", "", "")]
    public void Units_that_could_merge_are_highlighted(
        string board, string hand, string offers, string shopHints, string handHints, string boardHints)
    {
        Offer(board, hand, offers);
        Assert.Equal(handHints, Hints(MethodOwner.HandVisualController));
        Assert.Equal(boardHints, Hints(MethodOwner.BattlefieldVisual));
        // Only the first hint of the shop is compared, since two matching offers would give two of
        // them. Splitting an empty string still yields one empty piece, so the rows without hints
        // work too.
        Assert.Equal(shopHints, Hints(MethodOwner.BattleShopWindow).Split(' ')[0]);
        Assert.Equal(shopHints == "merge", MergeUtils.UnitsCanMerge(_shop, Player));
    }

    /// <summary>
    /// Two elves in the hand need a third from the shop. When the offers change to gnomes, the
    /// second refresh finds both places unused and must hand both effects back, not only forget
    /// them.
    /// </summary>
    [Fact]
    public void Hints_follow_the_offers()
    {
        Offer("", "0@1:1 1@1:1", "1 2");
        Assert.Equal("merge merge", Hints(MethodOwner.HandVisualController));
        Offer("", "0@1:1 1@1:1", "2 2");
        Assert.Equal("", Hints(MethodOwner.HandVisualController));
        Assert.Equal(["fx_merge_unit", "fx_merge_unit"], _returned);
    }

    /// <summary>
    /// Moving the effect to another parent stands for a unit that gave it up and another that took
    /// it. The next refresh must drop it from the dictionary without returning it. With offer 1 the
    /// place gets a new effect and nothing is returned; with offer 2 only the other, untouched
    /// effect goes back, hence the count of 1.
    /// </summary>
    [Theory]
    [InlineData("1", "merge merge")]
    [InlineData("2", "")]
    public void A_hint_that_its_unit_has_given_back_is_left_to_who_has_it_now(string offers, string expected)
    {
        Offer("", "0@1:1 1@1:1", "1");
        Hints(MethodOwner.HandVisualController);
        var lent = _effects.Values.First();
        lent.Transform.SetParent(new SceneItem("another unit").Transform, keepWorld: false);
        Offer("", "0@1:1 1@1:1", offers);
        Assert.Equal(expected, Hints(MethodOwner.HandVisualController));
        Assert.DoesNotContain(lent, _effects.Values);
        Assert.Equal(expected == "" ? 1 : 0, _returned.Count);
    }

    /// <summary>
    /// The expected text is the key of the marked offer, whose first number is its index in the
    /// shop. With "1 2" the guardian is the second offer and gives (1,20); in the third row it is
    /// the first and gives (0,20).
    /// </summary>
    [Theory]
    [InlineData("0@1:1", "1", "")] // the elf that one has helps nothing
    [InlineData("0@3:1", "1 2", "(1,20)")] // the first guardian is enough for its synergy
    [InlineData("0@2:1", "2", "(0,20)")] // already at work
    [InlineData("", "1 3", "")] // one of two
    public void Offers_show_what_they_would_do_for_a_synergy(string hand, string offers, string expected)
    {
        Offer("", hand, offers);
        MergeUtils.NewLvlSynergyInShop(_shop, Player, [], (_, _) => new(_parent.Transform, null), MethodOwner.BattleShopWindow, _effects);
        Assert.Equal(expected, string.Join(' ', _effects.Keys));
    }

    private static object Synergy(string uid, string activate_rules) =>
        new
        {
            uid, activate_rules, skill_id = "spark", skill_value = "(1)", might_multipliers = "10", might_multipliers_filter = "FIELD_ALL",
        };

    /// <summary>
    /// The offers must hold at least one number, because int.Parse throws on an empty piece.
    /// </summary>
    private void Offer(string board, string hand, string offers)
    {
        Side.Tell(Record(Me, board, hand));
        Side.Tell(Me, new SocketsPlayerShopData { slot_price = 3, monsters = [.. offers.Split(' ').Select(int.Parse)] });
    }

    /// <summary>What one refresh leaves.</summary>
    private string Hints(MethodOwner owner)
    {
        // Both passes add the places they marked to this dictionary, and RemoveUnusedEffects then
        // clears the places missing from it. It must start empty at each refresh, or outdated
        // hints would stay.
        Dictionary<BattlePosition, MonsterData> kept = [];
        var merge = owner == MethodOwner.BattleShopWindow ? MergeUtils.MERGE_EFFECT_BACK_NAME : MergeUtils.MERGE_EFFECT_NAME;
        // The number is how many other copies a unit needs: two for a merge, one for a star. The
        // merge pass goes first and the star pass leaves its places alone, so a unit with two
        // equal copies shows "merge" and not "star". The star pass compares ids only, which lets
        // units of different grades match.
        MergeUtils.UnitEffect(MonsterDataUtils.IsSameForMerge, 2, kept, merge, Anchor, owner, _shop, Player, _effects);
        MergeUtils.UnitEffect(
            (a, b) => a.monsterId == b.monsterId, 1, kept, MergeUtils.ID_EFFECT_NAME, Anchor, owner, _shop, Player, _effects);
        MergeUtils.RemoveUnusedEffects(kept, _effects, null);
        return string.Join(' ', _effects.Values.Select(effect => effect.Name.StartsWith("fx_merge") ? "merge" : "star"));

        // A shop card has a separate anchor for each effect name, whereas units in the hand and on
        // the board hang their hints on the one shared parent.
        MergeEffectData Anchor(BattlePosition place, string effect) =>
            new(owner == MethodOwner.BattleShopWindow ? AnchorOf(effect) : _parent.Transform, null);
    }

    /// <summary>A card has one for each kind of hint.</summary>
    private Transform AnchorOf(string effect) => _parent.Transform.Child(effect).Live() ?? new SceneItem(effect, _parent).Transform;
}
