/*
 * Checks how MainThreadDispatcher brings work from other threads to the main thread. InvokeAsync
 * returns without waiting, while Invoke blocks its caller until the action has run or the
 * dispatcher is gone. The test thread is the main thread, so queued work moves only when the test
 * calls Frames.
 */
namespace Tactorix.Tests.Foundation;

public class DispatcherTests : GameTest
{
    [Fact]
    public void Without_a_dispatcher_actions_are_dropped()
    {
        MainThreadDispatcher.InvokeAsync(() => Assert.Fail("nobody runs this"));
        ExpectLogged("No Dispatcher exists in the scene. Actions will not be invoked!");
    }

    [Fact]
    public void Other_threads_queue_their_work()
    {
        var dispatcher = Place<MainThreadDispatcher>();
        Place<MainThreadDispatcher>(); // goes at once
        Assert.Same(dispatcher, SceneItem.FindNode<MainThreadDispatcher>());
        Frames(1);
        List<int> done = [];
        MainThreadDispatcher.InvokeAsync(() => done.Add(1));
        // On the main thread the action runs inside the call, without waiting for a frame.
        Assert.Equal([1], done);
        OnOtherThread(() =>
        {
            MainThreadDispatcher.InvokeAsync(() => done.Add(2));
            // The exception is logged and must not keep the third action from running.
            MainThreadDispatcher.InvokeAsync(() => throw new ArgumentException("burnt letter"));
            MainThreadDispatcher.InvokeAsync(() => done.Add(3));
        }).Join();
        Assert.Equal([1], done);
        Frames(1);
        Assert.Equal([1, 2, 3], done);
        ExpectLogged("burnt letter");
    }

    [Fact]
    public void A_waiting_thread_gets_the_error()
    {
        Place<MainThreadDispatcher>();
        Frames(1);
        var outcomes = new List<string>();
        var worker = Task.Run(() =>
        {
            MainThreadDispatcher.Invoke(() => outcomes.Add("done"));
            MainThreadDispatcher.Invoke(() => throw new ArgumentException("failed"));
        });
        // The worker is blocked until frames run, so waiting for it here without running any would
        // never end.
        while (!worker.IsCompleted)
            Frames(1);
        Assert.Equal(["done"], outcomes);
        Assert.Equal("failed", worker.Exception!.InnerException!.Message);
    }

    [Fact]
    public void Nobody_waits_for_a_dispatcher_that_is_gone()
    {
        var dispatcher = Place<MainThreadDispatcher>();
        Exception? error = null;
        var worker = OnOtherThread(() => error = Record.Exception(() => MainThreadDispatcher.Invoke(() => { })));
        // The dispatcher may go only once the worker is really waiting inside Invoke. No frame
        // runs in between, so the action cannot be done and only the destruction can release the
        // thread.
        while (!worker.ThreadState.HasFlag(ThreadState.WaitSleepJoin))
            Thread.Yield();
        SceneObject.DestroyNow(dispatcher.Owner);
        worker.Join();
        Assert.IsType<InvalidOperationException>(error);
    }

    private static Thread OnOtherThread(ThreadStart action)
    {
        var thread = new Thread(action);
        thread.Start();
        return thread;
    }
}
