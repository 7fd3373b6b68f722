/*
 * Checks that Waits.Locked releases its lock however the guarded work ends. The callbacks write to
 * one list, so the joined text shows both the outcome and its order: closed first, open next, and
 * only then done or fail.
 */
namespace Tactorix.Tests.Foundation;

public class WaitsTests : GameTest
{
    private readonly List<string> _told = [];

    public WaitsTests() => Place<Initializer>();

    [Theory]
    [InlineData("settled", "closed open done")]
    [InlineData("failed", "closed open done")]
    [InlineData("throws", "closed open done")]
    [InlineData("never", "closed open done")]
    [InlineData("owner gone", "closed open fail")]
    [InlineData("restart", "closed open fail")]
    public void A_lock_opens_whatever_becomes_of_the_work(string fate, string told)
    {
        var (work, owner) = (new Deferred(), new SceneItem("Owner"));
        Waits.Locked(
            on => _told.Add(on ? "closed" : "open"),
            () => fate == "throws" ? throw new InvalidOperationException("broken") : work, owner, 0.5f)
            .Done(() => _told.Add("done"))
            .Fail(() => _told.Add("fail"));
        Frames(2);
        switch (fate)
        {
            case "settled":
                work.Resolve();
                break;
            case "failed":
                work.Reject();
                break;
            case "throws":
                ExpectLogged("broken");
                break;
            case "never":
                // 30 frames of 1/60 s, together with the two before, last about 0.53 s and so pass
                // the limit of 0.5 s.
                Frames(30);
                ExpectLogged("Gave up waiting");
                work.Resolve(); // too late to have an effect
                break;
            case "owner gone":
                SceneObject.DestroyNow(owner);
                // The frame gives the wait a chance to notice that its owner is gone.
                Frames(1);
                break;
            case "restart":
                Initializer.StopAllDelayedProcedures();
                break;
        }
        Assert.Equal(told, string.Join(' ', _told));
    }
}
