namespace Tactorix.Tools;

/// <summary>Runs a tool that plays the game, without the game's log, which would hide the tool's output.</summary>
internal static class QuietCommand
{
    /// <summary>Returns 2 for invalid options, and 1 for a check that has failed.</summary>
    /// <param name="run">Gets the console.</param>
    public static int Run(string usage, Action<TextWriter> run)
    {
        var (report, complaints) = (Console.Out, Console.Error);
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        try
        {
            run(report);
            return 0;
        }
        catch (FormatException error)
        {
            complaints.WriteLine($"{error.Message}\n\n{usage}");
            return 2;
        }
        catch (InvalidOperationException error)
        {
            complaints.WriteLine(error);
            return 1;
        }
        finally
        {
            Console.SetOut(report);
            Console.SetError(complaints);
        }
    }
}
