/*
 * Photographs crowded matches by playing them through the ordinary game. For each wanted arena,
 * Draw has Begin start a match and wait for the shop, saves a picture in each shape, skips to the
 * battle, saves three more moments of it, and has Leave surrender and tap through the results.
 * Pass, Until and Save all move the game by Step, so the moments are counted in game time and not
 * by the clock. The nested match type fills the players' records as the local server reports them.
 */
using Enginekit.Platform.Sdl;
using Tactorix.Assets.Packages;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.View;
using Tactorix.Match;
using Tactorix.Match.Local;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Transport.Records;
using Tactorix.Meta.Heroes;
using Tactorix.Player.Arenas;
using Tactorix.Tools.Gallery;

namespace Tactorix.Tools.Matches;

/// <summary>
/// Draws the most crowded match there can be, in every arena and in windows of several shapes: nine grown friends a side with two full
/// columns, a full bench, and all the companies that come of it. Six arenas show all friends.
/// </summary>
internal sealed class FullBoards(SdlHost host, ScriptedInput hand)
{
    private const float Frame = 1 / 30f, Patience = 60; // seconds of the game

    private static readonly string Folder = Path.Combine("build", "preview", "full");

    private static readonly (int Width, int Height)[] Shapes = [(1280, 720), (960, 720), (1680, 720), (1280, 1024)];

    private static IMatch? Match => Locator.GetService<IBattleController>()?.GetCurrentMatch();

    /// <summary>
    /// Works only while a match runs on the local emulator: without a match, or with another kind,
    /// the casts or the call fail.
    /// </summary>
    private static LocalPhaseController Rounds => ((LocalServerEmulator)((ServerMatch)Match!).MatchSide).GetPhaseController();

    /// <summary>False when there is no such arena.</summary>
    /// <param name="arena">Null draws all.</param>
    /// <param name="shape">Null draws the usual ones.</param>
    public bool Draw(string? arena, (int Width, int Height)? shape)
    {
        host.Hurry();
        ScreenMatch.Prepare();
        // Index numbers the arenas before the filter, so an arena drawn alone gets the same
        // number, and with it the same friends, as in a full run.
        var wanted = ArenaDataHelper.AllDecors.Index().Where(decor => arena == null || decor.Item.Id == arena).ToList();
        foreach (var (number, data) in wanted)
        {
            Begin(data.Id, number);
            Save("prepare");
            var hasBegun = false;
            // Subscribed before the phase is skipped, so that a start raised at once isn't missed.
            // The pictures then come about 0.3, 1 and 10 seconds into the battle, as saving takes
            // no game time.
            Locator.Require<IBattleController>().GetFieldController()!.OnBattleStarted += () => hasBegun = true;
            Rounds.SkipPhase_TEST();
            Until(() => hasBegun);
            Pass(0.3f);
            Save("begin");
            Pass(0.7f);
            Save("second");
            Pass(9);
            Save("tenth");
            Leave();

            void Save(string moment)
            {
                // The local function hides the method of the same name, hence the "this" in the
                // call.
                foreach (var size in shape is { } only ? [only] : Shapes)
                    this.Save(size, $"{data.Id}-{moment}");
            }
        }
        Console.WriteLine(wanted.Count > 0 ? $"The pictures are in {Folder}" : $"There is no arena '{arena}'");
        return wanted.Count > 0;
    }

    /// <summary>Lets such a match be played by hand.</summary>
    public void Open(string arena)
    {
        ScreenMatch.Prepare();
        Begin(arena, number: 0);
        Engine.Run();
    }

    /// <summary>
    /// The arena is registered before the match is asked for, so that the choice is there when the
    /// match starts. Returns two seconds after the preparation and the shop are both there.
    /// </summary>
    private void Begin(string arena, int number)
    {
        Locator.Register(Stub.Of<ICustomizationModule>(("GetCurrentItem", Stub.Of<ICustomizationItem>(("Id", arena)))));
        ScreenMatch.Next(ModeType.Classic, new CrowdedMatch(number));
        Until(() =>
            Match?.GetTurnController().GetCurrentPhase() is { PhaseType: PhaseType.Prepare } && BattleShopWindow.IsInstantiatedAndShown());
        Pass(2);
    }

