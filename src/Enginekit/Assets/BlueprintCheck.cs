using Enginekit.Platform.Headless;

namespace Enginekit;

/// <summary>Loads every blueprint, settings file and scene of a content folder and lists all mistakes.</summary>
public static class BlueprintCheck
{
    /// <summary>
    /// Starts an engine without a window, so none may be running. Other errors that are logged while a file is read count, too.
    /// </summary>
    /// <param name="packedFolders">
    /// Further folders of blueprints, which are shipped in packages. Their sprites may be in packages, too.
    /// </param>
    public static IReadOnlyList<BlueprintProblem> Run(string contentFolder, params string[] packedFolders) =>
        Run(contentFolder, null, packedFolders);

    /// <param name="look">Given the roots of all blueprints and scenes, while they can still be looked at.</param>
    /// <inheritdoc cref="Run(string, string[])"/>
    public static IReadOnlyList<BlueprintProblem> Run(
        string contentFolder, Action<IReadOnlyList<SceneItem>>? look, params string[] packedFolders)
    {
        var roots = new List<SceneItem>();
        var problems = new List<BlueprintProblem>();
        var file = "";
        void Note(string text, string trace, LogType type)
        {
            if (type is not (LogType.Log or LogType.Warning))
                problems.Add(new(file, 0, text));
        }

        Engine.Start(new HeadlessHost(), new() { ContentFolder = contentFolder });
        BlueprintProblem.Collect(problems);
        Log.Received += Note;
        try
        {
            file = "layers.xml";
            Layers.Name(0);
            foreach (var path in FilesBelow(contentFolder, "resources"))
            {
                file = path + ".xml";
                Keep(Resources.Load<SceneObject>(path));
            }
            foreach (var name in FilesBelow(contentFolder, "scenes"))
            {
                file = $"scenes/{name}.xml";
                var scene = new Scene(name);
                SceneFiles.Read(scene);
                roots.AddRange(scene.RootList);
            }
            SpriteAtlas.Wanted += static (_, _) => { };
            foreach (var folder in packedFolders)
            {
                foreach (var path in FilesBelow(contentFolder, folder))
                {
                    file = $"{folder}/{path}.xml";
                    Keep(new ResourceSet(new FolderFiles(contentFolder)).Load($"{folder}/{path}", typeof(SceneObject)));
                }
            }
            look?.Invoke(roots);
        }
        finally
        {
            BlueprintProblem.Collect(null);
            Engine.Shutdown();
        }
        return problems;

        void Keep(object? loaded)
        {
            if (loaded is SceneItem root)
                roots.Add(root);
        }
    }

    private static IEnumerable<string> FilesBelow(string contentFolder, string folder) =>
        new FolderFiles(Path.Combine(contentFolder, folder)).Below("")
            .Where(f => f.EndsWith(".xml", StringComparison.Ordinal))
            .Select(f => f[..^4])
            .Order(StringComparer.Ordinal);
}
