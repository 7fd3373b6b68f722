/*
 * Compiles a small probe source in memory, runs SceneObjectNullAnalyzer over it and compares what
 * it reports with the ids written at the ends of the probe's own lines. The probe is thus both
 * input and expected result: a line that ends in an id must give that diagnostic, and a line
 * without one must give none.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Enginekit.Analyzers.Tests;

public class SceneObjectNullTests
{
    private const string Source = """
        using Enginekit;
        static class Probe
        {
            static void Run<T, TNode>(SceneItem? item, SceneItem other, T? any, TNode? node, string? text) where T : class where TNode : SceneNode
            {
                item?.SetActive(true);              // EK0001
                var a = item ?? other;              // EK0001
                item ??= other;                     // EK0001
                var b = item is null;               // EK0001
                var c = node is not null;           // EK0001
                var d = any == null;                // EK0002
                if (item is { } lives) { }          // EK0001
                if (node is not { }) { }            // EK0001
                var e = item == null || node != null;
                item.Live()?.SetActive(true);
                var f = item.Live()?.Get<Transform>() ?? other.Transform;
                var h = other.Transform.Parent is { } up && other.Get<Transform>() is { } && text is { };
                var g = ReferenceEquals(item, null) || any is null || text?.Length == 0;
            }
        }
        """;

    [Fact]
    public async Task Null_tests_must_see_destroyed_objects()
    {
        // The runtime's list of the assemblies this test process can load, which lets the probe
        // refer to the engine as well as to the base library.
        var references = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Select(f => MetadataReference.CreateFromFile(f));
        var compilation = CSharpCompilation.Create(
            "Probe", [CSharpSyntaxTree.ParseText(Source)], references,
            new(OutputKind.DynamicallyLinkedLibrary, nullableContextOptions: NullableContextOptions.Enable));
        Assert.Empty(compilation.GetDiagnostics().Where(d => d.Severity == DiagnosticSeverity.Error));
        var found = await compilation.WithAnalyzers([new SceneObjectNullAnalyzer()]).GetAnalyzerDiagnosticsAsync();

        var expected = Source.Split('\n').Select((line, i) => (i, line.Split("// ").ElementAtOrDefault(1))).Where(l => l.Item2 != null);
        // Analyzers promise no order, so the found pairs are sorted by line and then by id; the
        // expected ones are in line order already.
        Assert.Equal(expected, found.Select(d => (d.Location.GetLineSpan().StartLinePosition.Line, (string?)d.Id)).Order());
    }
}
