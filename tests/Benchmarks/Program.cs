using System.Diagnostics;
using Benchmarks;
using Benchmarks.Config;

if (args is [TablesSuite.FirstLoad])
{
    TablesSuite.PrintFirstLoad();
    return 0;
}

// bench [NAME…]: runs these suites, or all. Ends with 1 when a figure misses its goal.
var suites = typeof(Suite).Assembly.GetTypes()
    .Where(type => type.IsSubclassOf(typeof(Suite)))
    .Select(type => (Suite)Activator.CreateInstance(type)!)
    .OrderBy(suite => suite.Name, StringComparer.Ordinal)
    .ToList();
var unknown = args.Except(suites.Select(suite => suite.Name)).ToList();
if (unknown.Count > 0)
{
    Console.Error.WriteLine($"No suite '{unknown[0]}'; there are: {string.Join(", ", suites.Select(suite => suite.Name))}");
    return 2;
}
if (args.Length > 0)
    suites.RemoveAll(suite => !args.Contains(suite.Name));
if (suites is not [var only])
    return suites.Max(RunApart);
Console.WriteLine(only.Name);
only.Run();
return only.FellShort ? 1 : 0;

// In one process a suite would inherit the services, fights and compiled code of those before it.
static int RunApart(Suite suite)
{
    using var run = Process.Start("dotnet", ["exec", typeof(Suite).Assembly.Location, suite.Name]);
    run.WaitForExit();
    return run.ExitCode == 0 ? 0 : 1;
}
