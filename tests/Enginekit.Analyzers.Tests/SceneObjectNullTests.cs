using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Enginekit.Analyzers.Tests;

public class SceneObjectNullTests
{
    private static readonly ImmutableArray<MetadataReference> References =
    [
        .. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator).Select(f => MetadataReference.CreateFromFile(f)),
    ];

    [Theory]
    [InlineData("item?.SetActive(true);", "EK0001")]
    [InlineData("var i = item ?? other;", "EK0001")]
    [InlineData("item ??= other;", "EK0001")]
    [InlineData("if (item is null) return;", "EK0001")]
    [InlineData("if (node is not null) return;", "EK0001")]
    [InlineData("if (any == null) return;", "EK0002")]
    [InlineData("if (item == null || node != null) return;", null)]
    [InlineData("item.Live()?.SetActive(true);", null)]
    [InlineData("var t = item.Live()?.Get<Transform>() ?? other.Transform;", null)]
    [InlineData("if (ReferenceEquals(item, null) || any is null || text?.Length == 0) return;", null)]
    public async Task Null_tests_must_see_destroyed_objects(string line, string? expected)
    {
        var source = $$"""
            using Enginekit;
            static class Probe
            {
                static void Run<T, TNode>(SceneItem? item, SceneItem other, T? any, TNode? node, string? text) where T : class where TNode : SceneNode
                {
                    {{line}}
                }
            }
            """;
        var compilation = CSharpCompilation.Create("Probe", [CSharpSyntaxTree.ParseText(source)], References, new(OutputKind.DynamicallyLinkedLibrary, nullableContextOptions: NullableContextOptions.Enable));
        Assert.Empty(compilation.GetDiagnostics().Where(d => d.Severity == DiagnosticSeverity.Error));
        var found = await compilation.WithAnalyzers([new SceneObjectNullAnalyzer()]).GetAnalyzerDiagnosticsAsync();
        Assert.Equal(expected == null ? [] : [expected], found.Select(d => d.Id));
    }
}
