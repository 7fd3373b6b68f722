using System.Reflection;
using Enginekit;

namespace Tactorix.Content.Blueprints;

/// <summary>Loads every blueprint of the built content as the game would, and prints what is wrong with them.</summary>
internal static class BlueprintsCommand
{
    public static int Run(string source, string output)
    {
        Assembly.Load("Tactorix"); // blueprints name its components
        var problems = BlueprintCheck.Run(output, BlueprintsStep.Arenas);
        foreach (var problem in problems)
        {
            var folder = File.Exists(Path.Combine(source, problem.File)) ? source : $"{source}/resources";
            Console.WriteLine($"{folder}/{problem.File}:{problem.Line}: {problem.Text}");
        }
        if (problems.Count > 0)
            Console.WriteLine($"{problems.Count} mistakes in blueprints");
        return problems.Count > 0 ? 1 : 0;
    }
}
