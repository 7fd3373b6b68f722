/*
 * Checks three small pieces of the match screen: the concede window, the text that flies off when
 * a number changes, and the row of a player in the list. The first two are called directly and
 * then given frames to fade. The row instead follows the records that Side tells, so its tests
 * send a record of the foe, build the row with NewRow and look at its colours.
 */
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Labels;
using Tactorix.Battle.Screens.Settings;
using Tactorix.Config.Pve;
using Tactorix.Match.Transport.Records;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tests.Battle.Screens;

public sealed class SmallWindowTests : MatchScreenTest
{
    /// <summary>
    /// With 0 points the picture takes the place of the points.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(12, true)]
    public void A_match_is_conceded_once(int points, bool showsPoints)
    {
        var (window, told) = (ConcedeWindow.instance, new List<string>());
        window.RequestConcede(() => told.Add("closed"), () => told.Add("conceded"), points, 340);
        Frames(30);
        Assert.Equal(showsPoints, window.pointsContainer.ActiveSelf);
        Assert.Equal(!showsPoints, window.picture.ActiveSelf);

        window.OnConcede();
        // The second press must add nothing, so told holds one closed and one conceded, in this
        // order.
        window.OnConcede(); // while it fades
        Assert.Equal(["closed", "conceded"], told);
    }

    /// <summary>
    /// Halves go to the even neighbour: -3.5 gives -4, and 12.25 with one decimal gives 12.2. Zero
    /// has no sign.
    /// </summary>
    [Theory]
    [InlineData(0, false, "0")]
    [InlineData(-3.5f, false, "-4")]
    [InlineData(12.25f, true, "+12.2%")]
    public void A_change_flies_off_and_makes_room_for_the_next(float change, bool withPercent, string expected)
    {
        var parent = WindowManager.instance.cnvsRoot;
        StatFlyText.Show(parent, change, inBattle: false, withPercent);
        var text = parent.GetInChildren<StatFlyText>()!;
        Assert.Equal(expected, text.text_TF.Text);

        Frames(120);
        Assert.False(text.Owner.ActiveInHierarchy);
        StatFlyText.Show(parent, 1, inBattle: true, withPercent: false);
        Frames(5);
        Assert.Equal("+1", parent.GetInChildren<StatFlyText>()!.text_TF.Text);
        Frames(120);
    }

    [Fact]
    public void A_player_who_has_left_stays_grey_until_the_return()
    {
        Locator.Register(Stub.Of<IWarlords>(("GetDefaultWarlord", Stub.Of<IBattleWarlordData>(("TryGetPortraitImage", "")))));
        Side.Tell(Record(Foe));
        var row = NewRow();
        Assert.True(row.elementBg.Enabled);

        Side.Tell(With(SocketsPhaseState.Disconnected, coins: 11));
        // Another record with the same state but other coins must not bring the colour back.
        Side.Tell(With(SocketsPhaseState.Disconnected, coins: 12));
        Assert.False(row.elementBg.Enabled);
        Assert.False(NewRow().elementBg.Enabled); // as after rejoining the match

        Side.Tell(With(SocketsPhaseState.Online, coins: 12));
        Assert.True(row.elementBg.Enabled);

        static SocketsPlayerData With(SocketsPhaseState state, int coins)
        {
            var record = Record(Foe, coins: coins);
            record.state = state;
            return record;
        }
    }

    [Fact]
    public void A_player_who_is_listed_anew_keeps_the_streak()
    {
        Locator.Register(Stub.Of<IWarlords>(("GetDefaultWarlord", Stub.Of<IBattleWarlordData>(("TryGetPortraitImage", "")))));
        var record = Record(Foe);
        // Set before the row exists, so the look has to come from Init and not from a later
        // change. A negative streak takes its colours from the lose settings.
        record.profile.streak = -9;
        Side.Tell(record);
        var row = NewRow();
        Assert.Contains(row._loseStreakColorSettings, look => look.FrameColor == row.streakFrameSprite.Color);
    }

    private PlayerMatchElement NewRow()
    {
        // Init gets the one player who is not local; Single throws if there is none or more than
        // one.
        var made = Blueprint.Clone(
            Resources.Load<PlayerMatchElement>("Blueprints/BattleWindow/PlayerMatchElement")!, WindowManager.instance.cnvsRoot.Transform);
        made.Init(Turns, Participants.GetParticipantControllers().Single(player => !player.IsLocal()), () => { });
        return made;
    }
}
