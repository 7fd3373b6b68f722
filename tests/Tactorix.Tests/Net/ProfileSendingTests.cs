/*
 * Checks when ProfileHandler sends the player's actions in numbered batches, and what happens to a
 * batch that fails. The constructor logs in with revision 7, so the first batch has number 8. The
 * prepared server accepts any number and remembers it in _revision, which the next load reports.
 * Start stands for a new login: it clears the shown errors, resets the client and loads the
 * profile, and batches left from before go out with it.
 */
using System.Text.Json.Nodes;
using Enginekit.Platform.Headless;
using Tactorix.Net;

namespace Tactorix.Tests.Net;

public sealed class ProfileSendingTests : ServerTest
{
    private int _revision = 7;

    public ProfileSendingTests()
    {
        Answers["/gs_api/profile/load"] = _ => new($$$"""{"result":{"update_revision":{{{_revision}}},"redeem_code":"code"}}""");
        Answers["/gs_api/profile/update"] = request =>
        {
            _revision = (int)JsonNode.Parse(request.Body)!["update_revision"]!;
            return new($$$"""{"result":{"update_revision":{{{_revision}}}}}""");
        };
        Start();
    }

    private static ProfileHandler Profile => ProfileHandler.Instance;

    private List<string> Updates => [.. Server.Asked.Where(request => request.Path.EndsWith("update")).Select(request => request.Body)];

    /// <summary>
    /// SeenNews goes out as batch 8 and fails three times. RemoveNews comes too late for it and
    /// must not be added, because a repeated batch keeps its bytes. The next Start sends 8 a fourth
    /// time and then 9 with RemoveNews, which makes five requests; another Start finds nothing
    /// left.
    /// </summary>
    [Fact]
    public void A_failed_batch_goes_again_with_its_number_and_bytes()
    {
        var accept = Answers["/gs_api/profile/update"];
        Answer("profile/update", "", status: 502);
        Finish(UpdateActionType.SeenNews);
        Frames(2);
        Finish(UpdateActionType.RemoveNews); // while the other is under way
        Until(() => Shown.Count > 0);
        Assert.Equal(3, Updates.Count);

        Answers["/gs_api/profile/update"] = accept;
        Start();
        Assert.Equal(5, Updates.Count);
        Assert.Equal(9, _revision);
        Assert.Single(Updates.Take(4).Distinct());
        Assert.Contains("RemoveNews", Updates[^1]);
        Start();
        Assert.Equal(5, Updates.Count);
    }

    /// <summary>
    /// The running game sends the batch once, and Start sends it again, which makes two. After 703
    /// it is then dropped and the profile loads. After the other codes the error is shown again,
    /// the batch is kept, and the last Start sends it a third time.
    /// </summary>
    [Theory]
    [InlineData(703, true)] // otherwise the profile would be unusable for ever
    [InlineData(500, false)]
    [InlineData(1421, false)]
    public void Unsent_changes_are_dropped_only_when_the_server_refuses_them(int code, bool isDropped)
    {
        Answer("profile/update", $$$"""{"error":{"code":{{{code}}}}}""");
        Finish(UpdateActionType.SeenNews);
        Until(() => Shown.Count > 0);
        Start();
        Assert.Equal(2, Updates.Count);
        Assert.Equal(isDropped, Shown.Count == 0);
        if (isDropped)
        {
            ExpectLogged("The server refuses the changes of the last game");
            ExpectLogged("updates.json was refused by the server, and kept as");
        }
        Start();
        Assert.Equal(isDropped ? 2 : 3, Updates.Count);
    }

    [Fact]
    public void More_actions_than_a_batch_may_hold_go_out_one_batch_after_the_other()
    {
        var (sent, completed) = (0, 0);
        for (var i = 0; i < 250; i++)
        {
            var action = Finish(UpdateActionType.SeenNews);
            // Callbacks can still be added after Finish, because the batch leaves in a later
            // frame.
            action.AddSendCallback(() => sent++);
            action.AddCompleteCallback(() => completed++);
        }
        Frames(1);
        Assert.Equal(100, sent); // a full one doesn't wait
        Until(() => completed == 250);
        Assert.Equal([(8, 100), (9, 100), (10, 50)], Updates.Select(body => JsonNode.Parse(body)!)
            .Select(batch => ((int)batch["update_revision"]!, batch["update"]!.AsArray().Count)));
    }

