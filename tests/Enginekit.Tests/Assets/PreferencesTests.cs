/*
 * Checks that preferences and kept files survive restarts, damaged content and a disk that refuses
 * to write. xUnit creates the class anew for each test, so each has its own temporary folder and a
 * freshly started engine.
 */
using Enginekit.Platform.Headless;

namespace Enginekit.Tests.Assets;

public sealed class PreferencesTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public PreferencesTests() => Engine.Start(new HeadlessHost(), new() { DataFolder = _folder });

    [Fact]
    public void Saved_values_outlive_the_program_and_unsaved_ones_do_not()
    {
        Preferences.SetString("name", "Müller {0}");
        Preferences.SetFloat("volume", 0.5f);
        Preferences.Save();
        // Set after Save, and shutting down does not save, so the restart loses it.
        Preferences.SetInt("lost", 1);
        Engine.Shutdown();
        Engine.Start(new HeadlessHost(), new() { DataFolder = _folder });

        Assert.Equal("Müller {0}", Preferences.GetString("name"));
        Assert.Equal(0.5f, Preferences.GetFloat("volume"));
        Assert.Equal(7, Preferences.GetInt("name", 7)); // of another kind
        Assert.False(Preferences.Has("lost"));
    }

    [Fact]
    public void A_broken_file_is_reported_and_loses_nothing_but_itself()
    {
        File.WriteAllText(Path.Combine(_folder, "preferences.json"), "{\"a\":");
        var errors = 0;
        // The engine is running already, but the preferences are read only when first asked for,
        // so this still hears the error.
        Log.Received += (_, _, type) => errors += type == LogType.Error ? 1 : 0;

        Assert.False(Preferences.Has("a"));
        Assert.Equal(1, errors);
        Preferences.SetInt("a", 1);
        Preferences.Save();
        Assert.Equal(1, Preferences.GetInt("a"));
    }

    [Fact]
    public void What_the_disk_refuses_is_written_later()
    {
        var (file, obstacle) = (Path.Combine(_folder, "changes.json"), Path.Combine(_folder, "changes.json.new"));
        KeptFile.Write("changes.json", "old");
        // A folder where the ".new" file belongs makes the writing fail before the old file is
        // touched. Read gives the new text all the same.
        Directory.CreateDirectory(obstacle);
        KeptFile.Write("changes.json", "new");
        Assert.Equal("new", KeptFile.Read("changes.json"));
        Assert.Equal("old", File.ReadAllText(file));

        Directory.Delete(obstacle);
        Preferences.SetInt("a", 1);
        // Saving the preferences also writes what was refused before, though it is another file.
        Preferences.Save();
        Assert.Equal("new", File.ReadAllText(file));
    }

    public void Dispose()
    {
        // The engine has to end first, as it works in the folder that is then deleted.
        Engine.Shutdown();
        Directory.Delete(_folder, recursive: true);
    }
}
