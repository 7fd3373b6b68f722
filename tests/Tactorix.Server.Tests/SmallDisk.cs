using System.Diagnostics;

namespace Tactorix.Server.Tests;

/// <summary>A file system of its own in memory, which can be filled and closed to changes.</summary>
internal sealed class SmallDisk : IDisposable
{
    private const int Size = 8 << 20;

    private string Filler => Path.Combine(Folder, "filler");

    private SmallDisk(string folder) => Folder = folder;

    public string Folder { get; }

    /// <summary>Null where this user may not mount any.</summary>
    public static SmallDisk? TryMake()
    {
        var disk = new SmallDisk(Directory.CreateTempSubdirectory("tactorix-disk").FullName);
        if (OperatingSystem.IsLinux() && Run("mount", "-t", "tmpfs", "-o", $"size={Size}", "tmpfs", disk.Folder) == "")
            return disk;
        Directory.Delete(disk.Folder);
        return null;
    }

    public void Fill()
    {
        using var file = new FileStream(Filler, FileMode.Append, FileAccess.Write, FileShare.None, bufferSize: 0);
        Assert.Throws<IOException>(() =>
        {
            for (var written = 0; written <= Size; written += 4096)
                file.Write(new byte[4096]);
        });
    }

    public void MakeRoom() => File.Delete(Filler);

    public void AllowChanges(bool yes) => Assert.Equal("", Run("mount", "-o", yes ? "remount,rw" : "remount,ro", Folder));

    public void Dispose()
    {
        Run("umount", "--lazy", Folder);
        Directory.Delete(Folder);
    }

    /// <summary>Returns why it failed, or an empty text.</summary>
    private static string Run(string program, params string[] words)
    {
        try
        {
            using var process = Process.Start(new ProcessStartInfo(program, words) { RedirectStandardError = true })!;
            var said = process.StandardError.ReadToEnd();
            process.WaitForExit();
            return process.ExitCode == 0 ? "" : $"{program} ended with {process.ExitCode}: {said}";
        }
        catch (System.ComponentModel.Win32Exception error)
        {
            return error.Message; // there is no such program
        }
    }
}

/// <summary>A test that fills a disk of its own. It is skipped where the user may not mount one.</summary>
public sealed class SmallDiskFact : FactAttribute
{
    public SmallDiskFact()
    {
        if (!IsPossible.Value)
            Skip = "Only root can mount a small disk.";
    }

    private static Lazy<bool> IsPossible { get; } = new(() =>
    {
        using var disk = SmallDisk.TryMake();
        return disk != null;
    });
}
