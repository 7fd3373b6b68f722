using Enginekit.Platform.Headless;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Enginekit.Tests;

/// <summary>A fresh headless engine for each test; an error that nobody expected fails the test.</summary>
public abstract class EngineTest : IDisposable
{
    protected EngineTest()
    {
        Host = new();
        Engine.Start(Host, new());
        Log.Received += (text, _, type) =>
        {
            if (type is not (LogType.Log or LogType.Warning))
                Errors.Add(text);
        };
    }

    protected HeadlessHost Host { get; }

    /// <summary>Errors logged so far. A test that expects some takes them out.</summary>
    protected List<string> Errors { get; } = [];

    protected static void Frames(int count, float dt = 1 / 60f)
    {
        for (var i = 0; i < count; i++)
            Engine.Step(dt);
    }

    public virtual void Dispose()
    {
        Engine.Shutdown();
        GC.SuppressFinalize(this);
        Assert.Empty(Errors);
    }
}