    /// <summary>
    /// Must end before the next arena begins. The clicking player acts before each look at whether
    /// the match is over, since the result windows wait for a tap.
    /// </summary>
    private void Leave()
    {
        var player = new ClickingPlayer(hand, seed: 1, hasty: false);
        Locator.Require<IBattleController>().LeaveMatch(isSurrender: true, releaseQuests: true);
        Until(() =>
        {
            player.Play(); // taps through the results
            return ScreenMatch.IsOver;
        });
    }

    private void Save((int Width, int Height) size, string name)
    {
        // The window keeps this size afterwards, so the game goes on in the last shape until the
        // next picture.
        host.Resize(size.Width, size.Height);
        for (var i = 0; i < 4; i++) // everything follows the window, and no time passes
            Step(0);
        GameWindow.Save(host, Path.Combine(Folder, $"{name}-{size.Width}x{size.Height}.png"));
    }

    private void Pass(float seconds)
    {
        // Runs whole frames, so it may pass the wanted time by less than one frame.
        for (var passed = 0f; passed < seconds; passed += Frame)
            Step(Frame);
    }

    private void Until(Func<bool> condition)
    {
        // A condition that already holds costs no frame. Otherwise it is asked again after each
        // one, and about 1800 frames (60 seconds at 30 a second) without success end the whole run
        // with the exception.
        for (var passed = 0f; !condition(); passed += Frame)
        {
            if (passed > Patience)
                throw new TimeoutException("The match doesn't get on.");
            Step(Frame);
        }
    }

    private void Step(float seconds)
    {
        // Presents the frame before, not the one about to be made; the newest is still unpresented
        // when Save takes its picture.
        host.Present();
        Engine.Step(seconds);
        LocalPackages.Await();
    }

    /// <summary>A match whose players have everything from the beginning.</summary>
    /// <param name="number">Chooses the friends.</param>
    private sealed class CrowdedMatch(int number) : IMatchType
    {
        private const int Friends = 60, Grade = 3, Promote = 12;

        /// <summary>Two whole columns, and one friend more.</summary>
        private static readonly int[] Cells = [12, 13, 14, 15, 4, 5, 6, 7, 9];

        /// <summary>
        /// Each arena starts 18 friends further on: number 0 begins with id 1, number 1 with id 19.
        /// </summary>
        private int _next = number * 2 * Cells.Length;

        public IPromise<IMatch> CreateMatch(
            IBattleController battleController, IBattleVisualController visualController, int modeId, bool ignoreLockIfNeeded)
        {
            var created = new LocalServerMatchType().CreateMatch(battleController, visualController, modeId, ignoreLockIfNeeded);
            created.Done(match =>
            {
                var side = (LocalServerEmulator)((ServerMatch)match).MatchSide;
                side.OnParticipantUpdated += player =>
                {
                    // Fill changes the record in place, so the call after it passes on the filled
                    // one.
                    Fill(player);
                    side.InvokeOnPlayerUpdated(player.profile_id, player);
                };
            });
            return created;
        }

        /// <summary>
        /// Slots and cells agree at nine, and the bench is filled to whatever size the record
        /// gives. Each position refers by uid to a unit that Add has put into the collection.
        /// </summary>
        private void Fill(SocketsPlayerData player)
        {
            player.profile.coins = 0;
            player.desk.slots = Cells.Length;
            foreach (var cell in Cells)
                player.desk.units_position.Add(Add(player), cell);
            for (var place = 0; place < player.hand.slots; place++)
                player.hand.units_position.Add(Add(player), place);
        }

        private string Add(SocketsPlayerData player)
        {
            // The counter rises between the two values: at 59 the id is 60 and the uid ends in 60,
            // at 60 the id is 1 again but the uid ends in 61. So ids repeat and uids don't.
            var (id, uid) = (_next++ % Friends + 1, $"u_{player.profile_id}_{_next}");
            player.collection.Add(uid, new() { uid = uid, monster_id = id, grade = Grade, promote = Promote });
            return uid;
        }
    }
}
