/*
 * Tests how RandomEventGenerator times its events and how it broadcasts state changes to
 * registered receivers. Reciever builds a receiver that writes its name into the shared list of
 * calls, so the list shows who was called and in which order.
 */
using Tactorix.Ui.Framework.VisualEvents;

namespace Tactorix.Tests.Ui.Framework;

public class VisualEventTests : GameTest
{
    private readonly List<string> _calls = [];

    [Fact]
    public void Events_come_after_their_time()
    {
        var generator = Place<RandomEventGenerator>();
        // Equal limits leave nothing to chance: with an interval of 2, five frames of one second
        // hold events after 2 and 4 seconds.
        generator.MinInterval = 2;
        generator.MaxInterval = 2;
        generator.GenerateNextEvent();
        generator.RegisterReciever(Reciever("ring"));
        Frames(5, 1);
        Assert.Equal(["ring", "ring"], _calls);
    }

    [Fact]
    public void Changes_during_a_broadcast_wait_for_its_end()
    {
        var performer = Place<RandomEventGenerator>();
        var late = Reciever("late");
        // The first receiver adds another, starts a nested broadcast and then throws. The second
        // must still be called, while the late one is registered but left out of the running
        // broadcast.
        performer.RegisterReciever(Reciever("first", () =>
        {
            performer.RegisterReciever(late);
            performer.BroadcastEvent(ChangeStateEvent.AnimationStarted, true); // an animation that sets off the next
            throw new ArgumentException("broken sprite");
        }));
        performer.RegisterReciever(Reciever("second"));
        performer.BroadcastEvent(ChangeStateEvent.MouseOver, true);
        performer.BroadcastEvent(ChangeStateEvent.AnimationCompleted, false);
        // The receivers answer only to AnimationCompleted with true, so neither another event nor
        // the same event with false reaches them.
        Assert.Empty(_calls);
        performer.BroadcastEvent(ChangeStateEvent.AnimationCompleted, true);
        Assert.Equal(["first", "second"], _calls);
        Assert.True(performer.IsRecieverRegistered(late));
        ExpectLogged("broken sprite");
    }

    private DelegateReciever Reciever(string name, Action? then = null) => new(() =>
    {
        _calls.Add(name);
        then?.Invoke();
    }, ChangeStateEvent.AnimationCompleted);
}
