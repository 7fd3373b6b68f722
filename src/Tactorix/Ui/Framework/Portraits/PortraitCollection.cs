namespace Tactorix.Ui.Framework.Portraits;

/// <summary>The crops of all pictures of a kind, for one kind of frame.</summary>
public abstract class PortraitCollectionCore<T> : SettingsAsset
    where T : class, IPortrait
{
    private Dictionary<string, T>? _byName;

    public List<T> portraits { get; set; } = [];

    /// <summary>
    /// The crop of a picture. A picture without one is an error in the log and gets the first picture of all; null only if there is none.
    /// </summary>
    public T? GetPortrait(string spriteName)
    {
        if (_byName == null)
        {
            _byName = [];
            foreach (var portrait in portraits)
                _byName.TryAdd(portrait.spriteName, portrait);
        }
        if (_byName.TryGetValue(spriteName, out var found))
            return found;
        MyUtil.ThrowExceptionOnDevOrLogError(MissingText + spriteName);
        return portraits.FirstOrDefault();
    }

    protected abstract string MissingText { get; }
}

public sealed class PortraitCollection : PortraitCollectionCore<Portrait>
{
    protected override string MissingText => "No portrait for ";
}

public sealed class PortraitCollectionWDGT : PortraitCollectionCore<PortraitWDGT>
{
    protected override string MissingText => "No portrait for monster ";
}
