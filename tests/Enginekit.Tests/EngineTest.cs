using Enginekit.Platform.Headless;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Enginekit.Tests;

/// <summary>A fresh headless engine for each test; an error that nobody expected fails the test.</summary>
public abstract class EngineTest : IDisposable
{
    private readonly string _folder = Path.Combine(Path.GetTempPath(), $"enginekit-{Guid.NewGuid():N}");

    protected EngineTest()
    {
        Host = new();
        Engine.Start(Host, Settings);
        Log.Received += (text, _, type) =>
        {
            if (type is not (LogType.Log or LogType.Warning))
                Errors.Add(text);
        };
    }

    protected HeadlessHost Host { get; }

    /// <summary>An empty content folder and no data folder, unless a test needs more.</summary>
    protected virtual EngineSettings Settings => new() { ContentFolder = ContentFolder };

    protected string ContentFolder => Path.Combine(_folder, "content");
    protected string DataFolder => Path.Combine(_folder, "data");

    /// <summary>Errors logged so far. A test that expects some takes them out.</summary>
    protected List<string> Errors { get; } = [];

    protected static void Frames(int count, float dt = 1 / 60f)
    {
        for (var i = 0; i < count; i++)
            Engine.Step(dt);
    }

    /// <summary>Writes a blueprint or settings file for this test and loads it.</summary>
    protected T? Load<T>(string path, string xml) where T : class
    {
        Write($"resources/{path}.xml", xml);
        return Resources.Load<T>(path);
    }

    protected void Write(string contentFile, string text)
    {
        var file = Path.Combine(ContentFolder, contentFile);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    public virtual void Dispose()
    {
        Engine.Shutdown();
        if (Directory.Exists(_folder))
            Directory.Delete(_folder, true);
        GC.SuppressFinalize(this);
        Assert.True(Errors.Count == 0, $"Logged, but not expected:\n{string.Join('\n', Errors)}");
    }
}