    /// <summary>
    /// With true, 8 is answered at once, its callback creates RemoveNews, and 9 is held, so
    /// SetLotSeen has to go in 10. With false, 8 itself is held; RemoveNews and SetLotSeen both
    /// wait and share 9.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_action_that_follows_from_another_waits_for_the_batch_under_way(bool afterTheAnswer)
    {
        // Each answer uses up one count, so the start value decides whether the first or the
        // second batch is held. Wait blocks the server's thread, not the game's.
        using var mayAnswer = new SemaphoreSlim(afterTheAnswer ? 1 : 0);
        var accept = Answers["/gs_api/profile/update"];
        Answers["/gs_api/profile/update"] = request => mayAnswer.Wait(TimeSpan.FromMinutes(1)) ? accept(request) : new("", Status: 502);
        var (first, hasFollowed, isLastSent) = (Finish(UpdateActionType.SeenNews), false, false);
        Action<Action> follow = afterTheAnswer ? first.AddCompleteCallback : first.AddSendCallback;
        follow(() => hasFollowed = Finish(UpdateActionType.RemoveNews).IsFinished);
        Until(() => hasFollowed);
        Finish(UpdateActionType.SetLotSeen).AddSendCallback(() => isLastSent = true);
        Frames(5);
        Assert.False(isLastSent);

        mayAnswer.Release(2);
        Until(() => !Profile.HasPendingUpdates);
        Assert.Equal(afterTheAnswer ? [8, 9, 10] : [8, 9], Updates.Select(body => (int)JsonNode.Parse(body)!["update_revision"]!));
    }

    [Theory]
    [InlineData("load", 429)]
    [InlineData("set_parent_profile_id", 429)]
    [InlineData("set_parent_profile_id", 80011)]
    public void A_refusal_that_keeps_the_start_from_going_on_is_shown(string call, int code)
    {
        Answer("profile/" + call, $$$"""{"error":{"code":{{{code}}}}}""");
        if (call == "load")
            Profile.LoadProfile(() => Assert.Fail("Nothing was loaded"));
        else
            Profile.SetParentProfile("stranger", _ => Assert.Fail("Nothing was linked"));
        Until(() => Shown.Count > 0);
    }

    [Fact]
    public void A_batch_for_which_the_server_has_no_time_comes_again_later()
    {
        var accept = Answers["/gs_api/profile/update"];
        // The server records a request before it answers, so the count is 1 during the first one:
        // that is refused, the second accepted.
        Answers["/gs_api/profile/update"] = request => Updates.Count == 1 ? new("""{"error":{"code":429}}""") : accept(request);
        var action = Finish(UpdateActionType.SeenNews);
        Until(() =>
        {
            Frames(1, dt: 0.2f);
            return action.IsCompleted;
        });
        Assert.Equal([Updates[0], Updates[0]], Updates);
        Assert.Empty(Shown);
    }

    [Fact]
    public void Unsent_changes_are_sent_after_the_next_start()
    {
        Finish(UpdateActionType.SeenNews);
        // Quit comes before a frame has sent the action, so the next start can only know it from
        // what was saved in DataFolder.
        Engine.Quit();
        Frames(1);
        Assert.Empty(Updates);
        Engine.Shutdown();
        Engine.Start(new HeadlessHost(), new() { DataFolder = DataFolder });
        Place<Initializer>();
        Start();
        Assert.Single(Updates);
    }

    /// <summary>
    /// The 61 frames last a second each, which is too long for forgotten; open is made after them.
    /// It isn't finished either, yet it still takes data and doesn't keep the wait for pending
    /// updates from ending.
    /// </summary>
    [Fact]
    public void An_action_that_nobody_finishes_is_dropped_after_a_minute()
    {
        var forgotten = Profile.InitAction(UpdateActionType.UseItem);
        Frames(61, dt: 1);
        var open = Profile.InitAction(UpdateActionType.UseItem);
        Finish(UpdateActionType.SeenNews);
        Until(() => !Profile.HasPendingUpdates);
        Assert.Throws<KeyNotFoundException>(() => Profile.AddData(forgotten, "key", 1));
        Profile.AddData(open, "key", 1);
    }

    /// <summary>The player logs in, as at each start of the game.</summary>
    private void Start()
    {
        Shown.Clear();
        MvlClient.instance.Reset();
        MvlClient.instance.SetSession("me", "secret");
        Profile.LoadProfile(() => { });
        Until(() => Profile.IsLoaded || Shown.Count > 0);
    }

    private static ProfileUpdateData Finish(UpdateActionType type)
    {
        var action = Profile.InitAction(type);
        Profile.FinishAction(action);
        return action;
    }
}
