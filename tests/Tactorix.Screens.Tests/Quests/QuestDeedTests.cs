/*
 * Performs player actions in a running game and checks that the matching quests gain progress in
 * the client and in the stored profile. The theory receives the name of a private method and the
 * quest types it should move: it prepares the game, holds a quest per type through the base class,
 * notes the progress, invokes the method by reflection and compares. The fact below it feeds
 * delayed signals to the battle helper directly and shows that they count only once released.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Journey.FastRewards;
using Tactorix.Match;
using Tactorix.Match.ClientRounds;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Forge;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Quests.Signals;
using Tactorix.Player;
using Tactorix.Player.Army;
using Tactorix.Player.Summons;
using Tactorix.Startup;
using Tactorix.Tools.Matches;
using Tactorix.Tools.Players;
using Tactorix.Tools.Tours;
using static Tactorix.Economy.Shop.BankVisualUtils;
using static Tactorix.Meta.Quests.QuestType;

namespace Tactorix.Screens.Tests.Quests;

/// <summary>Each deed is really done, and its quests move on in the client and on the server.</summary>
public sealed class QuestDeedTests : QuestTest
{
    /// <summary>
    /// PlayMatches is repeated up to this many times, since a single scripted match may leave some
    /// of its quest types unmoved.
    /// </summary>
    private const int MostMatches = 6;

    private static UserArmyModule Army => UserArmyModule.instance;

    [Theory]
    [InlineData(nameof(PlayMatches), KillEnemy, BuySlot, WinFight, SpendCoinsForUnits, MergeUnitsInFight, GetCoinsForStreak, BuyUnitInFight, StreakReached,
        PutUpUnitInFight, SpendCoinsMatch, DamageToEnemyWarlord, GetCoinsForInterest, FinishFightOnPosition, SpendMultiChestCards)]
    [InlineData(nameof(PlayOnScreen), EnterBattle, PlayWithArena, PlayWithWarlord, SpendCoinsForRefresh, SynergyActivation, BuyMaxSlotMatch)]
    [InlineData(nameof(RecordFlawlessWin), TopMatch, GainFame, WinMatchWithFullHp)]
    [InlineData(nameof(ReceiveLooks), UnlockArena, UnlockWarlord)]
    [InlineData(nameof(ComeBackLater), VisitGameSequence, AccountLifetime)]
    [InlineData(nameof(VisitPages), SubscribeToFacebook, SubscribeToDiscord)]
    [InlineData(nameof(Promote), CollectResource, GetMonsterSouls, SpendResource, MonsterSoulsSpend, MonsterLevelUp, MonsterLevel)]
    [InlineData(nameof(MeetFriend), UnlockMonster, GetSeveralMonstersToLevel)]
    [InlineData(nameof(DressAndForge), GetEquip, Equipped, HaveEquippedSets, CraftEquip)]
    [InlineData(nameof(SummonAll), GetResourceItem, UseItem, Summon, SummonMonsters, MajorSummon, SummonEquip, GetMonstersInSummon)]
    [InlineData(nameof(BuyGold), BuyInShop)]
    [InlineData(nameof(WinOnJourney), PlayJourney, KillBossCount, KillJourneyBoss)]
    [InlineData(nameof(EmptyBasket), IdleChestClaim, FastRewardsClaim)]
    [InlineData(nameof(CompleteQuest), CompleteQuests, CompleteAllQuestsInMetatype)]
    public void Each_player_action_advances_its_quests(string deed, params QuestType[] types)
    {
        // These steps come before the quests are held, so that nothing they do is taken for
        // progress of the deed itself.
        if (deed is nameof(EmptyBasket) or nameof(DressAndForge) or nameof(SummonAll))
            Game.WinCampaign(7);
        if (deed is nameof(SummonAll))
            Game.ReachLeague(4);
        // The default target is a million. UnlockMonster and MonsterLevelUp get small ones because
        // the generator leaves out quests that ask for more than can be reached, and Hold would
        // then yield null.
        var quests = types.Select(type => type switch
        {
            UnlockMonster => Hold(type, target: 5),
            MonsterLevelUp => Hold(type, target: 50),
            KillJourneyBoss => Hold(type, 2, "Level", "1_1_1"),
            CompleteAllQuestsInMetatype => Hold(type, 1, "QuestMetatype", "Daily"),
            _ => Hold(type),
        }).ToList();
        var before = quests.ToDictionary(quest => quest, quest => quest.Progress);
        // Evaluated afresh at each call, so the loop below stops as soon as the last quest has
        // moved. Equal progress counts as unmoved.
        List<QuestType> Unmoved() => [.. quests.Where(quest => quest.Progress <= before[quest]).Select(quest => quest.QuestTypeValue)];

        // Progress adds up over the tries: a quest moved by the first match needn't move in the
        // second. Other deeds get a single try. The lookup finds only non-public instance methods,
        // so a deed made public would come back as null.
        for (var tries = deed == nameof(PlayMatches) ? MostMatches : 1; tries > 0 && Unmoved().Count > 0; tries--)
            GetType().GetMethod(deed, System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)!
                .Invoke(this, null);

        Assert.Empty(Unmoved());
        Assert.All(quests, quest => Assert.Equal(quest.Progress, StoredProgress(quest)));
    }

    [Fact]
    public void Different_friends_are_counted_apart_and_nothing_counts_before_the_round_ends()
    {
        _ = Game;
        var friends = MonsterDataHelper.MonstersCanCollect;
        // Counts only the second friend, while the unfiltered quest below counts all. Of the three
        // purchases registered, one is of the first friend and two are of the second, so the
        // quests end at 2 and 3.
        var second = Hold(BuyUnitInFight, filters: "MonsterId", values: $"{friends[1].monsterId}");
        var any = Hold(BuyUnitInFight);

        foreach (var friend in (MonsterData[])[friends[0], friends[1], friends[1]])
            BattleQuestHelper.RegisterDelayedQuestEntity(new(BuyUnitInFight, 1, [friend]));
        Assert.Equal(0, any.Progress);
        BattleQuestHelper.ReleaseQuests();

        Assert.Equal(2, StoredProgress(second));
        Assert.Equal(3, StoredProgress(any));
    }

    /// <summary>With a tester's purse: by itself the script seldom saves enough to earn interest.</summary>
    private void PlayMatches()
    {
        var isPaid = false;
        Game.Stepped += FillPurse;
        MatchRoutine.Play(Game, ModeType.Ranked).RewardController?.ApplyAll();
        Game.Stepped -= FillPurse;

        // Runs at each step of the game, but pays only once per call of PlayMatches, in the gap at
        // a match's start. Steps before the match exists or in another phase take the return and
        // leave isPaid false, so that a later step can still pay.
        void FillPurse()
        {
            if (isPaid || Locator.GetService<IBattleController>()?.GetCurrentMatch() is not ServerMatch match
                || match.GetTurnController().GetCurrentPhase().PhaseType != PhaseType.BattleStartGap)
                return;
            isPaid = true;
            match.MatchSide.AddCoins(100);
        }
    }

    private void PlayOnScreen()
    {
        QuickMatch.Online(ModeType.Ranked);
        Game.UntilShown<BattleShopWindow>();
        var battles = Locator.Require<IBattleController>();
        var match = battles.GetCurrentMatch()!;
        var turns = match.GetTurnController();
        var me = match.GetParticipants().GetLocalParticipantController()!;
        bool IsUnmoved(QuestType type) => Quests.CurrentQuests.Last(quest => quest.QuestTypeValue == type).Progress == 0;
        for (var round = 0; round < 10 && (IsUnmoved(SynergyActivation) || IsUnmoved(SpendCoinsForRefresh)); round++)
        {
            ((ServerMatch)match).MatchSide.AddCoins(20); // neither deed is left to the luck of the shop
            Game.Rest(3);
            me.RefreshShop(match.GetShop());
            Game.Rest();
            new AiDecider(turns).MakeDecision(match.GetShop(), me);
            // Two waits, since the loop starts within Prepare: waiting for Prepare alone would end
            // at once, in the same round.
            Game.Until(() => turns.GetCurrentPhase().PhaseType != PhaseType.Prepare, frame: 0.25f);
            Game.Until(() => turns.GetCurrentPhase().PhaseType == PhaseType.Prepare, frame: 0.25f);
        }
        ((ServerMatch)match).MatchSide.AddCoins(1000);
        // Buys slots until CanBuySlot turns false, resting after each purchase; the 1000 coins are
        // there to pay for them.
        for (Game.Rest(3); me.CanBuySlot; Game.Rest())
            me.BuySlot();
        // Gives up the match but asks for its held-back quest counts to be released all the same.
        battles.LeaveMatch(isSurrender: true, releaseQuests: true);
        Game.Rest(3);
    }

    /// <summary>Only the end of such a match: no player of ours wins one on demand.</summary>
    private void RecordFlawlessWin()
    {
        // The record is built by hand: a casual mode without multichest reward, first place and 50
        // fame. Full health has to be noted before Finish, which ends the match.
        var record = new MatchRecord(
            Stub.Of<IModeDataProvider>(("modeType", ModeType.Casual), ("GetId", 2), ("ApplyMultichestReward", false)),
            place: 1, new FameChangeData(50));
        record.NoteFullHealth();
        record.Finish("", isSurrender: false);
        Game.Settle();
    }

    private void ReceiveLooks()
    {
        Game.Grant("arena", "pantry", 1);
        Game.Grant("avatar", "saltvinegar", 1);
    }

    private void ComeBackLater()
    {
        Game.Skip(TimeSpan.FromDays(2));
        Game.Rest(2);
    }

    private void VisitPages()
    {
        // Both pages are pointed at the local machine, so opening them reaches no outside site.
        // The real constants are kept here and registered again afterwards.
        var constants = Locator.Require<IConstants>();
        Locator.Register(Stub.Of<IConstants>(("discord_url", "http://127.0.0.1/chat"), ("facebook_group_url", "http://127.0.0.1/group")));
        ExternalLinksUtils.OpenDiscordPage();
        ExternalLinksUtils.OpenFacebookPage();
        Locator.Register(constants);
    }

    private void Promote()
    {
        Game.Grant("resource", "gold", 5000);
        Game.Grant("monster", "1", 100);
        Assert.True(Army.Promote(Army.GetMonster(1)!));
        Game.Grant("resource", "gold", 1);
    }

    private void MeetFriend()
    {
        // Has to be a friend not yet in the collection, or the grant would only add to a known one
        // and unlock nobody. First throws if all are owned.
        var stranger = MonsterDataHelper.AvailableMonsters.First(friend => !Army.HasInCollection(friend.monsterId));
        Game.Grant("monster", $"{stranger.monsterId}", 100);
        Game.MeetAllFriends();
    }

    private void DressAndForge()
    {
        // Four hats, so that three are left for the forge when one of them is worn.
        Game.GrantEquipment("paper_hat_1*4 paper_apron_1 paper_neckerchief_1 paper_shoes_1 paper_ladle_1 paper_ring_1");
        var friend = Army.GetMonster(1)!;
        friend.EquipItem(CreateBestSetUtils.CreateBestSet(false, friend).ToDictionary(item => item.SlotId));
        MetaGameAdapter.ApplyItemChanges(friend);
        var forge = (ForgeModule)MonsterData.ForgeModule!;
        Assert.NotNull(forge.UserData.Craft([.. ForgeHelper.GetUnpackedItems(forge.GetEquipCollectionWithoutMagicItems(false)).Take(3)]));
    }

    private void SummonAll()
    {
        foreach (var item in (string[])["scroll_common", "summon_key_common", "major_summon_resource"])
            Game.Grant("item", item, 10);
        foreach (var page in (Page[])[Page.SummonMonsters, Page.SummonEquip, Page.MajorSummon])
            for (var times = 0; times < 2; times++) // the first may be free
                BankRoutine.Buy(Game, SummonModule.GetCurrentSummons(page).Cast<BankSummonLot>().First(lot => lot.HaveEssenceForBuy));
    }

    private void BuyGold() => BankModule.instance.BuyLot(BankModule.ResourceLotsForShow(Page.Gold).First(BankModule.instance.CanBuy));

    private void WinOnJourney()
    {
        Game.OpenMap();
        Game.SeeThrough();
        // A fight can be lost, so it is tried up to five times until Fight returns true.
        for (var tries = 0; tries < 5 && !JourneyRoutine.Fight(Game); tries++)
            Game.Rest();
    }

    private void EmptyBasket()
    {
        Game.OpenMap();
        Game.SeeThrough();
        Game.Open<FastRewardsView>("FastRewards");
        Game.Click("Take");
        Game.Rest();
    }

    private void CompleteQuest() => Game.Advance(Quests.GetActiveQuestsByMetatype(QuestMetatype.Daily)[0]);
}
