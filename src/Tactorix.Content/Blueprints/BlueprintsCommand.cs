/*
 * Runs the blueprint, lesson and text checks over a source folder and its built output, printing
 * one line per mistake. Blueprint problems come back as a list, while the other checks add to the
 * shared report, so both are printed and counted.
 */
using System.Reflection;
using Enginekit;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Blueprints;

/// <summary>Loads every blueprint of the built content as the game would, and prints what is wrong with them.</summary>
internal static class BlueprintsCommand
{
    public static int Run(string source, string output)
    {
        Assembly.Load("Tactorix"); // blueprints name its components
        var report = new Report();
        var content = ContentCompiler.Load(source, report);
        var lessons = content.Table("Tutorial");
        // The callback fills the report with missing lesson targets during this call, so the
        // report's errors are read only afterwards.
        var problems = BlueprintCheck.Run(output, roots => new LessonTargets(roots).Check(lessons, report), BlueprintsStep.Arenas);
        BlueprintTexts.Check(source, content.Texts.English, report);
        foreach (var problem in problems)
        {
            // A problem's path that doesn't exist directly under the source folder is shown under
            // its resources folder.
            var folder = File.Exists(Path.Combine(source, problem.File)) ? source : $"{source}/resources";
            Console.WriteLine($"{folder}/{problem.File}:{problem.Line}: {problem.Text}");
        }
        foreach (var mistake in report.Errors)
            Console.WriteLine($"{source}/{mistake}");
        var count = problems.Count + report.Errors.Count();
        if (count > 0)
            Console.WriteLine($"{count} mistakes in blueprints");
        // The exit code is 1 for any mistake, otherwise 0.
        return count > 0 ? 1 : 0;
    }
}
