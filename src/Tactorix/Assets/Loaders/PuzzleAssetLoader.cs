/*
 * Serves the text pages of puzzles through one shared instance, created on first use, and leaves
 * the loading itself to its base class.
 */
namespace Tactorix.Assets.Loaders;

/// <summary>Loads the pages of puzzles.</summary>
public sealed class PuzzleAssetLoader : LoaderCore<TextAsset>
{
    private static PuzzleAssetLoader? _instance;

    public static PuzzleAssetLoader Instance => _instance ??= new();

    protected override string assetName => "%name%_puzzle";

    protected override string innerName => "%name%_puzzle";

    /// <summary>Rejects when there is no such puzzle.</summary>
    public IPromise<TextAsset> LoadPuzzleAsset(string name, bool async) => Promise(name, async, "Client_PuzzleAssetLoaderError");

    public void UnloadPuzzleAsset(string puzzleName)
    {
        // Goes together with the package, so that the cache keeps no text of a puzzle that has
        // been unloaded.
        ElementsCache.Remove(puzzleName);
        UnloadPackage(puzzleName);
    }

    internal static void Reset() => _instance = null;
}
